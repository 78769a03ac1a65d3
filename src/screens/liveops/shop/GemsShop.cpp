#include "screens/liveops/shop/GemsShop.h"

#include "liveops/shop/ShopDomainController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/liveops/shop/StoreSheet.h"
#include "services/ads/AdDomainController.h"

FIELDS(GemsShopView, PopupView, required(m_hardCurrencyItem), required(m_noAdsButton))
FIELDS(GemsShopController, EntityController)

void GemsShopView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_noAdsButton, Tell(onBuyClicked, InAppId::NoAds));
}

void GemsShopView::SetData(const GemsShopRenderData& data) {
    m_items.Show(
        *m_hardCurrencyItem, data.gems, m_resourceLoader,
        [this](const PremiumCurrencyShopItemRenderData& item) { Tell(onBuyClicked, item.inAppId)(); });
    m_noAdsButton->SetText(data.noAdsPrice);
    m_noAdsButton->GetObject().SetActive(!data.isNoAdsOwned);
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
        view.SetData({.gems = m_shopItemFactory->Create(),
                      .isNoAdsOwned = m_adDC->NoAdsEnabled(),
                      .noAdsPrice = m_shopDC->GetPrice(InAppId::NoAds)});
    };
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, show);
    show();
}

static const DeveloperCommand kOpenGemsShop("open GemsShop", "all packs of gems",
                                            OpenScreen<GemsShopController>);
