/*
 * Shows a recipe in a tile, with a nested list of its materials where the layout has one. The
 * optional widgets let the same class serve plain and detailed tiles. A recipe not available in
 * this area gets a dash for its time, the label for the next area and no materials.
 */
#include "screens/economy/production/RecipeTileView.h"

#include "core/LocalizationManager.h"
#include "engine/ui/Graphic.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/production/RecipeRenderData.h"

FIELDS(RecipeTileView, SelectableTileView, required(m_titleLabel), optional(replaceSpacesWithNewlines),
       optional(m_productionTimeLabel), optional(m_materialTemplate), optional(m_materialPlaceholder),
       optional(m_unlockNextAreaLabel))

void RecipeTileView::Show(const RecipeRenderData& data) {
    m_titleLabel->SetText(data.title);
    if (m_productionTimeLabel)
        m_productionTimeLabel->SetText(data.availableInThisArea ? data.productionTime : "-");
    if (m_unlockNextAreaLabel) m_unlockNextAreaLabel->SetActive(!data.availableInThisArea);
    if (m_materialTemplate && m_materialPlaceholder) {
        // Show may come again on the same tile, so the materials of the recipe before go first,
        // even if no new ones follow.
        m_materialScrollList.Shutdown();
        m_materialTemplate->GetObject().SetActive(false);
        m_materialPlaceholder->SetActive(false);
        if (data.availableInThisArea) {
            m_materialScrollList.Initialize(m_materialTemplate, static_cast<int>(data.materialData.size()),
                                            [&](RecepieMaterialTileView& tile, int index) {
                                                tile.InitWidgets(data.materialData[index], *m_resourceLoader);
                                            });
            // This is the count of places, not of gaps: two materials with a count of 3 leave one
            // for the placeholder.
            m_materialScrollList.SetPlaceholder(m_materialPlaceholder, data.maxMaterialsCount);
        }
    }
}

void RecipeTileView::DestroyWidgets() {
    // The nested tiles belong to this class, so they are released here before the base does its
    // part.
    m_materialScrollList.Shutdown();
    SelectableTileView::DestroyWidgets();
}
