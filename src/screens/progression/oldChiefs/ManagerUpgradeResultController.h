/*
 * Holds two states of a chief and gives them to the view in ShowData, so Initialize has to fill
 * both members before it opens the view.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerUpgradeResultView.h"

// Shows what a promotion has brought.
class ManagerUpgradeResultController : public ViewOwner<ManagerUpgradeResultView> {
public:
    using Manager = ManagerPopupView::Manager;
    void Initialize(Manager before, Manager after);

private:
    void ShowData(ManagerUpgradeResultView& view) override { view.Initialize(m_before, m_after); }

    Manager m_before, m_after;

    HAS_FIELDS(ManagerUpgradeResultController);
};
