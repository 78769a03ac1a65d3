#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

class EventNotifierSystem;
class TimeProvider;

// Measures how long the player was away: since the game was paused, or since it was last saved. Counts only
// what the server's time confirms.
class IdleTimeService {
public:
    void Initialize();

    // Where the time away began, from the profile. Measures at once.
    void SetIdleStartTime(DateTime start);

    DateTime AwaySince() const;    // UTC; now while the player is here

    Event<TimeSpan> OnIdleValueUpdated;       // a time away of more than a second
    Event<TimeSpan> OnApplicationUnpaused;    // after every pause; 0 if it couldn't be measured

private:
    void HandleApplicationPaused(bool paused);
    void UpdateIdleTime();

    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<TimeProvider> m_timeProvider;
    TimeSpan m_lastIdleDuration;
    DateTime m_idleStartTime;
    Subscriptions m_subscriptions;
};
