/*
 * Puts the slot count and the price on the popup and turns the button's clicks into an event.
 */
#include "screens/progression/oldChiefs/ManagerAddSlotView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(ManagerAddSlotView, ManagerPopupView, required(m_slotsLabel), required(m_addSlotButton))

void ManagerAddSlotView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    ReSetButtonCallback(m_addSlotButton, Tell(addSlotClicked));
}

void ManagerAddSlotView::SetData(int slots, const std::string& price) {
    m_slotsLabel->SetText(std::to_string(slots));
    // The price arrives as finished text and stands on the button itself.
    m_addSlotButton->SetText(price);
}
