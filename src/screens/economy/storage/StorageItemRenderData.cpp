/*
 * Builds the render data of one item from its definition, the inventory, the market, the mines and
 * its producer. Plain fields are read once, while stock and production progress become functions
 * that ask again at each call. Mined items return early without a recipe, and AddProduction adds
 * progress only for unlocked recipes.
 */
#include "screens/economy/storage/StorageItemRenderData.h"

#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"

#include <algorithm>

using Data = StorageItemRenderData;

namespace {
// The one that is done first; none once nobody makes the item any more.
const ProductionProcess* FirstOf(const std::vector<const ProductionProcess*>& processes) {
    // Compares by time left: of 30, 12 and 45 seconds the process with 12 is returned. On a tie
    // the earlier one in the list wins.
    const auto first = std::ranges::min_element(processes, {}, &ProductionProcess::TimeLeft);
    return first == processes.end() ? nullptr : *first;
}
}    // namespace

// The mining rate is not set here and stays 0 until the caller fills it in. The set of available
// items may be null and is handed on to the recipe factory as it is.
std::shared_ptr<Data> Data::Factory::Create(const ItemDefinition& item,
                                            const RecipeRenderData::Factory::ItemTypes* available) const {
    auto data = std::make_shared<StorageItemRenderData>();
    data->itemType = item.type;
    data->itemTier = item.tier;
    data->producer = item.itemProducer;
    data->imageKey = item.iconKey;
    data->labelString = item.nameKey;
    // Captures the inventory pointer and the type by value, so the function depends neither on the
    // definition nor on this factory.
    data->quantityFunc = [inventory = m_inventoryDC.get(), type = item.type] {
        return inventory->GetItemQuantity(type);
    };
    data->sellPrice = m_itemInfo->GetItemValue(item.type);
    data->autoSell = m_inventoryDC->IsAutoEnabled(item.type);
    data->beingMinedNow = m_mineDC->IsItemBeingMinedNow(item.type);
    data->isMaterialNow = m_productionDC->IsUsedInProduction(item.type);
    const std::optional<float> now = m_marketDC->TryGetMarketBonus(item.type);
    const std::optional<float> next = m_marketDC->TryGetNextMarketBonus(item.type);
    // The flag tells an item without a bonus from one whose factor happens to be 1, as value_or
    // gives 1 in both cases.
    data->hasMarketBonus = now.has_value();
    data->marketBonus = now.value_or(1);
    data->hasNextMarketBonus = next.has_value();
    data->nextMarketBonus = next.value_or(1);

    // The null recipe is what marks ore from here on: IsUnlocked then returns true and Producible
    // false.
    if (item.itemProducer == ItemProducerType::Mine) return data;
    const ItemProducer* producer = m_productionDC->GetProducer(item.itemProducer);
    if (!producer) return data;
    data->recipe =
        m_recipeRenderDataFactory->Create(item.type, producer->IsItemRecipeUnlocked(item.type), available);
    if (data->recipe->unlocked) AddProduction(*data, *producer);
    return data;
}

void Data::Factory::AddProduction(StorageItemRenderData& data, const ItemProducer& producer) const {
    const ItemType type = data.itemType;
    // Looks the processes up at each call instead of keeping their pointers, which could go stale.
    // The functions below each hold a copy of this lambda.
    const auto processes = [productionDC = m_productionDC.get(), producerType = producer.Type(), type] {
        return productionDC->GetProducer(producerType)->GetItemProductionProcess(type);
    };
    data.productionSlotCount = static_cast<int>(processes().size());
    // Without slots the three functions stay empty, so a reader must check productionSlotCount
    // before calling them.
    if (data.productionSlotCount == 0) return;
    data.anyProcessInProgressFunc = [processes] {
        return std::ranges::any_of(processes(), &ProductionProcess::ProductionInProgress);
    };
    data.productionTimeLeftFunc = [processes, format = m_numberFormatUtil.get()] {
        const ProductionProcess* first = FirstOf(processes());
        return first && first->ProductionInProgress() ? format->GetTimeTruncate(first->TimeLeft()) : "";
    };
    // The list is read anew and may be empty by now although it had slots before; the result is
    // then 0.
    data.productionElapsedTimePercentageFunc = [processes] {
        const ProductionProcess* first = FirstOf(processes());
        return first ? first->ElapsedTimePercentage() : 0;
    };
}
