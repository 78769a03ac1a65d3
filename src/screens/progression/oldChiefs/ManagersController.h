#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagersView.h"

class ManagerDomainController;

// The chiefs of the older kind, and the ways to all that can be done with them. Only developers come here.
class ManagersController : public ViewOwner<ManagersView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(ManagersView& view) override;
    void SetViewData();
    void ShowManager(Manager& manager);
    void Promote(Manager& manager);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<ManagerDomainController> m_managerDC;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;

    HAS_FIELDS(ManagersController);
};
