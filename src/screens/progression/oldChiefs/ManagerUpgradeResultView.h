/*
 * Declares a popup that fills one tile from each of two states and shuts both tiles down on
 * release.
 */
#pragma once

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
