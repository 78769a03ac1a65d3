#pragma once

#include "presentation/widgets/BaseTileView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/production/RecepieMaterialTileView.h"

class UILocalizedText;

// A recipe: what comes of it, how long it takes, and what it takes.
class RecipeTileView : public SelectableTileView {
public:
    void Clear() { DestroyWidgets(); }

protected:
    void WireWidgets() override;
    void DestroyWidgets() override;

    UILocalizedText* m_productionTimeLabel = nullptr;

private:
    UILocalizedText* m_titleLabel = nullptr;
    bool replaceSpacesWithNewlines = false;
    RecepieMaterialTileView* m_materialTemplate = nullptr;
    Object* m_materialPlaceholder = nullptr;
    Object* m_unlockNextAreaLabel = nullptr;
    ScrollListProvider<RecepieMaterialTileView> m_materialScrollList;

    HAS_FIELDS(RecipeTileView);
};
