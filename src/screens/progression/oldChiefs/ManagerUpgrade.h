#pragma once

#include "presentation/ViewOwner.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"
#include "screens/progression/oldChiefs/ManagerTileView.h"

class ManagerDomainController;
class MessageController;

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
