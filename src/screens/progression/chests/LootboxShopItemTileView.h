#pragma once

#include "presentation/widgets/BaseTileView.h"

class ButtonFace;
class UILocalizedText;
class UITimer;
struct LootboxRenderData;

// A chest among the others, with what it costs now. Whichever part of the tile is tapped does the same.
class LootboxShopItemTileView : public Tile<LootboxRenderData> {
protected:
    void Show(const LootboxRenderData& data) override;

private:
    BaseButton* m_altButton = nullptr;    // the whole tile
    ButtonFace* m_buttonFace = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    Object* m_freeLabel = nullptr;
    Object* m_adLabel = nullptr;
    Object* m_noAdLabel = nullptr;    // free for those who own no-ads
    Object* m_buyLabel = nullptr;
    UILocalizedText* m_priceLabel = nullptr;
    Object* m_freeTimerContainer = nullptr;
    UITimer* m_freeTimer = nullptr;

    HAS_FIELDS(LootboxShopItemTileView);
};
