#pragma once

#include "presentation/widgets/BaseTileView.h"

class PropertyValuesArray;
class UILocalizedText;

// A building with all that it does for the camp.
class BuildingTileView : public BaseTileView {
protected:
    void WireWidgets() override;    // of a BuildingInfoRenderData

private:
    UILocalizedText* m_nameLabel = nullptr;    // an offer has it as its title
    UILocalizedText* m_descriptionLabel = nullptr;
    PropertyValuesArray* m_statsArea = nullptr;
    Object* m_permanentMark = nullptr;

    HAS_FIELDS(BuildingTileView);
};
