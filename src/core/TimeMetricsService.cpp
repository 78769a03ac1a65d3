/*
 * Counts sessions and days by comparing the start of the last session with that of this one.
 * Initialize has to come first, as it alone sets the current session; SetData then replaces the
 * rest with the saved values and adds this start.
 */
#include "core/TimeMetricsService.h"

#include "core/TimeProvider.h"

void TimeMetricsService::Initialize() {
    m_firstVersion = kGameVersion;
    m_firstSession = m_previousSession = m_currentSession = m_timeProvider->ClientUTCTime();
    m_totalDaysPlayed = 0;
    m_totalSessions = 1;
    m_sessionsCountToday = 1;
}

void TimeMetricsService::SetData(const Version& firstVersion, DateTime firstSession, DateTime previousSession,
                                 int sessionsCountToday, int totalDaysPlayed, int totalSessions) {
    m_firstVersion = firstVersion;
    m_firstSession = firstSession;
    m_previousSession = previousSession;
    // Reads the m_previousSession set just above. With 23:50 last time and 00:10 now the day is
    // new, so the days grow by 1 and today's sessions begin again at 1.
    const bool isNewDay = DaysSinceLastSession() > 0;
    m_totalDaysPlayed = totalDaysPlayed + isNewDay;
    m_sessionsCountToday = isNewDay ? 1 : sessionsCountToday + 1;
    m_totalSessions = totalSessions + 1;
}

// Takes the developers' offset alone, not the server's correction.
int TimeMetricsService::DaysTravelled() const { return m_timeProvider->TimeOffset().Days(); }
int TimeMetricsService::TotalDaysPlayed() const { return m_totalDaysPlayed + DaysTravelled(); }
int TimeMetricsService::TotalSessions() const { return m_totalSessions + DaysTravelled(); }

int TimeMetricsService::DaysSinceLastSession() const {
    return TimeProvider::LocalDaysBetween(m_previousSession, m_currentSession);
}

int TimeMetricsService::TotalDaysSinceFirstDay() const {
    return TimeProvider::LocalDaysBetween(m_firstSession, m_currentSession) + DaysTravelled();
}
