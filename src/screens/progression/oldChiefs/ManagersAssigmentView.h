#pragma once

#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"
#include "screens/progression/oldChiefs/ManagerTileView.h"

// Which chief of the older kind leads a mine.
class ManagersAssigmentView : public ManagerPopupView {
public:
    void Initialize(const std::vector<Manager>& managers, int mineId);

    Event<int> managerClicked;    // his index; -1: nobody shall lead it

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void Select(ManagerTileView* tile);    // or nobody

    ManagerTileView* m_managerTemplate = nullptr;
    BaseButton* m_assignButton = nullptr;
    BaseButton* m_unassignButton = nullptr;

    ScrollListProvider<ManagerTileView> m_managers;
    ManagerTileView* m_selected = nullptr;

    HAS_FIELDS(ManagersAssigmentView);
};
