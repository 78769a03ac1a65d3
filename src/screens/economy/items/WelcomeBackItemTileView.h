#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;
struct ItemRenderData;

// A good that has come while nobody looked.
class WelcomeBackItemTileView : public Tile<ItemRenderData> {
protected:
    void Show(const ItemRenderData& data) override;

private:
    UILocalizedText* m_quantityLabel = nullptr;

    HAS_FIELDS(WelcomeBackItemTileView);
};
