#include "core/DateTime.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <ctime>

namespace {
constexpr int64_t kUnixEpoch = 719162 * TimeSpan::kTicksPerDay;    // the beginning of 1970

// How far the device's local time is ahead of UTC at a moment in UTC.
TimeSpan ZoneOffset(DateTime utc) {
    const time_t seconds = (utc.Ticks() - kUnixEpoch) / TimeSpan::kTicksPerSecond;
    tm local{};
    localtime_r(&seconds, &local);
    return TimeSpan(local.tm_gmtoff * TimeSpan::kTicksPerSecond);
}
}    // namespace

TimeSpan TimeSpan::FromSeconds(double seconds) {
    constexpr int64_t kTicksPerMillisecond = kTicksPerSecond / 1000;
    constexpr double kMost = static_cast<double>(INT64_MAX / kTicksPerMillisecond - 1);
    if (std::isnan(seconds)) return TimeSpan();
    const double milliseconds = std::round(seconds * 1000);
    return TimeSpan(static_cast<int64_t>(std::fmin(std::fmax(milliseconds, -kMost), kMost)) *
                    kTicksPerMillisecond);
}

DateTime DateTime::FromDate(int year, int month, int day, int hour, int minute, int second, TimeKind kind) {
    const std::chrono::year_month_day date{std::chrono::year(year), std::chrono::month(month),
                                           std::chrono::day(day)};
    const int64_t days = std::chrono::sys_days(date).time_since_epoch().count();
    const int64_t seconds = (days * 24 + hour) * 3600 + minute * 60 + second;
    return DateTime(kUnixEpoch + seconds * TimeSpan::kTicksPerSecond, kind);
}

DateTime DateTime::FromUnixMicroseconds(int64_t microseconds) {
    return DateTime(kUnixEpoch + microseconds * 10, TimeKind::Utc);
}

int64_t DateTime::ToUnixMicroseconds() const { return (ToUtc().Ticks() - kUnixEpoch) / 10; }

DateTime DateTime::ToUtc() const {
    if (m_kind == TimeKind::Utc) return *this;
    // The zone's offset depends on the moment that is sought. The first guess is wrong only close to a change
    // of the clocks, the second is right unless this local time never existed.
    const DateTime bare(m_ticks, TimeKind::Utc);
    const DateTime guess = bare - ZoneOffset(bare);
    const DateTime moment = bare - ZoneOffset(guess);
    if (moment.ToLocal().Ticks() == m_ticks) return moment;

    // It was skipped: the clocks jumped between the two.
    auto [before, after] = std::minmax({guess, moment});
    while (after.Ticks() - before.Ticks() > 1) {
        const DateTime between((before.Ticks() + after.Ticks()) / 2, TimeKind::Utc);
        (ZoneOffset(between) == ZoneOffset(before) ? before : after) = between;
    }
    return after;
}

DateTime DateTime::ToLocal() const {
    if (m_kind == TimeKind::Local) return *this;
    return DateTime(m_ticks, TimeKind::Local) + ZoneOffset(*this);
}

DateTime::Parts DateTime::GetParts() const {
    const std::chrono::sys_days day(std::chrono::days((m_ticks - kUnixEpoch) / TimeSpan::kTicksPerDay -
                                                      ((m_ticks - kUnixEpoch) % TimeSpan::kTicksPerDay < 0)));
    const std::chrono::year_month_day date(day);
    const TimeSpan time = TimeOfDay();
    return {static_cast<int>(date.year()),
            static_cast<int>(static_cast<unsigned>(date.month())),
            static_cast<int>(static_cast<unsigned>(date.day())),
            time.Hours(),
            time.Minutes(),
            time.Seconds(),
            static_cast<int>(std::chrono::weekday(day).c_encoding())};
}
