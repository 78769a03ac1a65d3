#pragma once

#include "engine/base/Enum.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

class Engine;

enum class FpsBoost { Fps60 = 60, Fps120 = 120 };

// Saves the player's battery: the game runs at 30 frames a second, and faster only as long as somebody asks for it
// because something moves.
class RenderController {
public:
    explicit RenderController(Services& services) : m_engine(services) {}
    void Initialize() { SetBaseFps(30); }

    // One wish an owner; the highest of all counts, at once.
    void RequestFps(const void* owner, FpsBoost boost);
    void ReleaseFps(const void* owner);
    void SetBaseFps(int framesPerSecond);

private:
    void ApplyFps();

    Injected<Engine> m_engine;
    OrderedMap<const void*, int> m_fpsRequests;
    int m_baseFps = 30;
};
