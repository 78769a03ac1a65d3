/*
 * Gives each mission component its index as click value and shows as many as there are ways.
 */
#include "screens/progression/expeditions/RoverView.h"

#include "screens/progression/expeditions/ExpeditionRenderData.h"
#include "screens/progression/expeditions/ExpeditionTeamComponent.h"

FIELDS(RoverView, PopupView, required(m_missions))

void RoverView::WireWidgets() {
    PopupView::WireWidgets();
    for (size_t i = 0; i < m_missions.size(); ++i)
        m_missions[i]->SetListener(Tell(onMissionButtonClicked, static_cast<int>(i)));
}

void RoverView::UpdateViewData(const std::vector<ExpeditionRenderData>& ways) {
    for (size_t i = 0; i < m_missions.size(); ++i) {
        // With 3 ways and 5 components, the last two are hidden and get no data.
        m_missions[i]->GetObject().SetActive(i < ways.size());
        if (i < ways.size()) m_missions[i]->Initialize(ways[i]);
    }
}
