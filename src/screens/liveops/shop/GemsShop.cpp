/*
 * Shows the gem packs and the offer to remove ads in a popup, and hands each tap to a StoreSheet,
 * which asks about the product. The controller builds the whole data anew when it opens and after
 * each successful purchase; the view then renews its list and its button from it.
 */
#include "screens/liveops/shop/GemsShop.h"

#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/shop/StoreSheet.h"
#include "services/ads/AdDomainController.h"

FIELDS(GemsShopView, PopupView, required(m_hardCurrencyItem), required(m_noAdsButton), required(m_noAdsBuilt))
FIELDS(GemsShopController, EntityController)

void GemsShopView::SetData(const GemsShopRenderData& data) {
    m_items.Show(
        *m_hardCurrencyItem, data.gems, m_resourceLoader,
        [this](const PremiumCurrencyShopItemRenderData& item) { Tell(onBuyClicked, item.inAppId)(); });
    m_noAdsButton->SetText(data.noAdsPrice);
    // Bound anew with each filling, because the product behind the button can change between the
    // usual and the discounted one.
    ReSetButtonCallback(m_noAdsButton, Tell(onBuyClicked, data.noAds));
    // Either the button or the sign for owners is visible, never both.
    m_noAdsButton->GetObject().SetActive(!data.isNoAdsOwned);
    m_noAdsBuilt->SetActive(data.isNoAdsOwned);
}

void GemsShopView::OnRelease() {
    m_items.Clear();
    PopupView::OnRelease();
}

void GemsShopController::ShowData(GemsShopView& view) {
    m_subscriptions.Listen(view.onBuyClicked, [this](InAppId product) {
        m_entityControllerFactory->Create<StoreSheet>()->Ask(product);
    });
    const auto show = [this, &view] {
        // Chosen anew on each refresh. Price and product both come from this one value, so the
        // button can't show the price of one and sell the other.
        const InAppId noAds =
            m_offersDC->IsOfferActive(OfferType::NoAdsDiscount) ? InAppId::NoAdsDiscount : InAppId::NoAds;
        view.SetData({.gems = m_shopItemFactory->Create(),
                      .isNoAdsOwned = m_adDC->NoAdsEnabled(),
                      .noAds = noAds,
                      .noAdsPrice = m_shopDC->GetPrice(noAds)});
    };
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, show);
    show();
}

static const DeveloperCommand kOpenGemsShop("open GemsShop", "all packs of gems",
                                            OpenScreen<GemsShopController>);
