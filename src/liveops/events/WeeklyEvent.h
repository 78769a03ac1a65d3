#pragma once

#include "liveops/events/TimedEvent.h"

class SessionPrefs;

// Opens once a week at 17:00 UTC under its first handle, and is announced before under its second.
class WeeklyEvent : public TimedEvent {
public:
    // Setting the flag in SessionPrefs opens it now: for developers.
    WeeklyEvent(std::vector<std::string> handles, int dayOfWeek, std::string startFlag);

    TimeSpan LongestDuration() const override { return UpcomingDuration() + Duration(); }

protected:
    void TryToStart() override;
    virtual TimeSpan Duration() const = 0;
    virtual TimeSpan UpcomingDuration() const = 0;
    virtual void Start(DateTime endTime) { SetActive(Handle(0), endTime); }

private:
    DateTime NearestOpening() const;    // from 4 days ago to 2 days ahead

    Injected<SessionPrefs> m_sessionPrefs;
    int m_dayOfWeek;    // 0 is Sunday
    std::string m_startFlag;
};
