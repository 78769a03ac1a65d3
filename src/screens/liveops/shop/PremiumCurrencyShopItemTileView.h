#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct PremiumCurrencyShopItemRenderData;

// A pack of gems. The first time there are more of them: then the usual number stands struck out beside.
class PremiumCurrencyShopItemTileView : public Tile<PremiumCurrencyShopItemRenderData> {
public:
    void SetGlowActive(bool isActive) { m_glow->SetActive(isActive); }    // the largest pack's

protected:
    void Show(const PremiumCurrencyShopItemRenderData& data) override;

private:
    Object* m_glow = nullptr;
    UILocalizedText* m_quantityLabel = nullptr;
    UILocalizedText* m_quantityLabelStrikethrough = nullptr;
    UILocalizedText* m_bonusQuantityLabel = nullptr;
    Object* m_bonusPlate = nullptr;
    UILocalizedText* m_bonusSizeLabel = nullptr;

    HAS_FIELDS(PremiumCurrencyShopItemTileView);
};
