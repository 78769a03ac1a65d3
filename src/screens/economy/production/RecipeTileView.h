/*
 * Declares the recipe tile, used both in the list of the recipe popup and as its large picture of
 * the selected recipe.
 */
#pragma once

#include "presentation/widgets/BaseTileView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/production/RecepieMaterialTileView.h"

class UILocalizedText;
struct RecipeRenderData;

// A recipe: what comes of it, how long it takes, and what it takes.
class RecipeTileView : public Tile<RecipeRenderData, SelectableTileView> {
public:
    // Opens the protected clean-up to an owner that keeps a tile of its own outside a list.
    void Clear() { DestroyWidgets(); }

protected:
    void Show(const RecipeRenderData& data) override;
    void DestroyWidgets() override;

    UILocalizedText* m_productionTimeLabel = nullptr;

private:
    UILocalizedText* m_titleLabel = nullptr;
    bool replaceSpacesWithNewlines = false;
    // The material list is built only if this and the placeholder are both set.
    RecepieMaterialTileView* m_materialTemplate = nullptr;
    Object* m_materialPlaceholder = nullptr;
    Object* m_unlockNextAreaLabel = nullptr;
    ScrollListProvider<RecepieMaterialTileView> m_materialScrollList;

    HAS_FIELDS(RecipeTileView);
};
