/*
 * Supplies the gems popup with packs, ownership of the ad removal and its price, on opening and
 * again after each successful purchase.
 */
#include "screens/liveops/shop/GemsShopController.h"

#include "liveops/shop/ShopDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/ads/AdDomainController.h"

FIELDS(GemsShopController, EntityController)

void GemsShopController::ShowData(GemsShopView& view) {
    m_subscriptions.Listen(view.onBuyClicked,
                           [this](InAppId product) { m_shopDC->HandleInAppPurchaseSuccess(product, false); });
    // Builds everything afresh, so that a first-time bonus just used up and a button no longer
    // needed vanish at once. It holds the view by reference and so must not be called after the
    // view is gone.
    const auto show = [this, &view] {
        view.SetData({.gems = m_shopItemFactory->Create(),
                      .isNoAdsOwned = m_adDC->NoAdsEnabled(),
                      .noAdsPrice = m_shopDC->GetPrice(InAppId::NoAds)});
    };
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, show);
    show();
}

static const DeveloperCommand kOpenGemsShop("open GemsShop", "all packs of gems",
                                            OpenScreen<GemsShopController>);
