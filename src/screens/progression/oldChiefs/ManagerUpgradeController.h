#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerUpgradeView.h"

class ManagerDomainController;
class MessageController;

// Raises a chief of the older kind: others of his level step down for it.
class ManagerUpgradeController : public ViewOwner<ManagerUpgradeView> {
public:
    void Initialize(Manager& manager, Done onComplete);

private:
    void ShowData(ManagerUpgradeView& view) override;
    void HandlePromoteClicked(const std::vector<int>& chosen);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<ManagerDomainController> m_managerDC;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;
    Injected<MessageController> m_messageController;
    Manager* m_manager = nullptr;
    std::vector<Manager*> m_materials;    // all who could step down
    Done m_onComplete;

    HAS_FIELDS(ManagerUpgradeController);
};
