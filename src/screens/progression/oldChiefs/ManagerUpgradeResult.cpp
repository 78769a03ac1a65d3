/*
 * Puts the old and the new state of a promoted chief into two tiles. The controller keeps both
 * states, since ShowData reads them once the view is there.
 */
#include "screens/progression/oldChiefs/ManagerUpgradeResult.h"

#include "screens/progression/oldChiefs/ManagerTileView.h"

FIELDS(ManagerUpgradeResultView, ManagerPopupView, required(m_before), required(m_after))
FIELDS(ManagerUpgradeResultController, EntityController)

void ManagerUpgradeResultView::Initialize(const Manager& before, const Manager& after) {
    m_before->InitWidgets(before, m_resourceLoader);
    m_after->InitWidgets(after, m_resourceLoader);
}

void ManagerUpgradeResultView::OnRelease() {
    // Both tiles go before the base class releases the view.
    for (ManagerTileView* tile : {m_before, m_after}) tile->Shutdown();
    ManagerPopupView::OnRelease();
}

void ManagerUpgradeResultController::Initialize(Manager before, Manager after) {
    m_before = std::move(before);
    m_after = std::move(after);
    Open();
}
