/*
 * Declares the tile that the chest popup fills through the base tile, with counts for the sure
 * cards and chances for the extra ones.
 */
#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
class UITimer;
struct LootboxRenderData;

// A chest from near, with all that may be in it.
class ManagerLootboxTileView : public Tile<LootboxRenderData> {
protected:
    void Show(const LootboxRenderData& data) override;

private:
    Object* m_commonContainer = nullptr;
    UILocalizedText* m_commonCountLabel = nullptr;
    // The extra containers go with a probability, not with a count.
    Object* m_extraCommonContainer = nullptr;
    UILocalizedText* m_extraCommonLabel = nullptr;
    Object* m_rareContainer = nullptr;
    UILocalizedText* m_rareCountLabel = nullptr;
    Object* m_extraRareContainer = nullptr;
    UILocalizedText* m_extraRareLabel = nullptr;
    UILocalizedText* m_valorLabel = nullptr;
    // Shown only while the data brings a freeResetInFunc.
    Object* m_freeTimerContainer = nullptr;
    UITimer* m_freeTimer = nullptr;

    HAS_FIELDS(ManagerLootboxTileView);
};
