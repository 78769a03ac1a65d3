/*
 * Builds the live data of one occupied slot. The recipe, manager and boost are fixed at creation,
 * while stock, time left and progress are functions that a tile can ask again and again. Those
 * functions look the process up afresh, so they cope with a slot that is emptied after the data
 * was made.
 */
#include "screens/economy/production/ItemProductionProcessRenderData.h"

#include "core/IdleNotation.h"
#include "core/LocalizationManager.h"
#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "data/ItemDefinition.h"
#include "economy/camp/CampaignTables.h"
#include "economy/production/ItemProductionDomainController.h"

namespace {
// Crafts of less than a second would only flicker: their bar stays nearly full.
float ShownProgress(const ProductionProcess* process) {
    if (!process) return 0;
    const float elapsed = process->ElapsedTimePercentage();
    // A craft of half a second that is halfway done shows 0.9 + 0.1 * 0.5 = 0.95. One that is
    // waiting, or takes a second or longer, shows its plain progress.
    return process->ProductionInProgress() && process->TotalTime() < 1 ? 0.9f + 0.1f * elapsed : elapsed;
}
}    // namespace

std::shared_ptr<ItemProductionProcessRenderData> ItemProductionProcessRenderData::Factory::Create(
    const ItemProducer& producer, int slot, bool boostActive, int boostColorType) const {
    const ProductionProcess* atWork = producer.ProcessAt(slot);
    if (!atWork) return nullptr;
    const ItemRecipe& recipe = atWork->GetItemRecipe();
    // Keeps the producer's type and the slot number, not the process pointer, which would dangle
    // once the process is destroyed.
    const auto find = [productionDC = m_productionDC.get(), type = producer.Type(), slot] {
        return productionDC->GetProducer(type)->ProcessAt(slot);
    };
    auto data = std::make_shared<ItemProductionProcessRenderData>();
    // Has to run before the next step, which copies data->itemType into the stock function.
    m_recipeRenderDataFactory->Populate(*data, recipe, true, nullptr);
    data->itemQuantityFunc = [inventory = m_inventoryDC.get(), type = data->itemType] {
        return FloatExtensions::ToIdleString(inventory->GetItemQuantity(type));
    };
    ItemMap needed;    // for one craft
    producer.FillRequiredMaterials(recipe, needed);
    // Captures this for the formatter and WhatIsMissing, so the factory must outlive the data it
    // hands out.
    data->timeLeftFunc = [this, find, needed = std::move(needed)]() -> std::string {
        const ProductionProcess* process = find();
        if (!process) return "";
        return process->ProductionInProgress() ? m_numberFormatUtil->GetTimeTruncate(process->TimeLeft())
                                               : WhatIsMissing(needed);
    };
    data->elapsedTimePercentageFunc = [find] { return ShownProgress(find()); };
    const bool isSmelted = recipe.producerType == ItemProducerType::Refinery;
    data->managerRenderData = m_manager20RenderDataFactory->CreateThumbFor(
        isSmelted ? ManagerStat::SmeltSpeed : ManagerStat::CraftSpeed, recipe);
    data->productionBoosted = boostActive;
    data->boostColorType = boostColorType;
    return data;
}

std::string ItemProductionProcessRenderData::Factory::WhatIsMissing(const ItemMap& needed) const {
    // Names just the first material that is short, in the map's order; further gaps appear once
    // that one is filled.
    for (const auto& [type, quantity] : needed) {
        if (m_inventoryDC->Has(type, quantity)) continue;
        return m_localizationManager->LocalizeAndFormat("#UI_PRODUCTION_NEEDS",
                                                        {m_tables->Item(type)->nameKey});
    }
    return "#UI_PRODUCTION_WAITING";    // it begins with the next step
}
