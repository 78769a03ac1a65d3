/*
 * Checks DateTime's calendar, rounding and conversion between UTC and local time, with Zone
 * setting the zone that the conversions use.
 */
#include "core/DateTime.h"

#include "Zone.h"

#include <gtest/gtest.h>

TEST(DateTime, KnowsItsDateAndRoundsToMilliseconds) {
    const DateTime moment = DateTime::FromDate(2026, 12, 23, 23, 59, 58);
    const DateTime::Parts parts = (moment + TimeSpan::FromSeconds(2)).GetParts();
    EXPECT_EQ(parts.day, 24);
    EXPECT_EQ(parts.hour, 0);
    EXPECT_EQ(parts.dayOfWeek, 4);
    EXPECT_EQ(DateTime::FromUnixMicroseconds(moment.ToUnixMicroseconds()), moment);
    // 16.6 ms become 17, at 10000 ticks each. On the next line half a millisecond below zero goes
    // away from zero, to -1 ms.
    EXPECT_EQ(TimeSpan::FromSeconds(0.0166).Ticks(), 170000);
    EXPECT_EQ(TimeSpan::FromSeconds(-0.0005).Ticks(), -10000);
}

TEST(DateTime, FollowsTheDevicesZone) {
    for (const char* name : {"Asia/Tokyo", "America/St_Johns", "Europe/Berlin"}) {
        const Zone zone(name);
        for (int month = 1; month <= 12; ++month) {
            // Late on the 28th, Tokyo and Berlin are already in the next day, and in February in
            // the next month.
            const DateTime utc = DateTime::FromDate(2026, month, 28, 23, 30);
            EXPECT_EQ(utc.ToLocal().ToUtc(), utc) << name << month;
            EXPECT_EQ(DateTime(utc.ToLocal().Ticks()).ToUtc(), utc) << "bare ticks count as local time";
        }
    }
    const Zone zone("Asia/Tokyo");
    EXPECT_EQ(DateTime::FromDate(2026, 1, 1, 20).ToLocal().GetParts().day, 2);
}

TEST(DateTime, TakesALocalTimeThatWasSkippedForTheMomentOfTheJump) {
    // The first instant, the middle and the last second of a gap. In Cairo 00:00 jumped to 01:00
    // at UTC+2, so 00:59:59 becomes 22:00 UTC of the day before.
    struct {
        const char* zone;
        DateTime skipped, jump;
    } const cases[] = {
        {"America/Santiago", DateTime::FromDate(2026, 9, 6), DateTime::FromDate(2026, 9, 6, 4)},
        {"Atlantic/Azores", DateTime::FromDate(2026, 3, 29, 0, 30), DateTime::FromDate(2026, 3, 29, 1)},
        {"Africa/Cairo", DateTime::FromDate(2026, 4, 24, 0, 59, 59), DateTime::FromDate(2026, 4, 23, 22)},
    };
    for (const auto& [name, skipped, jump] : cases) {
        const Zone zone(name);
        EXPECT_EQ(DateTime(skipped.Ticks(), TimeKind::Local).ToUtc(), jump) << name;
    }
}
