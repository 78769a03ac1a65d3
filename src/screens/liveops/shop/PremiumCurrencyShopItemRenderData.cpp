/*
 * Turns the shop's fixed table of gem packs into data for tiles, in the order of the table, with
 * the price and bonus that hold for this player now.
 */
#include "screens/liveops/shop/PremiumCurrencyShopItemRenderData.h"

#include "liveops/shop/ShopDomainController.h"

std::vector<std::shared_ptr<PremiumCurrencyShopItemRenderData>>
PremiumCurrencyShopItemRenderData::Factory::Create() const {
    std::vector<std::shared_ptr<PremiumCurrencyShopItemRenderData>> items;
    for (const ShopDomainController::PremiumPack& pack : ShopDomainController::PremiumPacks()) {
        const auto& item = items.emplace_back(std::make_shared<PremiumCurrencyShopItemRenderData>());
        item->imageKey = pack.imageKey;
        item->inAppId = pack.inAppId;
        item->quantity = pack.quantity;
        // The bonus counts for the first purchase of each pack: 20 extra become 0 once that pack
        // was bought, while other packs keep theirs.
        item->bonus = m_shopDC->WasPurchased(pack.inAppId) ? 0 : pack.bonus;
        item->price = m_shopDC->GetPrice(pack.inAppId);
    }
    return items;
}
