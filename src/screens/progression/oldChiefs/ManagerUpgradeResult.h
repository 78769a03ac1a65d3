/*
 * Declares a popup with two tiles and the controller that feeds it. The controller takes both
 * states by value and keeps them until ShowData passes them on to the view.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"

// The same chief before and after.
class ManagerUpgradeResultView : public ManagerPopupView {
public:
    void Initialize(const Manager& before, const Manager& after);

protected:
    void OnRelease() override;

private:
    ManagerTileView* m_before = nullptr;
    ManagerTileView* m_after = nullptr;

    HAS_FIELDS(ManagerUpgradeResultView);
};

// Shows what a promotion has brought.
class ManagerUpgradeResultController : public ViewOwner<ManagerUpgradeResultView> {
public:
    using Manager = ManagerPopupView::Manager;
    void Initialize(Manager before, Manager after);

private:
    void ShowData(ManagerUpgradeResultView& view) override { view.Initialize(m_before, m_after); }

    // Filled before Open, because ShowData reads them.
    Manager m_before, m_after;

    HAS_FIELDS(ManagerUpgradeResultController);
};
