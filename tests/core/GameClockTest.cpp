/*
 * Checks the game's clock and what is built on it: moments, timers, time away and session counts.
 * TimeProvider adds a correction, which the server may confirm, to the device's time, and the
 * tests change that correction to see what follows it. Most of them run in five time zones,
 * because days begin at local midnight while the clock is set in UTC.
 */
#include "TestGame.h"
#include "Zone.h"
#include "core/CooldownController.h"
#include "core/EventNotifierSystem.h"
#include "core/IdleTimeService.h"
#include "core/SimulationController.h"
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"

#include <gtest/gtest.h>

namespace {
class GameClock : public testing::TestWithParam<const char*> {
protected:
    // Takes a wall time in the zone under test, so 9:30 is 9:30 in each zone though the UTC moment
    // differs.
    void SetLocalTime(int hour, int minute, int second = 0) {
        const DateTime local = DateTime::FromDate(2026, 12, 24, hour, minute, second, TimeKind::Local);
        game.clock.SetUtcMicroseconds(local.ToUnixMicroseconds());
    }

    // Declared before game, so the zone is set before the game is built and put back only after it
    // is gone.
    const Zone m_zone{GetParam()};
    TestGame game;
    TimeProvider& time = game.Get<TimeProvider>();
};

const TimeSpan kHour(3600 * TimeSpan::kTicksPerSecond);
}    // namespace

INSTANTIATE_TEST_SUITE_P(Zones, GameClock,
                         testing::Values("UTC", "Asia/Tokyo", "America/St_Johns", "Europe/Berlin",
                                         "America/Santiago"));

TEST_P(GameClock, IsTheDevicesWithTheServersCorrection) {
    int changed = 0, synced = 0;
    Subscriptions listening;
    listening.Listen(time.onTimeOffsetChanged, [&] { ++changed; });
    listening.Listen(time.onServerTimeSynced, [&] { ++synced; });
    SetLocalTime(9, 30);
    const DateTime device = time.ClientUTCTime();

    time.SetServerTimeOffset(-kHour, false);
    EXPECT_FALSE(time.IsServerTimeSynced());
    time.SetServerTimeOffset(kHour, true);
    time.SetServerTimeOffset(kHour + kHour, true);
    // SetServerTimeOffset replaces the offset and OffsetTime adds to it: -1, 1, 2, then 2 + 1 = 3
    // hours. Of the two calls that confirm the time, only the first is announced as a sync.
    time.OffsetTime(kHour);
    EXPECT_TRUE(time.IsServerTimeSynced());
    EXPECT_EQ(changed, 4);
    EXPECT_EQ(synced, 1);
    EXPECT_EQ(time.ClientUTCTime() - device, TimeSpan::FromHours(3));
    EXPECT_EQ(time.ClientNow().TimeOfDay(), TimeSpan::FromHours(12.5));
    // Today's start is the device's midnight moved by the offset, 00:00 plus 3 hours, not the
    // midnight of the corrected clock.
    EXPECT_EQ(time.ClientToday().TimeOfDay(), TimeSpan::FromHours(3));
}

TEST_P(GameClock, MeasuresMomentsOfAnyKind) {
    SetLocalTime(9, 30);
    const DateTime now = time.ClientUTCTime();
    EXPECT_EQ(time.GetElapsedTime(now - kHour), kHour);
    EXPECT_EQ(time.GetRemainingTime(now.ToLocal() + kHour), kHour);
    // Bare ticks count as local time.
    EXPECT_EQ(time.GetElapsedTime(DateTime(now.ToLocal().Ticks())), TimeSpan());

    // The start of the interval is left out and its end is included: no time elapsed is false,
    // exactly an hour true, one tick more false.
    EXPECT_FALSE(time.IsCurrentDataWithinInterval(now, kHour));
    EXPECT_TRUE(time.IsCurrentDataWithinInterval(now - kHour, kHour));
    EXPECT_FALSE(time.IsCurrentDataWithinInterval(now - kHour - TimeSpan(1), kHour));
    // The end of the range comes first and its start second.
    EXPECT_TRUE(time.IsInRangeInclusive(now + kHour, now.ToLocal()));
    EXPECT_FALSE(time.IsInRangeInclusive(now + kHour, now + TimeSpan(1)));
    // 23:00 is still ahead at 9:30, yet today counts as begun, because only the dates are
    // compared.
    const DateTime today = DateTime::FromDate(2026, 12, 24, 23, 0, 0, TimeKind::Local);
    EXPECT_TRUE(time.IsInRangeDateLocalInclusive(today.AddDays(3), today));
    EXPECT_FALSE(time.IsInRangeDateLocalInclusive(today.AddDays(3), today.AddDays(1)));
}

