/*
 * Fills the shop's tiles for buildings, chests and gems, and passes taps on them to the events of
 * the shop view. Buildings get their handler within their data, chests report through
 * subscriptions, and gems through a callback given to their list. The base class's resource loader
 * serves all three, and is reset last on release.
 */
#include "screens/liveops/shop/sections/ShopTilesSection.h"

#include "screens/economy/buildings/BuildingShopTileView.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "screens/liveops/shop/ShopRenderData.h"
#include "screens/progression/chests/LootboxShopComponent.h"

#include <algorithm>

FIELDS(ShopBuildingsSection, ShopSectionView, required(m_tiles))
FIELDS(ShopChestsSection, ShopSectionView, required(m_lootboxShopComponent))
FIELDS(ShopGemsSection, ShopSectionView, required(m_hardCurrencyItem))

void ShopBuildingsSection::SetData(const ShopRenderData& data) {
    // The shorter list sets the count, so neither is read past its end: with 4 tiles and 3
    // buildings, i runs from 0 to 2.
    for (size_t i = 0; i < std::min(m_tiles.size(), data.buildings.size()); ++i) {
        data.buildings[i]->onClicked = m_shop->Tell(m_shop->onBuyBuildingClicked, *data.buildings[i]);
        m_tiles[i]->InitWidgets(data.buildings[i], m_resourceLoader);
    }
}

void ShopChestsSection::WireWidgets(ShopFullView& shop) {
    LootboxShopComponent& chests = *m_lootboxShopComponent;
    m_subscriptions.Listen(chests.onLootboxClicked, [&shop](const LootboxRenderData& lootbox) {
        // Tell only makes the handler; the second pair of brackets runs it at once, as the lootbox
        // is known only now.
        shop.Tell(shop.onLootboxClicked, lootbox)();
    });
    m_subscriptions.Listen(chests.onLootboxInactiveClicked, [&shop](const LootboxRenderData& lootbox) {
        shop.Tell(shop.onLootboxInactiveClicked, lootbox)();
    });
}

void ShopChestsSection::SetData(const ShopRenderData& data) {
    m_lootboxShopComponent->Initialize(data.lootboxRenderData, m_resourceLoader);
}

void ShopChestsSection::Release() {
    // These listeners refer to the shop view, so they must not outlast the release.
    m_subscriptions.Clear();
    m_lootboxShopComponent->Release();
    ShopSectionView::Release();
}

void ShopGemsSection::SetData(const ShopRenderData& data) {
    m_items.Show(*m_hardCurrencyItem, data.premiumCurrencyData, m_resourceLoader,
                 [this](const PremiumCurrencyShopItemRenderData& item) {
                     m_shop->Tell(m_shop->onShopItemClicked, item)();
                 });
}

void ShopGemsSection::Release() {
    m_items.Clear();
    ShopSectionView::Release();
}
