#pragma once

#include "screens/liveops/offers/OfferView.h"

class BuildingTileView;
class UILocalizedText;
struct OfferBuildingRenderData;

// A building for good, with gems on top.
class OfferBuildingView : public OfferView {
public:
    using RenderData = OfferBuildingRenderData;
    void Initialize(const RenderData& data);

private:
    BuildingTileView* m_building = nullptr;
    Object* m_redRockCloth = nullptr;    // on the road, over the usual one
    Object* m_value = nullptr;
    UILocalizedText* m_valueLabel = nullptr;
    Object* m_bonusGemsContainer = nullptr;
    UILocalizedText* m_bonusGemsLabel = nullptr;
    std::vector<Object*> m_saleElements;
    UILocalizedText* m_saleValueLabel = nullptr;

    HAS_FIELDS(OfferBuildingView);
};
