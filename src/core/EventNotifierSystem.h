#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Engine;

// The one place where the frame loop and the application's life reach the services: clocks, timers and rules
// hang on these events, in the order in which start-up lets them subscribe.
class EventNotifierSystem : public Component {
public:
    Event<bool> onApplicationPaused;        // only when the state changes
    Event<bool> onApplicationPausedLate;    // right after it: everybody has put their state in order
    Event<> onApplicationQuited;
    Event<float> onUpdated;    // once a frame, with its scaled seconds: 0 while paused
    Event<> onLateUpdate;      // once a frame, after all updates and delayed actions

    bool IsPaused() const { return m_paused; }

    // What the window and the system tell.
    void HandlePaused(bool paused) { SetPausedState(paused); }
    void HandleFocus(bool focused) { SetPausedState(!focused); }
    void HandleQuit();

private:
    void OnCreate() override;
    void Update() override { onUpdated.Raise(DeltaTime()); }
    void LateUpdate() override { onLateUpdate.Raise(); }
    void SetPausedState(bool paused);

    Injected<Engine> m_engine;
    bool m_paused = false;
    Subscriptions m_subscriptions;

    HAS_FIELDS(EventNotifierSystem);
};
