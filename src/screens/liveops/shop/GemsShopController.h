/*
 * Declares the owner of the gems popup, which joins the shop's rules to a view that knows none of
 * them.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/shop/GemsShopView.h"

class AdDomainController;
class ShopDomainController;

// Sells gems wherever they have run out.
class GemsShopController : public ViewOwner<GemsShopView> {
public:
    // Needs nothing from its caller, so it opens right away.
    void Initialize() override { Open(); }

private:
    void ShowData(GemsShopView& view) override;

    Injected<AdDomainController> m_adDC;
    Injected<PremiumCurrencyShopItemRenderData::Factory> m_shopItemFactory;
    Injected<ShopDomainController> m_shopDC;

    HAS_FIELDS(GemsShopController);
};
