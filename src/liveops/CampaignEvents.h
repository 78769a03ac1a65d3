#pragma once

#include "data/CampaignType.h"
#include "liveops/WeeklyEvent.h"

class GameDataDomainController;
class TimedEventsController;

// An event campaign of the calendar. While the event blocker is open none begins.
class CampaignEvent final : public WeeklyEvent {
public:
    static constexpr std::string_view kBlocker = "EventBlocker";

    CampaignEvent(Services& services, CampaignType type, int dayOfWeek);

protected:
    void TryToStart() override;
    TimeSpan Duration() const override;
    TimeSpan UpcomingDuration() const override;
    void Start(DateTime endTime) override;    // its offers open with it

private:
    Injected<TimedEventsController> m_timedEventsController;
    Injected<GameDataDomainController> m_gameDataDC;
    CampaignType m_type;
};

// The desert has no place in the calendar: only the flag opens it.
class DesertEvent final : public TimedEvent {
public:
    explicit DesertEvent(Services& services);

protected:
    void TryToStart() override;

private:
    Injected<SessionPrefs> m_sessionPrefs;
};
