#pragma once

#include "presentation/widgets/BaseTileView.h"

class PropertyValuesArray;
class UILocalizedText;
struct BuildingInfoRenderData;

// A building with all that it does for the camp.
class BuildingTileView : public Tile<BuildingInfoRenderData> {
protected:
    void Show(const BuildingInfoRenderData& data) override;

private:
    UILocalizedText* m_nameLabel = nullptr;    // an offer has it as its title
    UILocalizedText* m_descriptionLabel = nullptr;
    PropertyValuesArray* m_statsArea = nullptr;
    Object* m_permanentMark = nullptr;

    HAS_FIELDS(BuildingTileView);
};
