/*
 * Shows the teams and acts on a click by the state of the team: a resting one is offered
 * destinations, a returned one hands over its reward. UpdateViewData redraws the teams and sets
 * the clock for the next return.
 */
#include "screens/progression/expeditions/ExpeditionTeamsController.h"

#include "economy/camp/RoverDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/expeditions/RoverController.h"

#include <algorithm>

FIELDS(ExpeditionTeamsController, EntityController)

void ExpeditionTeamsController::ShowData(ExpeditionTeamsView& view) {
    m_subscriptions.Listen(view.onTeamButtonClicked, [this](int team) { HandleTeamClicked(team); });
    UpdateViewData();
}

void ExpeditionTeamsController::UpdateViewData() {
    m_view->UpdateViewData(m_renderDataFactory->CreateTeams());
    std::optional<DateTime> nextReturn;
    // Finds the earliest return among teams still away. Those already back are skipped, or their
    // past time would be chosen.
    for (const ExpeditionTeam& team : m_roverDC->Teams())
        if (team.InProgress() && !m_roverDC->HasEnded(team))
            nextReturn = std::min(nextReturn.value_or(team.endTime), team.endTime);
    if (nextReturn) m_shownTime.EndsAt(*nextReturn, WhileHere([this] { ShowNewData(*m_view); }));
}

void ExpeditionTeamsController::HandleTeamClicked(int index) {
    const ExpeditionTeam& team = m_roverDC->Teams()[index];
    if (!team.InProgress())
        m_entityControllerFactory->Create<RoverController>()->Initialize(
            WhileHere([this, index](const ExpeditionDefinition& way) {
                // The team is named by its index, as the choice comes later than the click.
                m_roverDC->StartExpedition(index, way);
                UpdateViewData();
            }));
    else if (m_roverDC->HasEnded(team))
        m_roverDC->ClaimReward(index);
    // For a resting team this runs before a destination is chosen, so the callback updates again.
    UpdateViewData();
}

static const DeveloperCommand kOpenExpeditions("open Expeditions", "the teams that leave the camp",
                                               OpenScreen<ExpeditionTeamsController>);