TEST_P(GameClock, CountsCalendarDaysByTheDevicesZone) {
    const DateTime evening = DateTime::FromDate(2026, 12, 24, 23, 59, 0, TimeKind::Local);
    const DateTime next = evening.AddSeconds(120);
    EXPECT_EQ(TimeProvider::LocalDaysBetween(evening.ToUtc(), next.ToUtc()), 1);
    EXPECT_EQ(TimeProvider::LocalDaysBetween(next.ToUtc(), evening), -1);
    EXPECT_EQ(TimeProvider::LocalDaysBetween(evening.Date(), evening), 0);
}

TEST(TimeProvider, CountsWholePeriods) {
    const DateTime start = DateTime::FromDate(2026, 1, 1);
    EXPECT_EQ(TimeProvider::EventCount(start, start, 3600), 0);
    EXPECT_EQ(TimeProvider::EventCount(start, start - TimeSpan(1), 3600), 0);
    EXPECT_EQ(TimeProvider::EventCount(start, start.AddSeconds(3599), 3600), 0);
    EXPECT_EQ(TimeProvider::EventCount(start, start.AddSeconds(7200), 3600), 2);
}

TEST_P(GameClock, PlacesTimersOnTheLocalDay) {
    CooldownController& cooldowns = game.Get<CooldownController>();
    const auto firesAt = [&](const std::shared_ptr<Cooldown>& timer) { return timer->EndTime().ToLocal(); };
    const DateTime today = DateTime::FromDate(2026, 12, 24, 0, 0, 0, TimeKind::Local);

    SetLocalTime(9, 30);
    // 28800 seconds are 8 hours, counted from local midnight, so the grid is 0:00, 8:00 and 16:00.
    // At 8:00 sharp, the second case, the timer takes the next point and not the present one.
    EXPECT_EQ(firesAt(cooldowns.CreateCooldownEvery(28800, [] {})), today + TimeSpan::FromHours(16));
    SetLocalTime(8, 0);
    EXPECT_EQ(firesAt(cooldowns.CreateCooldownEvery(28800, [] {})), today + TimeSpan::FromHours(16));
    SetLocalTime(23, 59, 59);
    EXPECT_EQ(cooldowns.TimeLeft(*cooldowns.CreateDailyCooldown([] {})), TimeSpan::FromSeconds(1));

    // The grid follows the game clock, the daily timer the device's own midnight.
    SetLocalTime(9, 30);
    time.SetServerTimeOffset(TimeSpan::FromHours(2), true);
    // With the offset the game clock reads 11:30, so 16:00 is 4.5 hours off; the device still
    // reads 9:30, which leaves 14.5 to its midnight.
    EXPECT_EQ(cooldowns.TimeLeft(*cooldowns.CreateCooldownEvery(28800, [] {})), TimeSpan::FromHours(4.5));
    EXPECT_EQ(cooldowns.TimeLeft(*cooldowns.CreateDailyCooldown([] {})), TimeSpan::FromHours(14.5));
}

TEST_P(GameClock, KeepsTimersOnTheLocalDayAllYear) {
    CooldownController& cooldowns = game.Get<CooldownController>();
    cooldowns.Initialize();
    const DateTime today = DateTime::FromDate(2026, 12, 24, 0, 0, 0, TimeKind::Local);
    SetLocalTime(9, 30);
    int days = 0, shifts = 0;
    const auto daily = cooldowns.CreateDailyCooldown([&] { ++days; });
    const auto shift = cooldowns.CreateCooldownEvery(28800, [&] { ++shifts; });
    while (days < 366) {
        // Jumps straight to whichever timer ends next, so a year takes few frames and still passes
        // the days on which the clocks change.
        game.clock.SetUtcMicroseconds(std::min(daily->EndTime(), shift->EndTime()).ToUnixMicroseconds());
        game.Frame();
        ASSERT_EQ(daily->EndTime(), today.AddDays(days + 1).ToUtc());
        // At 9:30 the first end is 16:00, the second step of the grid, hence shifts + 2. Steps are
        // added in local time before ToUtc, so they keep their wall time when the clocks change.
        ASSERT_EQ(shift->EndTime(), today.AddSeconds(28800.0 * (shifts + 2)).ToUtc());
        // Made anew on a day of 23 or 25 hours, and when the server is heard on one.
        ASSERT_EQ(cooldowns.CreateDailyCooldown([] {})->EndTime(), daily->EndTime());
    }
}

TEST_P(GameClock, MeasuresTimeAwayOnlyWhenTheServerConfirmsIt) {
    IdleTimeService& idle = game.Get<IdleTimeService>();
    idle.Initialize();
    std::vector<double> reported, unpaused;
    Subscriptions listening;
    listening.Listen(idle.OnIdleValueUpdated,
                     [&](TimeSpan away) { reported.push_back(away.TotalSeconds()); });
    listening.Listen(idle.OnApplicationUnpaused,
                     [&](TimeSpan away) { unpaused.push_back(away.TotalSeconds()); });
    const auto leaveFor = [&](double seconds) {
        game.Get<EventNotifierSystem>().HandlePaused(true);
        game.clock.Advance(seconds);
        game.Get<EventNotifierSystem>().HandlePaused(false);
    };

    // Not confirmed yet: the 100 seconds reach OnApplicationUnpaused as 0 and OnIdleValueUpdated
    // not at all. After the sync, 0.5 seconds are too short for OnIdleValueUpdated, and 2 are
    // enough.
    leaveFor(100);
    time.SetServerTimeOffset(TimeSpan(), true);
    leaveFor(0.5);
    leaveFor(2);
    idle.SetIdleStartTime(time.ClientUTCTime() - kHour);
    EXPECT_EQ(reported, std::vector<double>({2, 3600}));
    EXPECT_EQ(unpaused, std::vector<double>({0, 0.5, 2}));
}

