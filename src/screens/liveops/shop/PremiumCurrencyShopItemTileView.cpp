/*
 * Fills a gem tile in one of two forms, with or without a bonus. Each call sets every switch both
 * ways, so a reused tile keeps nothing of its former pack.
 */
#include "screens/liveops/shop/PremiumCurrencyShopItemTileView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/liveops/shop/PremiumCurrencyShopItemRenderData.h"

FIELDS(PremiumCurrencyShopItemTileView, BaseTileView, required(m_glow), required(m_quantityLabel),
       required(m_quantityLabelStrikethrough), required(m_bonusQuantityLabel), required(m_bonusPlate),
       required(m_bonusSizeLabel))

void PremiumCurrencyShopItemTileView::Show(const PremiumCurrencyShopItemRenderData& data) {
    const bool hasBonus = data.bonus > 0;
    m_quantityLabel->SetText(std::to_string(data.quantity));
    m_quantityLabel->GetObject().SetActive(!hasBonus);
    m_quantityLabelStrikethrough->SetText(std::to_string(data.quantity));
    m_quantityLabelStrikethrough->GetObject().SetActive(hasBonus);
    // With 100 gems and a bonus of 20, 100 stands struck out beside 120. Without a bonus only the
    // plain 100 is visible.
    m_bonusQuantityLabel->SetText(std::to_string(data.quantity + data.bonus));
    m_bonusQuantityLabel->GetObject().SetActive(hasBonus);
    m_bonusPlate->SetActive(hasBonus);
    m_bonusSizeLabel->SetKey("#SHOP_GEMS_EXTRA", {data.bonus});
    m_button->SetText(data.price);
}
