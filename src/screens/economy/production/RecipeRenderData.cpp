/*
 * Turns a recipe into the data of its tile: texts, price, duration, materials and whether the
 * current chapter can supply it. Both Create overloads end in Populate, which can also fill data
 * that a caller already has. A caller with many recipes fetches the available items once and
 * passes them in, which saves a query for each recipe.
 */
#include "screens/economy/production/RecipeRenderData.h"

#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/production/ItemProductionDomainController.h"

#include <algorithm>

RecipeRenderData::Factory::ItemTypes RecipeRenderData::Factory::GetAvailableItems() const {
    const std::vector<ItemType> items =
        m_productionDC->GetAvailableItemTypesByChapter(m_campaignDC->CurrentCampaign().CurrentAreaIndex());
    return {items.begin(), items.end()};
}

std::shared_ptr<RecipeRenderData> RecipeRenderData::Factory::Create(ItemType type, bool unlocked,
                                                                    const ItemTypes* available) const {
    return Create(*m_tables->Recipe(type), unlocked, available);
}

std::shared_ptr<RecipeRenderData> RecipeRenderData::Factory::Create(const ItemRecipe& recipe, bool unlocked,
                                                                    const ItemTypes* available) const {
    auto data = std::make_shared<RecipeRenderData>();
    Populate(*data, recipe, unlocked, available);
    return data;
}

void RecipeRenderData::Factory::Populate(RecipeRenderData& data, const ItemRecipe& recipe, bool unlocked,
                                         const ItemTypes* available) const {
    const ItemDefinition& item = *m_tables->Item(recipe.itemType);
    const ItemProducer& producer = *m_productionDC->GetProducer(item.itemProducer);
    data.itemType = item.type;
    data.title = item.nameKey;
    data.imageKey = item.iconKey;
    data.unlocked = unlocked;
    data.unlockPrice = recipe.unlockCost.ToIdleString();
    // The price is copied into the function and the coins are looked up at each call, so the
    // answer follows the balance.
    data.unlockAvailableFunc = [inventory = m_inventoryDC.get(), price = recipe.unlockCost] {
        return inventory->Has(CurrencyType::Coins, price);
    };
    data.productionTime = m_numberFormatUtil->GetTimeTruncate(producer.GetProductionDuration(item.type));
    data.availableInThisArea = AvailableInThisArea(recipe, available);

    ItemMap materials;
    producer.FillRequiredMaterials(recipe, materials);
    // The amounts come from the producer, not straight from the recipe. For a locked recipe the
    // last argument is true, so its tiles tell the need but not the stock.
    for (const auto& [type, quantity] : materials)
        data.materialData.push_back(m_materialRenderDataFactory->Create(type, quantity, !unlocked));
    // The tile takes this as its number of places, so a Refinery recipe with one material has one
    // place left over.
    data.maxMaterialsCount = recipe.producerType == ItemProducerType::Refinery ? 2 : 3;
}

bool RecipeRenderData::Factory::AvailableInThisArea(const ItemRecipe& recipe,
                                                    const ItemTypes* available) const {
    // Without a set from the caller this one is fetched and stands in for it until the return;
    // otherwise it stays empty. A recipe without materials counts as available.
    const ItemTypes items = available ? ItemTypes() : GetAvailableItems();
    if (!available) available = &items;
    return std::ranges::all_of(recipe.materials,
                               [&](const auto& material) { return available->contains(material.first); });
}
