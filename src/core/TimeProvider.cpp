/*
 * Adds the server's correction and the developers' offset to the device's time and measures
 * moments against that sum. Elapsed and remaining time are reckoned in UTC, calendar days in local
 * time. The sum isn't cached, so a new offset counts from the next call on, and both ways to
 * change it raise onTimeOffsetChanged.
 */
#include "core/TimeProvider.h"

#include "engine/base/Clock.h"

#include <algorithm>

DateTime TimeProvider::DeviceUtc() const {
    return DateTime::FromUnixMicroseconds(m_timeSource->UtcMicroseconds());
}

DateTime TimeProvider::ClientUTCTime() const { return DeviceUtc() + TotalOffset(); }
DateTime TimeProvider::ClientNow() const { return DeviceUtc().ToLocal() + TotalOffset(); }
DateTime TimeProvider::ClientToday() const { return DeviceUtc().ToLocal().Date() + TotalOffset(); }

void TimeProvider::SetServerTimeOffset(TimeSpan offset, bool markSynced) {
    m_serverTimeOffset = offset;
    // Raised before the flag below is set: at the first sync, listeners see the new offset while
    // IsServerTimeSynced() is still false.
    onTimeOffsetChanged.Raise();
    if (!markSynced || m_isServerTimeSynced) return;
    m_isServerTimeSynced = true;
    onServerTimeSynced.Raise();
}

void TimeProvider::OffsetTime(TimeSpan span) {
    m_timeOffset += span;
    onTimeOffsetChanged.Raise();
}

TimeSpan TimeProvider::GetElapsedTime(DateTime from) const { return ClientUTCTime() - from.ToUtc(); }
TimeSpan TimeProvider::GetRemainingTime(DateTime to) const { return to.ToUtc() - ClientUTCTime(); }

int TimeProvider::CountEventsSince(DateTime start, int periodInSeconds) const {
    return EventCount(start.ToUtc(), ClientUTCTime(), static_cast<float>(periodInSeconds));
}

bool TimeProvider::IsCurrentDataWithinInterval(DateTime reference, TimeSpan interval) const {
    const TimeSpan elapsed = GetElapsedTime(reference);
    return elapsed > TimeSpan() && elapsed <= interval;
}

bool TimeProvider::IsInRangeInclusive(DateTime from, DateTime to) const {
    // Given a braced list, minmax returns copies, so the converted temporaries needn't outlive
    // this line.
    const auto [first, last] = std::minmax({from.ToUtc(), to.ToUtc()});
    const DateTime now = ClientUTCTime();
    return first <= now && now <= last;
}

bool TimeProvider::IsInRangeDateLocalInclusive(DateTime from, DateTime to) const {
    const auto [first, last] = std::minmax({from, to});
    const DateTime today = ClientNow().Date();
    return first.Date() <= today && today <= last.Date();
}

int TimeProvider::LocalDaysBetween(DateTime earlier, DateTime later) {
    // The time of day is cut off before subtracting, or two minutes across midnight would give 0
    // days. Negative if `later` is on an earlier day.
    return (later.ToLocal().Date() - earlier.ToLocal().Date()).Days();
}

int TimeProvider::EventCount(DateTime start, DateTime end, float periodInSeconds) {
    if (end < start) return 0;
    constexpr float kMost = 2e9f;    // more than an int holds is as good as for ever
    // 150 seconds with a period of 60 give 2.5, cut to 2. The cap has to come before the cast,
    // which is undefined for a float too large for an int.
    return static_cast<int>(
        std::min(static_cast<float>((end - start).TotalSeconds()) / periodInSeconds, kMost));
}
