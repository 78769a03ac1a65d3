#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

class Engine;

// Lets scenes move and be drawn in the engine's frames. Without a pipeline of the game's own it draws with
// PlainPipeline.
class SceneEngine {
public:
    static void AddServices(Services& services);    // all that drawing, animation and picking consist of

    explicit SceneEngine(Services& services) : m_services(services), m_engine(services) {}
    void Initialize();    // from now on, every frame

private:
    Services& m_services;
    Injected<Engine> m_engine;
    Subscriptions m_subscriptions;
};
