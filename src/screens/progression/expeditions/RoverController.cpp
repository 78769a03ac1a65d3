/*
 * Lists the kinds of expedition and reports the chosen one to the caller.
 */
#include "screens/progression/expeditions/RoverController.h"

FIELDS(RoverController, EntityController)

void RoverController::Initialize(Chosen onMissionSelected) {
    m_onMissionSelected = std::move(onMissionSelected);
    Open();
}

void RoverController::ShowData(RoverView& view) {
    m_subscriptions.Listen(view.onMissionButtonClicked, [this](int index) { HandleMissionClicked(index); });
    view.UpdateViewData(m_renderDataFactory->CreateKinds());
}

void RoverController::HandleMissionClicked(int index) {
    // The index must match the order of CreateKinds; at() throws if it is out of range.
    m_onMissionSelected(m_roverDC->GetExpeditionDefs().at(index));
    Shutdown();
}
