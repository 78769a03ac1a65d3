/*
 * Describes one gem pack as a tile shows it, and the factory that makes a fresh set for each
 * filling.
 */
#pragma once

#include "engine/base/Services.h"
#include "liveops/shop/InAppId.h"
#include "presentation/widgets/TileRenderData.h"

#include <vector>

class ShopDomainController;

// Gems for shells.
struct PremiumCurrencyShopItemRenderData : TileRenderData {
    InAppId inAppId = InAppId::Undefined;
    // The usual number, without the bonus.
    int quantity = 0;
    int bonus = 0;    // on top; 0 once it was bought
    // Ready to show, as the shop gives it.
    std::string price;

    class Factory;
};

class PremiumCurrencyShopItemRenderData::Factory {
public:
    // The objects are new on each call, so handlers set on earlier ones are not carried over.
    std::vector<std::shared_ptr<PremiumCurrencyShopItemRenderData>> Create() const;    // all packs

private:
    Injected<ShopDomainController> m_shopDC;
};
