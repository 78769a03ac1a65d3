#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"
#include "screens/liveops/shop/PremiumCurrencyShopList.h"

class AdDomainController;
class OffersDomainController;
class ShopDomainController;

struct GemsShopRenderData {
    PremiumCurrencyShopList::Items gems;
    bool isNoAdsOwned = false;
    InAppId noAds = InAppId::NoAds;    // as which it is sold today
    std::string noAdsPrice;
};

// Gems without leaving the place: all packs, and below them the one thing that ends the ads.
class GemsShopView : public PopupView {
public:
    void SetData(const GemsShopRenderData& data);

    Event<InAppId> onBuyClicked;

protected:
    void OnRelease() override;

private:
    PremiumCurrencyShopItemTileView* m_hardCurrencyItem = nullptr;
    BaseButton* m_noAdsButton = nullptr;
    Object* m_noAdsBuilt = nullptr;    // in its place for the owner
    PremiumCurrencyShopList m_items;

    HAS_FIELDS(GemsShopView);
};

// Sells gems wherever they have run out.
class GemsShopController : public ViewOwner<GemsShopView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(GemsShopView& view) override;

    Injected<AdDomainController> m_adDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<OffersDomainController> m_offersDC;
    Injected<PremiumCurrencyShopItemRenderData::Factory> m_shopItemFactory;
    Injected<ShopDomainController> m_shopDC;

    HAS_FIELDS(GemsShopController);
};
