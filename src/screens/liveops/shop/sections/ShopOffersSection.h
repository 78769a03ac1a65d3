/*
 * Holds the offer tiles and the shop view that their taps go to. WireWidgets must run before a
 * tile is tapped, since m_shop is null until then.
 */
#pragma once

#include "screens/liveops/offers/OfferTileList.h"
#include "screens/liveops/shop/sections/ShopSectionView.h"

// What is offered only now.
class ShopOffersSection : public ShopSectionView {
public:
    void WireWidgets(ShopFullView& shop) override { m_shop = &shop; }
    void Release() override { m_tiles.Clear(); }
    void WhenReady(std::function<void()> onReady) { m_tiles.WhenReady(std::move(onReady)); }

private:
    void SetData(const ShopRenderData& data) override;

    ShopFullView* m_shop = nullptr;
    OfferTileList m_tiles;

    HAS_FIELDS(ShopOffersSection);
};
