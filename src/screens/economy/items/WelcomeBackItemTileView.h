#pragma once

#include "presentation/widgets/BaseTileView.h"

class UILocalizedText;

// A good that has come while nobody looked.
class WelcomeBackItemTileView : public BaseTileView {
protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_quantityLabel = nullptr;

    HAS_FIELDS(WelcomeBackItemTileView);
};
