/*
 * Gives each team's component its index as click value and fills the components from render data
 * in the same order.
 */
#include "screens/progression/expeditions/ExpeditionTeamsView.h"

#include "screens/progression/expeditions/ExpeditionRenderData.h"
#include "screens/progression/expeditions/ExpeditionTeamComponent.h"

#include <algorithm>

FIELDS(ExpeditionTeamsView, PopupView, required(m_teams))

void ExpeditionTeamsView::WireWidgets() {
    PopupView::WireWidgets();
    for (size_t i = 0; i < m_teams.size(); ++i)
        m_teams[i]->SetListener(Tell(onTeamButtonClicked, static_cast<int>(i)));
}

void ExpeditionTeamsView::UpdateViewData(const std::vector<ExpeditionRenderData>& teams) {
    // Stops at the shorter list, so surplus teams aren't shown and surplus components stay as they
    // were.
    for (size_t i = 0; i < std::min(teams.size(), m_teams.size()); ++i) m_teams[i]->Initialize(teams[i]);
}
