/*
 * Fills the popup for one chief and turns button presses into events, without changing the chief
 * itself.
 */
#include "screens/progression/oldChiefs/ManagerHireView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(ManagerHireView, ManagerPopupView, required(m_hireButton), required(m_promoteButton))

void ManagerHireView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    ReSetButtonCallback(m_promoteButton, Tell(promoteClicked));
}

void ManagerHireView::Initialize(const Manager& manager, bool isSeatFree) {
    SetManager(manager);
    m_hireButton->SetText(manager->hired ? "#MANAGERS_UNEQUIP" : "#UI_CHIEFS_HIRE");
    m_hireButton->SetInteractable(manager->hired || isSeatFree);
    // The event is picked from the hired flag as it is now, so Initialize must run again if that
    // flag changes. The second callback serves the inactive state.
    ReSetButtonCallback(m_hireButton, Tell(manager->hired ? dismissClicked : hireClicked),
                        Tell(hireInactiveClicked));
    m_promoteButton->SetText(manager->maxLevel ? "#UI_MAX" : "#UI_CHIEFS_PROMOTE");
    m_promoteButton->SetInteractable(!manager->maxLevel);
}
