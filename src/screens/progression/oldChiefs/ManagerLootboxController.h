/*
 * Declares the controller that shows the chests, opens the chosen one and then hands over to the
 * chief's own popup.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerLootboxView.h"

class LootboxDomainController;
class ManagerDomainController;

// Sells chests with chiefs of the older kind.
class ManagerLootboxController : public ViewOwner<ManagerLootboxView> {
public:
    void Initialize(Done onManagerReceived);

private:
    void ShowData(ManagerLootboxView& view) override;
    // Expects the chest's id, not its place among the tiles; an id that is not found does nothing.
    void HandleLootboxClicked(int id);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<LootboxRenderData::Factory> m_lootboxRenderDataFactory;
    Injected<ManagerDomainController> m_managerDC;
    Done m_onManagerReceived;

    HAS_FIELDS(ManagerLootboxController);
};
