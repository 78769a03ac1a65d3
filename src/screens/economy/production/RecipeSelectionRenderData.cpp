/*
 * Gathers the recipes that a producer can offer in the current chapter, with the texts that suit
 * its type. The producer's own list sets the order, and the index of the selected recipe is found
 * along the way.
 */
#include "screens/economy/production/RecipeSelectionRenderData.h"

#include "economy/camp/CampaignDomainController.h"
#include "economy/production/ItemProductionDomainController.h"

#include <algorithm>

RecipeSelectionRenderData RecipeSelectionRenderData::Factory::Create(const ItemProducer& producer,
                                                                     ItemType selected) const {
    const bool isRefinery = producer.Type() == ItemProducerType::Refinery;
    RecipeSelectionRenderData data{
        .producerType = producer.Type(),
        .titleKey = isRefinery ? "#CRAFT_FOUNDRY" : "#CRAFT_WORKSHOP",
        .buttonTextKey = isRefinery ? "#CRAFT_START_SMELTING" : "#CRAFT_START_CRAFTING",
        .recipeRenderData = {}};
    const std::vector<ItemType> producible = m_productionDC->GetProducibleInARowByChapter(
        producer.Type(), m_campaignDC->CurrentCampaign().CurrentAreaIndex());
    const RecipeRenderData::Factory::ItemTypes available = m_recipeRenderDataFactory->GetAvailableItems();
    for (const ItemRecipe* recipe : producer.GetAllRecipes()) {
        // Recipes left out here take no index: if the second of three is skipped, the others get 0
        // and 1, which are their places in recipeRenderData.
        if (!std::ranges::count(producible, recipe->itemType)) continue;
        const auto tile = m_recipeRenderDataFactory->Create(
            *recipe, std::ranges::count(producer.UnlockedRecipes(), recipe->itemType) > 0, &available);
        tile->index = static_cast<int>(data.recipeRenderData.size());
        // The first match wins. Undefined, or an item that was skipped, leaves the index at -1.
        if (data.selectedItemTypeIndex < 0 && recipe->itemType == selected)
            data.selectedItemTypeIndex = tile->index;
        data.recipeRenderData.push_back(tile);
    }
    return data;
}
