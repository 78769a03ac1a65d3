#pragma once

#include "presentation/widgets/BaseTileView.h"

struct MinableItemRenderData;
class UILocalizedText;

// One ore of the mine: how much of it waits there, what share of the digging it has, how fast it comes.
class MinableItemTileView : public Tile<MinableItemRenderData> {
public:
    void SetChoosable(bool isOn);    // a tap chooses it

protected:
    void Show(const MinableItemRenderData& data) override;
    void Update() override { UpdateQuantity(); }

private:
    void UpdateQuantity();

    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_quantityLabel = nullptr;
    UILocalizedText* m_yieldLabel = nullptr;
    UILocalizedText* m_miningRateLabel = nullptr;
    Object* m_oreStockIncreasingIcon = nullptr;
    Object* m_choosableFrame = nullptr;
    Color m_yieldBaseColor{1, 1, 1, 1};
    Color m_yieldMainColor{1, 1, 1, 1};    // of an ore that makes up more than half
    Color m_heapColor{1, 1, 1, 1};
    Color m_growingHeapColor{1, 1, 1, 1};    // where the porter can't keep up

    HAS_FIELDS(MinableItemTileView);
};
