#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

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

    // What the window and the system tell, passed on by whoever runs the frames.
    void HandlePaused(bool paused) { SetPausedState(paused); }
    void HandleFocus(bool focused) { SetPausedState(!focused); }
    void HandleQuit();

private:
    void Update() override { onUpdated.Raise(DeltaTime()); }
    void LateUpdate() override { onLateUpdate.Raise(); }
    void SetPausedState(bool paused);

    bool m_paused = false;

    HAS_FIELDS(EventNotifierSystem);
};
