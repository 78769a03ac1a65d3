#include "screens/economy/production/ItemProductionProcessRenderData.h"

#include "core/IdleNotation.h"
#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/production/ProductionProcess.h"

using Data = ItemProductionProcessRenderData;

namespace {
// Crafts of less than a second would only flicker: their bar stays nearly full.
float ShownProgress(const ProductionProcess& process) {
    const float elapsed = process.ElapsedTimePercentage();
    return process.ProductionInProgress() && process.TotalTime() < 1 ? 0.9f + 0.1f * elapsed : elapsed;
}
}    // namespace

std::shared_ptr<Data> Data::Factory::Create(const ProductionProcess& process, bool boostActive,
                                            int boostColorType) const {
    auto data = std::make_shared<ItemProductionProcessRenderData>();
    m_recipeRenderDataFactory->Populate(*data, process.GetItemRecipe(), true, nullptr);
    data->itemQuantityFunc = [inventory = m_inventoryDC.get(), type = data->itemType] {
        return FloatExtensions::ToIdleString(inventory->GetItemQuantity(type));
    };
    data->timeLeftFunc = [&process, format = m_numberFormatUtil.get()]() -> std::string {
        return process.ProductionInProgress() ? format->GetTimeTruncate(process.TimeLeft())
                                              : "#UI_PRODUCTION_WAITING";
    };
    data->elapsedTimePercentageFunc = [&process] { return ShownProgress(process); };
    const ItemRecipe& recipe = process.GetItemRecipe();
    const bool isSmelted = recipe.producerType == ItemProducerType::Refinery;
    data->managerRenderData = m_manager20RenderDataFactory->CreateThumbFor(
        isSmelted ? ManagerStat::SmeltSpeed : ManagerStat::CraftSpeed, recipe);
    data->productionBoosted = boostActive;
    data->boostColorType = boostColorType;
    return data;
}
