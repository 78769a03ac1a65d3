#pragma once

#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"
#include "screens/progression/oldChiefs/ManagerTileView.h"

class ManagerDomainController;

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

// Gives a mine one of the older chiefs, or takes him away.
class ManagerAssigmentController : public ViewOwner<ManagersAssigmentView> {
public:
    void Initialize(int mineId, Done onManagerChanged);

private:
    void ShowData(ManagersAssigmentView& view) override;
    void HandleManagerClicked(int index);

    Injected<ManagerDomainController> m_managerDC;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;
    int m_mineId = 0;
    Done m_onManagerChanged;

    HAS_FIELDS(ManagerAssigmentController);
};
