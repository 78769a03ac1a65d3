#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct BuildingShopTileRenderData;

// A building for sale: its price, today's price if there is a sale, or that it stands already. Tell it by its
// BuildingShopTileRenderData what a tap does.
class BuildingShopTileView : public Tile<BuildingShopTileRenderData> {
protected:
    void Show(const BuildingShopTileRenderData& data) override;

private:
    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_builtContainer = nullptr;
    Object* m_offerContainer = nullptr;
    UILocalizedText* m_offerLabel = nullptr;
    BaseButton* m_saleButton = nullptr;    // with the usual price, struck out
    UILocalizedText* m_salePriceLabel = nullptr;
    Object* m_saleRibbon = nullptr;
    UILocalizedText* m_saleRibbonLabel = nullptr;

    HAS_FIELDS(BuildingShopTileView);
};
