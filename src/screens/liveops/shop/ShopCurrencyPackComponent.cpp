/*
 * Fills a tile that sells something in limited number and makes its panel and its price button act
 * as one: both get the same listener and are enabled together.
 */
#include "screens/liveops/shop/ShopCurrencyPackComponent.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(ShopCurrencyPackComponent, Component, required(m_panel), required(m_button), optional(m_countLabel),
       optional(m_label))

void ShopCurrencyPackComponent::SetCountAndPrice(std::string_view count, int price, int purchasesLeft) {
    if (m_countLabel) m_countLabel->SetText(count);
    m_button->SetText(std::to_string(price));
    if (m_label) m_label->SetKey("#SHOP_LIMITED_COUNT_LEFT", {purchasesLeft});
    // At zero left both go dead, so no part of a sold-out tile takes taps.
    for (BaseButton* button : {m_panel, m_button}) button->SetInteractable(purchasesLeft > 0);
}

void ShopCurrencyPackComponent::ResetListener(const std::function<void()>& onClick) {
    for (BaseButton* button : {m_panel, m_button}) button->ResetListener(onClick);
}
