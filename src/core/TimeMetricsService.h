#pragma once

#include "core/DateTime.h"
#include "core/Version.h"
#include "engine/base/Services.h"

class TimeProvider;

// How often and since when somebody plays. Each start of the game is a session; days are the player's own
// calendar days. Developers who travel in time gain days and sessions.
class TimeMetricsService {
public:
    void Initialize();    // as for a new player

    // What the profile remembers of the last session. Counts this one.
    void SetData(const Version& firstVersion, DateTime firstSession, DateTime previousSession,
                 int sessionsCountToday, int totalDaysPlayed, int totalSessions);

    const Version& FirstVersion() const { return m_firstVersion; }
    DateTime FirstSession() const { return m_firstSession; }
    DateTime PreviousSession() const { return m_previousSession; }
    DateTime CurrentSession() const { return m_currentSession; }
    int SessionsCountToday() const { return m_sessionsCountToday; }
    bool IsFirstSessionToday() const { return m_sessionsCountToday == 1; }
    int DaysSinceLastSession() const;
    int TotalDaysSinceFirstDay() const;
    int TotalDaysPlayed() const;
    int TotalSessions() const;

private:
    int DaysTravelled() const;

    Injected<TimeProvider> m_timeProvider;
    Version m_firstVersion;
    DateTime m_firstSession, m_previousSession, m_currentSession;
    int m_totalDaysPlayed = 0;
    int m_totalSessions = 1;
    int m_sessionsCountToday = 1;
};