// No frame for hours: the lid was closed, or the program stopped.
TEST_P(GameClock, TakesTheSleepOfTheMachineForAPause) {
    IdleTimeService& idle = game.Get<IdleTimeService>();
    idle.Initialize();
    game.Get<SimulationController>().Initialize();
    time.SetServerTimeOffset(TimeSpan(), true);
    std::string pauses;
    double away = 0;
    Subscriptions listening;
    listening.Listen(game.Get<EventNotifierSystem>().onApplicationPausedLate, [&](bool isPaused) {
        pauses +=
            isPaused ? "paused at " + std::to_string(time.ClientUTCTime().GetParts().hour) : ", resumed";
    });
    listening.Listen(idle.OnIdleValueUpdated, [&](TimeSpan span) { away += span.TotalSeconds(); });
    game.Run(3, 1);
    const int hour = time.ClientUTCTime().GetParts().hour;
    game.clock.Advance(4 * 3600);
    // This frame has to notice the gap itself. Listeners hear the pause while the clock still
    // reads the time before the sleep, then the resume, and simulated time stays at 3 seconds
    // until the next frame.
    game.Frame(0.1);
    EXPECT_EQ(pauses, "paused at " + std::to_string(hour) + ", resumed");
    EXPECT_NEAR(away, 4 * 3600, 0.2);
    EXPECT_NEAR(game.Get<SimulationController>().CurrentTime().TotalSeconds(), 3, 0.01)
        << "not as one long frame";
    game.Frame(0.1);
    EXPECT_NEAR(game.Get<SimulationController>().CurrentTime().TotalSeconds(), 3.1, 0.01);
}

TEST_P(GameClock, LetsNoTimerWaitForAYearThatWasNeverThere) {
    CooldownController& cooldowns = game.Get<CooldownController>();
    cooldowns.Initialize();
    time.SetServerTimeOffset(TimeSpan::FromDays(365), false);
    const auto once = cooldowns.CreateCooldown(
        60, [] {}, true);
    once->ExtendCooldown(TimeSpan::FromSeconds(30));
    const auto daily = cooldowns.CreateDailyCooldown([] {});
    const TimeSpan untilMidnight = cooldowns.TimeLeft(*daily);
    // The correction takes a year off the clock. Ends that stayed put would now be more than a
    // year away, so they have to move with it.
    time.SetServerTimeOffset(TimeSpan(), true);
    EXPECT_EQ(cooldowns.TimeLeft(*once), TimeSpan::FromSeconds(90));
    EXPECT_EQ(cooldowns.TimeLeft(*daily), untilMidnight);
}

TEST_P(GameClock, CountsSessionsByLocalDays) {
    TimeMetricsService& metrics = game.Get<TimeMetricsService>();
    // One minute after midnight, so that 30 seconds ago is still today and 120 seconds ago is
    // yesterday.
    SetLocalTime(0, 1);
    metrics.Initialize();
    EXPECT_TRUE(metrics.IsFirstSessionToday());
    EXPECT_EQ(metrics.TotalSessions(), 1);
    EXPECT_EQ(metrics.TotalDaysPlayed(), 0);

    const DateTime now = time.ClientUTCTime();
    struct Case {
        double secondsAgo;
        int today, days;
    };
    // A last session two days ahead counts as one of today: sessions go from 4 to 5 and days stay
    // at 7.
    for (const Case& last : {Case{30, 5, 7}, Case{120, 1, 8}, Case{-2 * 86400, 5, 7}}) {
        metrics.SetData(Version::Parse("0.13.1"), now.AddDays(-20), now.AddSeconds(-last.secondsAgo), 4, 7,
                        11);
        EXPECT_EQ(metrics.SessionsCountToday(), last.today) << last.secondsAgo;
        EXPECT_EQ(metrics.TotalDaysPlayed(), last.days) << last.secondsAgo;
        EXPECT_EQ(metrics.TotalSessions(), 12);
    }
    EXPECT_EQ(metrics.TotalDaysSinceFirstDay(), 20);
    // Moving the clock on by two days counts as two more sessions, from 12 to 14.
    time.OffsetTime(TimeSpan::FromDays(2));
    EXPECT_EQ(metrics.TotalSessions(), 14);
    EXPECT_LT(metrics.FirstVersion(), kGameVersion);
}
