#pragma once

#include "core/CampaignType.h"
#include "engine/base/Event.h"
#include "liveops/events/WeeklyEvent.h"

class CampaignDomainController;
class GameDataDomainController;
class TimedEventsController;
class TutorialDomainController;

// An event campaign of the calendar. While the event blocker is open none begins.
class CampaignEvent : public WeeklyEvent {
public:
    static constexpr std::string_view kBlocker = "EventBlocker";

    CampaignEvent(CampaignType type, int dayOfWeek);

protected:
    void TryToStart() override;
    TimeSpan Duration() const override;
    TimeSpan UpcomingDuration() const override;
    void Start(DateTime endTime) override;    // its offers open with it

    Injected<TimedEventsController> m_timedEventsController;

private:
    Injected<GameDataDomainController> m_gameDataDC;
    CampaignType m_type;
};

// The cliffs are the first event of every player: the tutorial announces it, and opens it with its last step,
// whatever the calendar says. The blocker keeps others away from it.
class CliffsEvent final : public CampaignEvent {
public:
    CliffsEvent();

private:
    void HandleTutorialStep();

    Injected<CampaignDomainController> m_campaignDC;
    Injected<TutorialDomainController> m_tutorialDC;
    Subscriptions m_subscriptions;
};

// The desert has no place in the calendar: only the flag opens it.
class DesertEvent final : public TimedEvent {
public:
    DesertEvent();

protected:
    void TryToStart() override;

private:
    Injected<SessionPrefs> m_sessionPrefs;
};
