/*
 * Keeps the timers in one list and fires the due ones on each onUpdated event. The Create methods
 * settle on a start and hand it to Add; a timer first ends one period after that start.
 * UpdateCooldowns drops ended timers, gathers the due ones and only then runs their callbacks. A
 * sync of the server time leads to LimitWaits, which pulls in end times that lie too far ahead.
 * Both hang on the subscriptions made in Initialize, so no timer fires before that call.
 */
#include "core/CooldownController.h"

#include "core/EventNotifierSystem.h"
#include "core/TimeProvider.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <cmath>

Cooldown::Cooldown(DateTime start, float periodSeconds, std::function<void()> callback, bool expirable)
    : m_endTime(start.AddSeconds(periodSeconds)),
      m_periodSeconds(periodSeconds),
      m_callback(std::move(callback)),
      m_expirable(expirable) {}

void Cooldown::ExtendCooldown(TimeSpan span) {
    if (!m_expirable) return LogError(this, "Cant extend not expirable cooldown");
    m_endTime = m_endTime + span;
    // The period grows with the end, or LimitWaits would take the extension for surplus and cut it
    // off: 60 s extended by 300 s count as a period of 360 s.
    m_periodSeconds += static_cast<float>(span.TotalSeconds());
}

void CooldownController::Initialize() {
    m_subscriptions.Clear();
    m_subscriptions.Listen(m_eventNotifierSystem->onUpdated, [this](float) { UpdateCooldowns(); });
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced, [this] { LimitWaits(); });
}

// Made under a clock that was far ahead, a timer would wait until that time has come. What repeats keeps to
// its grid.
void CooldownController::LimitWaits() {
    constexpr double kSlack = 60;    // seconds: nothing fires early for a small correction
    for (const std::shared_ptr<Cooldown>& cooldown : m_cooldowns) {
        const double period = cooldown->m_periodSeconds;
        const double surplus = TimeLeft(*cooldown).TotalSeconds() - period;
        // With a period of 300 s and 350 s left the surplus is 50, and the timer stays as it is.
        // The second test also keeps zero out of the division below.
        if (surplus <= kSlack || period <= 0) continue;
        // A timer that fires once is left with exactly one period. A repeating one moves back by
        // whole periods, one more than needed, and the loop below brings it forward again: with a
        // period of 3600 s and 10000 s left, the surplus of 6400 gives 3 periods, 800 s overdue,
        // then 2800 s left.
        const double back = cooldown->m_expirable ? surplus : (std::ceil(surplus / period) + 1) * period;
        cooldown->m_endTime = cooldown->m_endTime.AddSeconds(-back);
        // Counted, not reckoned: a day on which the clocks change is longer or shorter than its period.
        while (!cooldown->m_expirable && TimeLeft(*cooldown) <= TimeSpan())
            cooldown->m_endTime = cooldown->m_endTime.AddSeconds(period);
    }
}

std::shared_ptr<Cooldown> CooldownController::Add(DateTime start, float periodSeconds,
                                                  std::function<void()> callback, bool expirable) {
    return m_cooldowns.emplace_back(
        std::make_shared<Cooldown>(start, periodSeconds, std::move(callback), expirable));
}

std::shared_ptr<Cooldown> CooldownController::CreateCooldown(float periodSeconds,
                                                             std::function<void()> callback, bool expirable) {
    return Add(Now(), periodSeconds, std::move(callback), expirable);
}

std::shared_ptr<Cooldown> CooldownController::CreateRepeatingCooldown(DateTime firstInvoke,
                                                                      float periodSeconds,
                                                                      std::function<void()> callback) {
    // The constructor adds one period to the start, so it is taken off here: a first call at 12:00
    // with 3600 s starts at 11:00.
    return Add(firstInvoke.AddSeconds(-periodSeconds), periodSeconds, std::move(callback), false);
}

std::shared_ptr<Cooldown> CooldownController::CreateDailyCooldown(std::function<void()> callback) {
    return CreateRepeatingCooldown(m_timeProvider->ClientToday().AddDays(1), 86400, std::move(callback));
}

std::shared_ptr<Cooldown> CooldownController::CreateCooldownEvery(float periodSeconds,
                                                                  std::function<void()> callback) {
    return Add(GetNearestTimeInPast(TimeSpan::FromSeconds(periodSeconds)), periodSeconds, std::move(callback),
               false);
}

void CooldownController::CancelCooldown(const std::shared_ptr<Cooldown>& cooldown) {
    std::erase(m_cooldowns, cooldown);
}

TimeSpan CooldownController::TimeLeft(const Cooldown& cooldown) const {
    return m_timeProvider->GetRemainingTime(cooldown.EndTime());
}

DateTime CooldownController::GetNearestTimeInPast(TimeSpan period) const {
    const DateTime now = m_timeProvider->ClientNow();
    const double seconds = period.TotalSeconds();
    // The cast drops the part of a period that has begun: at 17:30 with 8 hours, 63000 / 28800
    // gives 2, hence 16:00. A period longer than the time since midnight gives midnight itself.
    const auto periods = static_cast<int>(now.TimeOfDay().TotalSeconds() / seconds);
    const DateTime nearest = now.Date().AddSeconds(seconds * periods);
    // AddSeconds rounds to whole milliseconds and can land just after now; one period less keeps
    // the result in the past.
    return nearest > now ? nearest.AddSeconds(-seconds) : nearest;
}

DateTime CooldownController::Now() const { return m_timeProvider->ClientUTCTime(); }

// Which timers fire is settled before the first callback, which may add, cancel and end timers.
void CooldownController::UpdateCooldowns() {
    std::erase_if(m_cooldowns, [](const auto& cooldown) { return cooldown->m_isOver; });
    const DateTime now = Now();
    // Shared pointers, not references: a callback may change m_cooldowns, and a timer taken off it
    // must live until this loop is done.
    std::vector<std::shared_ptr<Cooldown>> due;
    for (const std::shared_ptr<Cooldown>& cooldown : m_cooldowns)
        if (cooldown->EndTime() <= now) due.push_back(cooldown);

    for (const std::shared_ptr<Cooldown>& cooldown : due) {
        // An earlier callback of this same pass may have ended the timer.
        if (cooldown->m_isOver) continue;
        if (cooldown->m_expirable) std::erase(m_cooldowns, cooldown);
        cooldown->m_callback();
        // Reckoned from the old end, not from now, so that delays don't add up: 10 s late with a
        // period of 60 s, the next call is due in 50 s.
        if (!cooldown->m_expirable)
            cooldown->m_endTime = cooldown->m_endTime.AddSeconds(cooldown->m_periodSeconds);
    }
}
