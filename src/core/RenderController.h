#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

#include <functional>

class Engine;
class RenderPipeline;

enum class FpsBoost { Fps60 = 60, Fps120 = 120 };

// Saves the player's battery: the game runs at 30 frames a second, and faster only as long as somebody asks
// for it because something moves, and behind a popup the scene stands still as a picture.
class RenderController {
public:
    void Initialize() { SetBaseFps(30); }

    // One wish an owner; the highest of all counts, at once.
    void RequestFps(const void* owner, FpsBoost boost);
    void ReleaseFps(const void* owner);
    void SetBaseFps(int framesPerSecond);
    void EnterFullscreen() { SetBaseFps(30); }    // by screens that cover the camp
    void ExitFullscreen() { SetBaseFps(30); }

    // The next frame freezes the picture of the scene, if wanted with the interface in it, and blurred. The
    // callback runs in that frame, before anything of the interface is drawn over the frozen picture: what it
    // hides isn't seen again. While already paused it runs at once.
    void PauseRendering(bool cacheUI, bool blur, std::function<void()> onCacheCreated);
    void ResumeRendering();    // the scene is back in the next frame

    // The frozen picture is shown times the tint, plus the offset: (1, 1, 1, 1) and (0, 0, 0, 1) leave it as
    // it is.
    void SetCachedFramebufferColor(const Color& tint, const Color& offset);
    Color FrameTint() const;
    Color FrameOffset() const;

private:
    void ApplyFps();

    Injected<Engine> m_engine;
    Injected<RenderPipeline> m_pipeline;
    OrderedMap<const void*, int> m_fpsRequests;
    int m_baseFps = 30;
};
