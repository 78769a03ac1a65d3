#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

class Engine;

// Lets scenes move and be drawn in the engine's frames.
class SceneEngine {
public:
    void Initialize();    // from now on, every frame

private:
    Services& m_services = Services::Current();
    Injected<Engine> m_engine;
    Subscriptions m_subscriptions;
};
