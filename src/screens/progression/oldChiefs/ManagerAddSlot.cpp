/*
 * Shows the number of slots and the price of another, and buys one on a click. The view passes the
 * click on as an event; the controller tries the purchase and, if it succeeds, redraws the figures
 * and then tells its opener.
 */
#include "screens/progression/oldChiefs/ManagerAddSlot.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "progression/chiefs/ManagerDomainController.h"

FIELDS(ManagerAddSlotView, ManagerPopupView, required(m_slotsLabel), required(m_addSlotButton))
FIELDS(ManagerAddSlotController, EntityController)

void ManagerAddSlotView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    ReSetButtonCallback(m_addSlotButton, Tell(addSlotClicked));
}

void ManagerAddSlotView::SetData(int slots, const std::string& price) {
    m_slotsLabel->SetText(std::to_string(slots));
    m_addSlotButton->SetText(price);
}

void ManagerAddSlotController::Initialize(Done onSlotsUpdated) {
    m_onSlotsUpdated = std::move(onSlotsUpdated);
    Open();
}

void ManagerAddSlotController::ShowData(ManagerAddSlotView& view) {
    m_subscriptions.Listen(view.addSlotClicked, [this] {
        // A refused purchase leaves the figures alone, and the opener hears nothing.
        if (!m_managerDC->AddSlot()) return;
        SetViewData();
        m_onSlotsUpdated();
    });
    SetViewData();
}

void ManagerAddSlotController::SetViewData() {
    // Both are read anew, as the price may change along with the count.
    m_view->SetData(m_managerDC->Slots(), m_managerDC->SlotPrice().quantity.ToIdleString());
}
