/*
 * Offers the missions in a popup, passes the chosen definition to the caller's callback and
 * closes. A button reports just its place in the list, so the render data and GetExpeditionDefs()
 * have to keep the same order.
 */
#include "screens/economy/expeditions/Rover.h"

#include "screens/economy/expeditions/ExpeditionTeamComponent.h"

FIELDS(RoverView, PopupView, required(m_missions))
FIELDS(RoverController, EntityController)

void RoverView::WireWidgets() {
    PopupView::WireWidgets();
    for (size_t i = 0; i < m_missions.size(); ++i)
        m_missions[i]->SetListener(Tell(onMissionButtonClicked, static_cast<int>(i)));
}

void RoverView::UpdateViewData(const std::vector<ExpeditionRenderData>& ways) {
    for (size_t i = 0; i < m_missions.size(); ++i) {
        // With four buttons and three ways the fourth button is hidden; a way beyond the last
        // button is not shown.
        m_missions[i]->GetObject().SetActive(i < ways.size());
        if (i < ways.size()) m_missions[i]->Initialize(ways[i]);
    }
}

void RoverController::Initialize(Chosen onMissionSelected) {
    m_onMissionSelected = std::move(onMissionSelected);
    Open();
}

void RoverController::ShowData(RoverView& view) {
    m_subscriptions.Listen(view.onMissionButtonClicked, [this](int index) { HandleMissionClicked(index); });
    view.UpdateViewData(m_renderDataFactory->CreateKinds());
}

void RoverController::HandleMissionClicked(int index) {
    m_onMissionSelected(m_roverDC->GetExpeditionDefs().at(index));
    Shutdown();
}
