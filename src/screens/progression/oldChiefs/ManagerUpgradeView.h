#pragma once

#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"
#include "screens/progression/oldChiefs/ManagerTileView.h"

// A chief of the older kind, and those from whom the player chooses who steps down for him.
class ManagerUpgradeView : public ManagerPopupView {
public:
    void Initialize(const Manager& manager, const std::vector<Manager>& materials, int materialsCount);

    Event<const std::vector<int>&> promoteClicked;    // the chosen ones, by their index
    Event<> promoteInactiveClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void HandleManagerClicked(ManagerTileView& tile);
    std::vector<int> Chosen() const;

    ManagerTileView* m_materialTemplate = nullptr;
    BaseButton* m_promoteButton = nullptr;

    ScrollListProvider<ManagerTileView> m_materials;
    size_t m_materialsCount = 0;

    HAS_FIELDS(ManagerUpgradeView);
};
