/*
 * Shows the gem packs and the button against ads, and sends taps on either through TellOf, so that
 * both sound alike and raise the same event.
 */
#include "screens/liveops/shop/GemsShopView.h"

#include "presentation/widgets/BaseButton.h"

FIELDS(GemsShopView, PopupView, required(m_hardCurrencyItem), required(m_noAdsButton))

void GemsShopView::WireWidgets() {
    PopupView::WireWidgets();
    // The product is fixed, so binding it once is enough; SetData changes only the price and
    // visibility.
    ReSetButtonCallback(m_noAdsButton, [this] { TellOf(InAppId::NoAds); });
}

void GemsShopView::TellOf(InAppId product) {
    m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
    onBuyClicked.Raise(product);
}

void GemsShopView::SetData(const GemsShopRenderData& data) {
    m_items.Show(*m_hardCurrencyItem, data.gems, m_resourceLoader,
                 [this](const PremiumCurrencyShopItemRenderData& item) { TellOf(item.inAppId); });
    m_noAdsButton->SetText(data.noAdsPrice);
    m_noAdsButton->GetObject().SetActive(!data.isNoAdsOwned);
}

void GemsShopView::OnRelease() {
    // The list is a plain member and not a widget, so it has to be cleared by hand.
    m_items.Clear();
    PopupView::OnRelease();
}
