/*
 * Fills and releases the single chief card that the popups share.
 */
#include "screens/progression/oldChiefs/ManagerPopupView.h"

#include "screens/progression/oldChiefs/ManagerTileView.h"

FIELDS(ManagerPopupView, PopupView, optional(m_managerTile))
FIELDS(ManagerInfoView, ManagerPopupView)

void ManagerPopupView::SetManager(const Manager& manager) {
    // Only a popup that has this optional tile may call SetManager; OnRelease also copes without
    // one.
    m_managerTile->InitWidgets(manager, m_resourceLoader);
}

void ManagerPopupView::OnRelease() {
    if (m_managerTile) m_managerTile->Shutdown();
    PopupView::OnRelease();
}
