/*
 * Declares the chest popup and its controller, joined by one event that carries a chest id from
 * the clicked tile to the domain lookup.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chests/LootboxRenderData.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"

class LootboxDomainController;
class LootboxShopItemTileView;
class ManagerDomainController;

// The chests with a chief of the older kind in each.
class ManagerLootboxView : public ManagerPopupView {
public:
    void Initialize(const std::vector<LootboxRenderData::Factory::Data>& lootboxes);
    Event<int> onLootboxClicked;    // its id

protected:
    void OnRelease() override;

private:
    // Filled through the field list, not by Initialize, which only shows, hides and fills these
    // tiles.
    std::vector<LootboxShopItemTileView*> m_lootboxes;

    HAS_FIELDS(ManagerLootboxView);
};

// Sells chests with chiefs of the older kind.
class ManagerLootboxController : public ViewOwner<ManagerLootboxView> {
public:
    void Initialize(Done onManagerReceived);

private:
    void ShowData(ManagerLootboxView& view) override;
    // Closes the popup only if the chest is found and opened.
    void HandleLootboxClicked(int id);

    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<LootboxRenderData::Factory> m_lootboxRenderDataFactory;
    Injected<ManagerDomainController> m_managerDC;
    // Called after a chest has opened and before the popup closes; it must be callable.
    Done m_onManagerReceived;

    HAS_FIELDS(ManagerLootboxController);
};
