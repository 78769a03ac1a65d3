/*
 * Runs the popup of the teams. The view tells the index of the tapped team, and the controller
 * sends that team out, claims its reward or leaves it alone, depending on its state. Each refresh
 * also sets a timer for the next return, so a card can change without a tap.
 */
#include "screens/economy/expeditions/ExpeditionTeams.h"

#include "economy/expeditions/RoverDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/expeditions/ExpeditionTeamComponent.h"
#include "screens/economy/expeditions/Rover.h"

#include <algorithm>

FIELDS(ExpeditionTeamsView, PopupView, required(m_teams))
FIELDS(ExpeditionTeamsController, EntityController)

void ExpeditionTeamsView::WireWidgets() {
    PopupView::WireWidgets();
    // Each button is tied to its own index, which later picks the team in the domain's list.
    for (size_t i = 0; i < m_teams.size(); ++i)
        m_teams[i]->SetListener(Tell(onTeamButtonClicked, static_cast<int>(i)));
}

void ExpeditionTeamsView::UpdateViewData(const std::vector<ExpeditionRenderData>& teams) {
    // Stops at the shorter list, so teams beyond the cards aren't shown and cards beyond the teams
    // stay as they are.
    for (size_t i = 0; i < std::min(teams.size(), m_teams.size()); ++i) m_teams[i]->Initialize(teams[i]);
}

void ExpeditionTeamsController::ShowData(ExpeditionTeamsView& view) {
    m_subscriptions.Listen(view.onTeamButtonClicked, [this](int team) { HandleTeamClicked(team); });
    UpdateViewData();
}

void ExpeditionTeamsController::UpdateViewData() {
    m_view->UpdateViewData(m_renderDataFactory->CreateTeams());
    std::optional<DateTime> nextReturn;
    // Finds the earliest end among the teams still away: with returns at 14:00 and 12:00 it keeps
    // 12:00. Teams already back are skipped, and if nobody is away no timer is set.
    for (const ExpeditionTeam& team : m_roverDC->Teams())
        if (team.InProgress() && !m_roverDC->HasEnded(team))
            nextReturn = std::min(nextReturn.value_or(team.endTime), team.endTime);
    if (nextReturn) m_shownTime.EndsAt(*nextReturn, WhileHere([this] { ShowNewData(*m_view); }));
}

void ExpeditionTeamsController::HandleTeamClicked(int index) {
    const ExpeditionTeam& team = m_roverDC->Teams()[index];
    // The way is chosen later, on another screen, so the callback keeps the index and not the
    // reference to the team.
    if (!team.InProgress())
        m_entityControllerFactory->Create<RoverController>()->Initialize(
            WhileHere([this, index](const ExpeditionDefinition& way) {
                m_roverDC->StartExpedition(index, way);
                UpdateViewData();
            }));
    else if (m_roverDC->HasEnded(team))
        m_roverDC->ClaimReward(index);
    // Runs at once, perhaps before a way is chosen, which is why the callback refreshes again
    // after the start. For a team still away, this refresh is all that a tap does.
    UpdateViewData();
}

static const DeveloperCommand kOpenExpeditions("open Expeditions", "the teams that leave the camp",
                                               OpenScreen<ExpeditionTeamsController>);
