#pragma once

#include "core/DateTime.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

class TimeSource;

// The game clock: the only source of the current time for the game's rules. It is the device's clock,
// corrected by the server's time and by what developers add to travel in time.
class TimeProvider {
public:
    DateTime ClientUTCTime() const;
    DateTime ClientNow() const;      // local time
    DateTime ClientToday() const;    // the device's local midnight, moved by the offset like everything else

    // False until the server has told the time. Whoever must not trust the device's clock asks this first.
    bool IsServerTimeSynced() const { return m_isServerTimeSynced; }

    TimeSpan TotalOffset() const { return m_serverTimeOffset + m_timeOffset; }
    TimeSpan ServerTimeOffset() const { return m_serverTimeOffset; }
    TimeSpan TimeOffset() const { return m_timeOffset; }    // the developers' part

    // Server time minus device time. Once synced, the clock stays so; only the synchronizer calls this.
    void SetServerTimeOffset(TimeSpan offset, bool markSynced);
    void OffsetTime(TimeSpan span);

    // Moments of any kind; unspecified ones count as local time.
    TimeSpan GetElapsedTime(DateTime from) const;    // negative when it lies ahead
    TimeSpan GetRemainingTime(DateTime to) const;    // negative when it has passed
    int CountEventsSince(DateTime start, int periodInSeconds) const;
    bool IsCurrentDataWithinInterval(DateTime reference, TimeSpan interval) const;    // just begun: false
    bool IsInRangeInclusive(DateTime from, DateTime to) const;                        // bounds in any order
    bool IsInRangeDateLocalInclusive(DateTime from, DateTime to) const;               // by calendar day

    // Calendar days between two moments, by the device's time zone: 23:59 and 00:01 are a day apart.
    static int LocalDaysBetween(DateTime earlier, DateTime later);
    static int EventCount(DateTime start, DateTime end, float periodInSeconds);    // whole periods

    Event<> onTimeOffsetChanged;
    Event<> onServerTimeSynced;    // once

private:
    DateTime DeviceUtc() const;

    Injected<TimeSource> m_timeSource;
    TimeSpan m_timeOffset;
    TimeSpan m_serverTimeOffset;
    bool m_isServerTimeSynced = false;
};
