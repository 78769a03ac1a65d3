/*
 * Sections whose content is a row of tiles, each filled from the shop's render data. WireWidgets
 * comes first, since it stores the shop view or subscribes to the tiles; Release undoes what a
 * section holds beyond its tiles.
 */
#pragma once

#include "screens/liveops/shop/PremiumCurrencyShopList.h"
#include "screens/liveops/shop/sections/ShopSectionView.h"

class BuildingShopTileView;
class LootboxShopComponent;

// Buildings that the tribe has for good.
class ShopBuildingsSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override { m_shop = &shop; }

private:
    void SetData(const ShopRenderData& data) override;

    std::vector<BuildingShopTileView*> m_tiles;
    ShopFullView* m_shop = nullptr;

    HAS_FIELDS(ShopBuildingsSection);
};

// Leaves the tiles to one component, and only passes its two kinds of tap on to the shop.
class ShopChestsSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override;
    void Release() override;

private:
    void SetData(const ShopRenderData& data) override;

    LootboxShopComponent* m_lootboxShopComponent = nullptr;
    // Filled in WireWidgets and emptied in Release, so taps are heard again only after another
    // WireWidgets.
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShopChestsSection);
};

class ShopGemsSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override { m_shop = &shop; }
    void Release() override;

private:
    void SetData(const ShopRenderData& data) override;

    PremiumCurrencyShopItemTileView* m_hardCurrencyItem = nullptr;
    PremiumCurrencyShopList m_items;
    ShopFullView* m_shop = nullptr;

    HAS_FIELDS(ShopGemsSection);
};
