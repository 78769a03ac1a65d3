/*
 * Links the button to the purchase: a click calls AddSlot, and a success redraws the figures and
 * runs the stored callback.
 */
#include "screens/progression/oldChiefs/ManagerAddSlotController.h"

#include "progression/chiefs/ManagerDomainController.h"

FIELDS(ManagerAddSlotController, EntityController)

void ManagerAddSlotController::Initialize(Done onSlotsUpdated) {
    m_onSlotsUpdated = std::move(onSlotsUpdated);
    Open();
}

void ManagerAddSlotController::ShowData(ManagerAddSlotView& view) {
    m_subscriptions.Listen(view.addSlotClicked, [this] {
        if (!m_managerDC->AddSlot()) return;
        // Redrawn before the callback, so the popup is already current when the opener reacts.
        SetViewData();
        m_onSlotsUpdated();
    });
    SetViewData();
}

void ManagerAddSlotController::SetViewData() {
    m_view->SetData(m_managerDC->Slots(), m_managerDC->SlotPrice().quantity.ToIdleString());
}
