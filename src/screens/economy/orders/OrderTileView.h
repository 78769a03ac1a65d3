#pragma once

#include "presentation/widgets/BaseTileView.h"

class Image;
class RecipeMaterialProductionWidget;
class UILocalizedText;
struct OrderRenderData;

// One order: how much of it is there, what it pays, and the button that delivers it.
class OrderTileView : public Tile<OrderRenderData> {
protected:
    void Show(const OrderRenderData& data) override;
    void Update() override { Refresh(); }

private:
    void Refresh();

    Object* m_alternateBackground = nullptr;    // of every other row
    UILocalizedText* m_quantityLabel = nullptr;
    UILocalizedText* m_itemNameLabel = nullptr;
    Image* m_rewardIcon = nullptr;
    Object* m_rewardCaption = nullptr;
    UILocalizedText* m_rewardLabel = nullptr;
    RecipeMaterialProductionWidget* m_producedNow = nullptr;

    HAS_FIELDS(OrderTileView);
};
