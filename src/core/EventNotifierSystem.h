#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Component.h"

class Engine;
class FrameTime;
class TimeProvider;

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
    void HandlePaused(bool paused);
    void HandleFocus(bool focused) { HandlePaused(!focused); }
    void HandleQuit();
    // An ad's film hides the game: a pause that only the film ends. Whoever has turned away meanwhile begins
    // a new one then, in which what the film has brought is saved like anything else.
    void HandleFilm(bool isPlaying);

private:
    void OnCreate() override;
    void Update() override;
    void LateUpdate() override { onLateUpdate.Raise(); }
    void SetPausedState(bool paused);
    void MakeUpForStandstill();
    DateTime DeviceTime() const;

    Injected<Engine> m_engine;
    Injected<FrameTime> m_frameTime;
    Injected<TimeProvider> m_timeProvider;
    bool m_paused = false;
    bool m_isFilmPlaying = false;
    bool m_isAway = false;    // the player, as the window and the system tell
    DateTime m_lastAwake;     // on the device's clock: the last frame, or the end of a pause
    int64_t m_madeUp = -1;    // the last frame that was looked at
    Subscriptions m_subscriptions;

    HAS_FIELDS(EventNotifierSystem);
};
