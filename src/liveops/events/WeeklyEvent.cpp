/*
 * Finds the opening nearest to now and, from the time left until then, decides whether the event
 * runs, is announced or stays closed.
 */
#include "liveops/events/WeeklyEvent.h"

#include "core/SessionPrefs.h"
#include "core/TimeProvider.h"

#include <utility>

namespace {
constexpr double kOpeningHour = 17;
}

WeeklyEvent::WeeklyEvent(std::vector<std::string> handles, int dayOfWeek, std::string startFlag)
    : TimedEvent(std::move(handles)), m_dayOfWeek(dayOfWeek), m_startFlag(std::move(startFlag)) {}

DateTime WeeklyEvent::NearestOpening() const {
    const DateTime now = m_timeProvider->ClientUTCTime();
    // With Tuesday (2) as its day, Sunday (0) gives 2 days ahead. Saturday (6) gives 3, which
    // becomes -4: last Tuesday.
    int days = (m_dayOfWeek - now.GetParts().dayOfWeek + 7) % 7;
    if (days >= 3) days -= 7;
    return now.Date().AddDays(days) + TimeSpan::FromHours(kOpeningHour);
}

void WeeklyEvent::TryToStart() {
    const DateTime opening = NearestOpening();
    const TimeSpan left = m_timeProvider->GetRemainingTime(opening);
    if (m_sessionPrefs->HasKey(m_startFlag)) {
        // Deleted first, so that one flag opens it only once.
        m_sessionPrefs->DeleteKey(m_startFlag);
        Start(m_timeProvider->ClientUTCTime() + Duration());
    } else if (left <= TimeSpan() && -left < Duration()) {
        // Counted from the opening, so who comes late gets only the rest.
        Start(opening + Duration());
    } else if (left > TimeSpan() && left < UpcomingDuration()) {
        SetActive(Handle(1), opening);
    }
}
