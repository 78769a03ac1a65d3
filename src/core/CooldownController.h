#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <memory>
#include <vector>

class EventNotifierSystem;
class TimeProvider;

// A timer on the game clock. Its controller keeps it; its owner holds it to ask, extend or cancel it, and
// lets it end together with its subscriptions: m_timer =
// m_subscriptions.Hold(m_cooldowns->CreateCooldown(...)).
class Cooldown final : public EventSlot {
public:
    Cooldown(DateTime start, float periodSeconds, std::function<void()> callback, bool expirable);

    DateTime EndTime() const { return m_endTime.ToUtc(); }    // when it fires next
    void ExtendCooldown(TimeSpan span);                       // of a timer that fires once

    void End() override { m_isOver = true; }    // the owner is gone: silent even when already due

private:
    friend class CooldownController;

    DateTime m_endTime;    // a local one keeps to its hour when summer time begins or ends
    float m_periodSeconds;
    std::function<void()> m_callback;
    bool m_expirable;
    bool m_isOver = false;
};

// Runs every timer of the game. They fire at most once a frame, in the order in which they were made. End
// times are moments of the game clock, so timers go on while the game is paused: a repeating one that has
// missed several periods catches up one a frame.
class CooldownController {
public:
    void Initialize();

    // First fires one period from now. Expirable: only that once.
    std::shared_ptr<Cooldown> CreateCooldown(float periodSeconds, std::function<void()> callback,
                                             bool expirable);
    std::shared_ptr<Cooldown> CreateRepeatingCooldown(DateTime firstInvoke, float periodSeconds,
                                                      std::function<void()> callback);
    // At each midnight of the device.
    std::shared_ptr<Cooldown> CreateDailyCooldown(std::function<void()> callback);
    // At local midnight plus a whole number of periods: every 8 hours means 00:00, 08:00 and 16:00.
    std::shared_ptr<Cooldown> CreateCooldownEvery(float periodSeconds, std::function<void()> callback);

    // For a clock that was ahead and has been set back: no wait is longer than its period.
    void LimitWaits();

    // None, or one that is over, is fine. A timer that is due in this very frame still fires.
    void CancelCooldown(const std::shared_ptr<Cooldown>& cooldown);
    TimeSpan TimeLeft(const Cooldown& cooldown) const;    // negative when overdue

    DateTime GetNearestTimeInPast(TimeSpan period) const;    // on that grid, local time
    DateTime Now() const;

private:
    void UpdateCooldowns();
    std::shared_ptr<Cooldown> Add(DateTime start, float periodSeconds, std::function<void()> callback,
                                  bool expirable);

    Injected<EventNotifierSystem> m_eventNotifierSystem;
    Injected<TimeProvider> m_timeProvider;
    std::vector<std::shared_ptr<Cooldown>> m_cooldowns;
    Subscriptions m_subscriptions;
};
