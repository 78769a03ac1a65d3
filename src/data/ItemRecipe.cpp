/*
 * Reads a recipe from a data row, or returns none if the row's producer makes nothing from
 * materials.
 */
#include "data/ItemRecipe.h"

#include "core/DataRow.h"

std::optional<ItemRecipe> ItemRecipe::Factory::Create(const DataRow& row) {
    ItemRecipe recipe;
    recipe.producerType = row.Name<ItemProducerType>("producer");
    // Checked ahead of the other columns, so a row without a recipe is left before its costs and
    // materials are read.
    if (recipe.producerType != ItemProducerType::Refinery &&
        recipe.producerType != ItemProducerType::Constructor)
        return std::nullopt;

    recipe.campaignType = row.Name<CampaignType>("campaign");
    recipe.itemType = row.Name<ItemType>("type");
    recipe.itemTier = row.Name<ItemTier>("tier");
    recipe.unlockCost = row.Amount("unlockCost");
    recipe.unlockChapter = row.RequiredInt("unlockChapter");
    recipe.baseProductionTime = row.RequiredInt("craftTime");
    for (const auto& [material, amount] :
         {std::pair{"material1", "amount1"}, {"material2", "amount2"}, {"material3", "amount3"}}) {
        // Until a material is in, the column is read without asking Has, so material1 can't be
        // skipped silently. The later two are optional on their own: a row with material1 and
        // material3 gives two materials.
        const bool isFirst = recipe.materials.Empty();
        if (!isFirst && !row.Has(material)) continue;
        // A recipe without one of its materials would give its product away.
        if (!recipe.materials.Add(row.Name<ItemType>(material), row.RequiredFloat(amount)))
            row.Fail("a material is named twice");
    }
    return recipe;
}
