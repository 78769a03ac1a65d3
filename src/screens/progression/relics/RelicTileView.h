#pragma once

#include "engine/base/Math.h"
#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct RelicRenderData;

// A relic on the shelf, or in large. What the tribe doesn't have yet is a dark shape without any light.
class RelicTileView : public Tile<RelicRenderData> {
protected:
    void Show(const RelicRenderData& data) override;

private:
    void ShowDescription(const RelicRenderData& relic);

    Image* m_rarityFrame = nullptr;    // the light behind it
    UILocalizedText* m_nameLabel = nullptr;
    UILocalizedText* m_rarityLabel = nullptr;
    UILocalizedText* m_propertyLabel = nullptr;
    UILocalizedText* m_propertyValueLabel = nullptr;
    UILocalizedText* m_requirementLabel = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_shadow = nullptr;
    Color m_lockedColor;

    HAS_FIELDS(RelicTileView);
};
