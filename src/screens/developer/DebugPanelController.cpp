/*
 * Opens the developers' panel at the touch of five fingers or by command, fills it and carries out
 * what its buttons say. A click brings a command's text to HandleCommandClicked, which passes it
 * to DeveloperCommands and shows the answer if there is a problem. The time figures are written
 * when the panel is shown and again after each command that leaves it open.
 */
#include "screens/developer/DebugPanelController.h"

#include "core/EventNotifierSystem.h"
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/input/Touches.h"
#include "liveops/events/TimedEventsController.h"
#include "presentation/MessageController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/developer/DeveloperLog.h"

#include <algorithm>

FIELDS(DebugPanelController, EntityController)

namespace {
constexpr size_t kFingers = 5;
// The campaigns that count as events for the panel; a new one has to be added here to be
// recognised.
constexpr CampaignType kEvents[] = {CampaignType::Desert, CampaignType::Rocks, CampaignType::Cliffs};
}    // namespace

void DebugPanelController::Initialize() {
    // Asked at every update, so fingers that stay down would open it again and again without
    // IsOpen. The subscription is kept apart from those of the view, for it has to outlast them.
    m_fingers.Listen(m_eventNotifierSystem->onUpdated, [this](float) {
        if (m_touches->All().size() >= kFingers && !IsOpen()) Open();
    });
}

void DebugPanelController::ShowData(DebugPanelView& view) {
    m_subscriptions.Listen(view.onCommandClicked,
                           [this](const std::string& command) { HandleCommandClicked(command); });
    // Locks the buttons whose command is not known in this run.
    view.LockButtons([this](std::string_view command) { return !m_commands->Has(command); });
    const bool isActive = std::ranges::any_of(
        kEvents, [this](CampaignType event) { return m_timedEventController->IsActive(EnumName(event)); });
    // First whether one of the events is running, then whether the player is in one of them now.
    // The two may differ: an event can run while the player is in another campaign.
    view.SetEvent(isActive,
                  std::ranges::find(kEvents, m_campaignDC->CurrentCampaignType()) != std::end(kEvents));
    UpdateTimeMetrics();
    DeveloperLog::WriteAll(m_services);
}

void DebugPanelController::HandleCommandClicked(const std::string& command) {
    // The space belongs to the test: "open Turntable" closes the panel, while a command that
    // merely starts with those four letters does not.
    if (command.starts_with("open ")) Shutdown();    // it would lie above what opens
    // An empty answer means that the command went well.
    if (const std::string problem = m_commands->Take(command); !problem.empty())
        m_messageController->ShowMessage(command, problem);
    // The view is gone if the panel was closed above, and UpdateTimeMetrics uses it without
    // asking. Otherwise the command may have changed the figures.
    if (m_view) UpdateTimeMetrics();
}

void DebugPanelController::UpdateTimeMetrics() {
    // The sessions are shown in local time, today in UTC with the offset beside it.
    m_view->UpdateTimeData({.firstSession = m_timeMetricsService->FirstSession().ToLocal(),
                            .previousSession = m_timeMetricsService->PreviousSession().ToLocal(),
                            .totalDaysSinceFirstDay = m_timeMetricsService->TotalDaysSinceFirstDay(),
                            .totalDaysPlayed = m_timeMetricsService->TotalDaysPlayed(),
                            .totalSessions = m_timeMetricsService->TotalSessions(),
                            .todaySessions = m_timeMetricsService->SessionsCountToday(),
                            .today = m_timeProvider->ClientUTCTime(),
                            .offset = m_timeProvider->TimeOffset()});
}

static const DeveloperCommand kOpenDebugPanel("open DebugPanel", "the panel whose buttons say these commands",
                                              [](Services& game) {
                                                  game.Get<DebugPanelController>().Open();
                                              });
