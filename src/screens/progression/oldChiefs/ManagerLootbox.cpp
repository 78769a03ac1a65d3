/*
 * Offers the chief chests and, once one is opened, introduces the chief from it. The controller
 * makes render data for each chest, the view spreads it over a fixed set of tiles, and a click
 * comes back as an id. The controller looks that id up, opens the chest, calls back, closes this
 * popup and opens the one with the chief.
 */
#include "screens/progression/oldChiefs/ManagerLootbox.h"

#include "engine/base/FindBy.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "screens/progression/chests/LootboxShopItemTileView.h"
#include "screens/progression/oldChiefs/ManagerInfoController.h"

FIELDS(ManagerLootboxView, ManagerPopupView, required(m_lootboxes))
FIELDS(ManagerLootboxController, EntityController)

void ManagerLootboxView::Initialize(const std::vector<LootboxRenderData::Factory::Data>& lootboxes) {
    // The tiles set the limit: with 3 tiles and 2 chests the third tile is hidden, while chests
    // beyond the last tile are not shown.
    for (size_t i = 0; i < m_lootboxes.size(); ++i) {
        m_lootboxes[i]->GetObject().SetActive(i < lootboxes.size());
        if (i >= lootboxes.size()) continue;
        lootboxes[i]->onClicked = Tell(onLootboxClicked, lootboxes[i]->index);
        m_lootboxes[i]->InitWidgets(lootboxes[i], m_resourceLoader);
    }
}

void ManagerLootboxView::OnRelease() {
    for (LootboxShopItemTileView* tile : m_lootboxes) tile->Shutdown();
    ManagerPopupView::OnRelease();
}

void ManagerLootboxController::Initialize(Done onManagerReceived) {
    m_onManagerReceived = std::move(onManagerReceived);
    Open();
}

void ManagerLootboxController::ShowData(ManagerLootboxView& view) {
    m_subscriptions.Listen(view.onLootboxClicked, [this](int id) { HandleLootboxClicked(id); });
    std::vector<LootboxRenderData::Factory::Data> lootboxes;
    for (const LootboxBasic& lootbox : m_lootboxDC->ManagerLootboxes())
        lootboxes.push_back(m_lootboxRenderDataFactory->Create(lootbox));
    view.Initialize(lootboxes);
}

void ManagerLootboxController::HandleLootboxClicked(int id) {
    const LootboxBasic* lootbox = FindBy(m_lootboxDC->ManagerLootboxes(), id, &LootboxBasic::id);
    // An unknown id or a chest that does not open leaves the popup as it was, without a callback.
    if (!lootbox || !m_lootboxDC->OpenLootbox(*lootbox)) return;
    m_onManagerReceived();
    Shutdown();
    // The new chief is taken to be the last of the unemployed, so this relies on OpenLootbox
    // adding him at the end.
    m_entityControllerFactory->Create<ManagerInfoController>()->Initialize(
        *m_managerDC->UnemployedManagers().back());
}
