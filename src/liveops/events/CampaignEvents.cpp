/*
 * Decides when event campaigns open and what opens with them. The calendar drives most of it
 * through WeeklyEvent, but an open blocker holds back every calendar start. The cliffs also listen
 * to the tutorial, which opens them directly and then sets the blocker up to the next fitting
 * Thursday. The desert waits for a flag in the session preferences instead.
 */
#include "liveops/events/CampaignEvents.h"

#include "core/SessionPrefs.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OfferDefinition.h"
#include "liveops/tutorial/TutorialDomainController.h"

namespace {
const std::string kDesertFlag = "startDesertEvent";
constexpr int kTuesday = 2, kThursday = 4;
constexpr int kStepOfTheNews = 10, kStepsOfTheTutorial = 13;

// The rocks open on Friday. Whoever begins too late in the week for them has the next ones for the second
// event.
DateTime NextCalendarStart(DateTime now) {
    // Days to the coming Thursday, 0 on Thursday itself: Friday gives (4 - 5 + 7) % 7 = 6.
    const int days = (kThursday - now.GetParts().dayOfWeek + 7) % 7;
    const DateTime thursday = now.Date().AddDays(days) + TimeSpan::FromHours(17);
    // Wednesday 12:00 is 29 hours ahead of Thursday 17:00, so this Thursday is taken. Wednesday
    // 19:00 is only 22 hours ahead and gets the one a week later.
    return thursday - now > TimeSpan::FromHours(23) ? thursday : thursday.AddDays(7);
}
}    // namespace

// The last argument is built from the campaign's name, "startCliffsEvent" for the cliffs, so
// renaming the enum value changes it too.
CampaignEvent::CampaignEvent(CampaignType type, int dayOfWeek)
    : WeeklyEvent({EnumName(type), CampaignDomainController::EventUpcomingHandle(type)}, dayOfWeek,
                  "start" + EnumName(type) + "Event"),
      m_type(type) {}

void CampaignEvent::TryToStart() {
    if (!m_timedEventsController->IsOpen(kBlocker)) WeeklyEvent::TryToStart();
}

TimeSpan CampaignEvent::Duration() const { return m_gameDataDC->GetCampaign(m_type)->duration; }
TimeSpan CampaignEvent::UpcomingDuration() const {
    return m_gameDataDC->GetCampaign(m_type)->upcomingDuration;
}

void CampaignEvent::Start(DateTime endTime) {
    WeeklyEvent::Start(endTime);
    // Stopping must come before the two starts below, because those offers belong to this campaign
    // as well and would be closed again.
    for (const OfferDefinition& offer : OfferDefinition::All())    // of the last event
        if (offer.campaignType == m_type) m_timedEventsController->ForceStop(EnumName(offer.type));
    m_timedEventsController->ForceStart("RedRockBooster");
    m_timedEventsController->ForceStart("RedRockStarterPack");
}

CliffsEvent::CliffsEvent() : CampaignEvent(CampaignType::Cliffs, kTuesday) {
    m_subscriptions.Listen(m_tutorialDC->onStepCompleted,
                           [this](int, const std::string&) { HandleTutorialStep(); });
}

void CliffsEvent::HandleTutorialStep() {
    if (!m_campaignDC->IsDefaultCampaign()) return;
    const int step = m_tutorialDC->CurrentStepIndex();
    if (step == kStepOfTheNews) {
        // Camps of earlier events go before a new one is announced or opened.
        m_campaignDC->DestroyAllCampaigns();
        SetActive(Handle(1));
        m_timedEventsController->ForceStart(kBlocker);
    } else if (step == kStepsOfTheTutorial) {
        m_campaignDC->DestroyAllCampaigns();
        m_timedEventsController->ForceStop(kBlocker);
        const DateTime now = m_timeProvider->ClientUTCTime();
        // Calls Start and not TryToStart, so neither the calendar nor the blocker has a say.
        Start(now + Duration());
        m_timedEventsController->ForceStart(kBlocker, NextCalendarStart(now));
    }
}

DesertEvent::DesertEvent() : TimedEvent({EnumName(CampaignType::Desert)}) {}

void DesertEvent::TryToStart() {
    if (!m_sessionPrefs->HasKey(kDesertFlag)) return;
    // The flag is used up before the event opens, so one flag opens it once, for two days.
    m_sessionPrefs->DeleteKey(kDesertFlag);
    SetActive(Handle(0), m_timeProvider->ClientUTCTime().AddDays(2));
}
