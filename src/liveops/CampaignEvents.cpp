/*
 * Starts the campaigns that run as timed events. CampaignEvent adds a blocker check, durations
 * from the game data and two offers to the weekly schedule; DesertEvent waits for a flag in the
 * session prefs instead.
 */
#include "liveops/CampaignEvents.h"

#include "core/SessionPrefs.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "economy/CampaignDomainController.h"
#include "liveops/TimedEventsController.h"

namespace {
const std::string kDesertFlag = "startDesertEvent";
}

// The flag is built from the type's name, in the pattern of startDesertEvent above.
CampaignEvent::CampaignEvent(Services& services, CampaignType type, int dayOfWeek)
    : WeeklyEvent(services, {EnumName(type), CampaignDomainController::EventUpcomingHandle(type)}, dayOfWeek,
                  "start" + EnumName(type) + "Event"),
      m_timedEventsController(services),
      m_gameDataDC(services),
      m_type(type) {}

void CampaignEvent::TryToStart() {
    if (!m_timedEventsController->IsActive(kBlocker)) WeeklyEvent::TryToStart();
}

// The game data must have an entry for this type, since the result is used unchecked.
TimeSpan CampaignEvent::Duration() const { return m_gameDataDC->GetCampaign(m_type)->duration; }
TimeSpan CampaignEvent::UpcomingDuration() const {
    return m_gameDataDC->GetCampaign(m_type)->upcomingDuration;
}

void CampaignEvent::Start(DateTime endTime) {
    WeeklyEvent::Start(endTime);
    m_timedEventsController->ForceStart("RedRockBooster");
    m_timedEventsController->ForceStart("RedRockStarterPack");
}

DesertEvent::DesertEvent(Services& services)
    : TimedEvent(services, {EnumName(CampaignType::Desert)}), m_sessionPrefs(services) {}

void DesertEvent::TryToStart() {
    if (!m_sessionPrefs->HasKey(kDesertFlag)) return;
    // Removed before the event starts, so one flag opens it once, for two days from now.
    m_sessionPrefs->DeleteKey(kDesertFlag);
    SetActive(Handle(0), m_timeProvider->ClientUTCTime().AddDays(2));
}
