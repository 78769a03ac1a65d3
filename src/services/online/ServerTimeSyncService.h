#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/Routine.h"

#include <functional>
#include <optional>
#include <string_view>

class CooldownController;
class EventNotifierSystem;
class FrameTime;
class GameServer;
class Scene;
class TimeProvider;
class TimeSource;

// Keeps the game clock on the server's time. Asks until it has been told once, and notices in every frame
// when somebody has set the device's clock, by comparing it with one that can't be set. Before the first
// answer the clock stands still while the player is away, so that nobody is paid for time that the device
// merely claims.
class ServerTimeSyncService {
public:
    // Says after the first attempt, at most 10 seconds later, whether the time is known. Goes on trying.
    void Initialize(std::function<void(bool isSynced)> onComplete);

    // For a camp that is loaded before the server has answered: the clock goes on from the last moment that
    // is known, unless the device says that it hasn't come yet. A journey to a camp that has rested since
    // doesn't set it back.
    void ApplyOfflineFreeze(DateTime savedTime);

    // The time in the server's answer; none if it says anything else.
    static std::optional<DateTime> TryParseServerTime(std::string_view json);

private:
    struct Anchor {
        double realTime = 0;
        DateTime deviceUtc;
    };

    Routine BootSyncAndRetry(std::function<void(bool)> onComplete);
    Routine SyncOnce();
    void HandleApplicationPaused(bool isPaused);
    void CorrectDriftIfNeeded();
    void SetClientUtcTo(DateTime targetUtc, bool markSynced);
    DateTime ServerUtc() const;    // the game clock without what developers add
    Anchor Now() const;

    Injected<CooldownController> m_cooldownController;
    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<FrameTime> m_frameTime;
    Injected<GameServer> m_gameServer;
    Injected<Scene> m_scene;
    Injected<TimeProvider> m_timeProvider;
    Injected<TimeSource> m_timeSource;

    bool m_wasSecondHostSuccess = false;    // the only one that is asked from then on
    Anchor m_anchor;                        // when the game clock was last set
    DateTime m_pauseServerUtc;              // where the clock stands while the game is paused offline
    bool m_isCampLoaded = false;
    Subscriptions m_subscriptions;
};
