#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagersAssigmentView.h"

class ManagerDomainController;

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
