#pragma once

#include "engine/base/Enum.h"

#include <compare>
#include <cstdint>

// A length of time in ticks of 100 ns.
class TimeSpan {
public:
    static constexpr int64_t kTicksPerSecond = 10'000'000;
    static constexpr int64_t kTicksPerDay = 24 * 3600 * kTicksPerSecond;

    constexpr TimeSpan() = default;
    constexpr explicit TimeSpan(int64_t ticks) : m_ticks(ticks) {}

    // Rounded to whole milliseconds, halves away from zero. Saved times rely on it.
    static TimeSpan FromSeconds(double seconds);
    static TimeSpan FromMinutes(double minutes) { return FromSeconds(minutes * 60); }
    static TimeSpan FromHours(double hours) { return FromSeconds(hours * 3600); }
    static TimeSpan FromDays(double days) { return FromSeconds(days * 86400); }

    constexpr int64_t Ticks() const { return m_ticks; }
    constexpr double TotalSeconds() const { return static_cast<double>(m_ticks) / kTicksPerSecond; }
    constexpr double TotalMinutes() const { return TotalSeconds() / 60; }
    constexpr double TotalHours() const { return TotalSeconds() / 3600; }

    // As on a clock: 26 h 5 min are 1 day, 2 hours, 5 minutes. All are negative in a negative span.
    constexpr int Days() const { return static_cast<int>(m_ticks / kTicksPerDay); }
    constexpr int Hours() const { return static_cast<int>(m_ticks / (3600 * kTicksPerSecond) % 24); }
    constexpr int Minutes() const { return static_cast<int>(m_ticks / (60 * kTicksPerSecond) % 60); }
    constexpr int Seconds() const { return static_cast<int>(m_ticks / kTicksPerSecond % 60); }

    constexpr auto operator<=>(const TimeSpan&) const = default;
    constexpr TimeSpan operator+(TimeSpan other) const { return TimeSpan(m_ticks + other.m_ticks); }
    constexpr TimeSpan operator-(TimeSpan other) const { return TimeSpan(m_ticks - other.m_ticks); }
    constexpr TimeSpan operator-() const { return TimeSpan(-m_ticks); }
    constexpr TimeSpan& operator+=(TimeSpan other) { return *this = *this + other; }
    constexpr TimeSpan& operator-=(TimeSpan other) { return *this = *this - other; }

private:
    int64_t m_ticks = 0;
};

ENUM(TimeKind, Unspecified, Utc, Local)

// A moment: ticks of 100 ns since the beginning of the year 1, and which clock showed them. A value made from
// bare saved ticks is unspecified, and counts as local time wherever UTC is needed.
class DateTime {
public:
    constexpr DateTime() = default;
    constexpr explicit DateTime(int64_t ticks, TimeKind kind = TimeKind::Unspecified)
        : m_ticks(ticks), m_kind(kind) {}
    static DateTime FromDate(int year, int month, int day, int hour = 0, int minute = 0, int second = 0,
                             TimeKind kind = TimeKind::Utc);
    static DateTime FromUnixMicroseconds(int64_t microseconds);    // UTC
    int64_t ToUnixMicroseconds() const;                            // of the value taken to UTC

    constexpr int64_t Ticks() const { return m_ticks; }
    constexpr TimeKind Kind() const { return m_kind; }

    DateTime ToUtc() const;              // local and unspecified values by the device's time zone
    DateTime ToLocal() const;            // UTC and unspecified values by the device's time zone
    constexpr DateTime Date() const {    // its own midnight, not converted
        return DateTime(m_ticks - m_ticks % TimeSpan::kTicksPerDay, m_kind);
    }
    constexpr TimeSpan TimeOfDay() const { return TimeSpan(m_ticks % TimeSpan::kTicksPerDay); }

    struct Parts {
        int year, month, day, hour, minute, second;
        int dayOfWeek;    // 0 is Sunday
    };
    Parts GetParts() const;

    DateTime AddSeconds(double seconds) const { return *this + TimeSpan::FromSeconds(seconds); }
    DateTime AddDays(double days) const { return *this + TimeSpan::FromDays(days); }
    constexpr DateTime operator+(TimeSpan span) const { return DateTime(m_ticks + span.Ticks(), m_kind); }
    constexpr DateTime operator-(TimeSpan span) const { return DateTime(m_ticks - span.Ticks(), m_kind); }
    constexpr TimeSpan operator-(DateTime other) const { return TimeSpan(m_ticks - other.m_ticks); }

    // By ticks alone: the kind takes no part.
    constexpr auto operator<=>(const DateTime& other) const { return m_ticks <=> other.m_ticks; }
    constexpr bool operator==(const DateTime& other) const { return m_ticks == other.m_ticks; }

private:
    int64_t m_ticks = 0;
    TimeKind m_kind = TimeKind::Unspecified;
};
