/*
 * Gathers what the storage panel shows: all available items, the lists for the present and next
 * market, and the state of buildings and features. Create without arguments builds the whole,
 * Create with a type renews a single item, and CreateManager finds the manager for an item's sale
 * price. Both ways of making an item add the mining rate, which the item factory leaves at 0.
 */
#include "screens/economy/storage/StorageRenderData.h"

#include "core/NumberFormatUtil.h"
#include "data/ItemDefinition.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "liveops/FeatureLockController.h"
#include "progression/trees/MapModifierController.h"

#include <algorithm>
#include <iterator>

StorageRenderData StorageRenderData::Factory::Create() const {
    StorageRenderData data;
    data.itemsData = CreateItems();
    // Only the shared pointers are copied, so an item in a market list is the same object as in
    // itemsData.
    std::ranges::copy_if(data.itemsData, std::back_inserter(data.marketItemsData),
                         [](const auto& item) { return item->hasMarketBonus; });
    std::ranges::copy_if(data.itemsData, std::back_inserter(data.nextMarketItemsData),
                         [](const auto& item) { return item->hasNextMarketBonus; });
    data.marketChances = m_marketDC->GetBonusTable();
    data.refineryUnlocked = m_mapModifierController->IsBuildingConstructed(MapObjectType::Refinery);
    data.crafterUnlocked = m_mapModifierController->IsBuildingConstructed(MapObjectType::Constructor);
    data.marketUnlocked = m_featureLockController->IsFeatureUnlocked(LockableFeature::Market);
    // Formats the time at each call, so the countdown runs on without new render data.
    data.marketTimerResetTime = [market = m_marketDC.get(), format = m_numberFormatUtil.get()] {
        return format->Format(market->TimeToReset());
    };
    // Looks at the whole item table, not just at the items available: a single crafted item in it
    // keeps the toggles.
    data.hideToggles = std::ranges::all_of(m_tables->Items(), [](const ItemDefinition& item) {
        return item.itemProducer == ItemProducerType::Mine;
    });
    data.isMarketInsightEnabled = m_mapModifierController->IsFeatureUnlocked(MapFeature::MarketInsight);
    data.isMarketAcceleratorEnabled =
        m_mapModifierController->IsFeatureUnlocked(MapFeature::MarketAccelerator);
    data.isMarketAcceleratorAvailable = m_marketDC->IsForceRefreshAvailable();
    return data;
}

StorageRenderData::Items StorageRenderData::Factory::CreateItems() const {
    // The available set and the rates are fetched once for the whole loop instead of for each
    // item.
    const RecipeRenderData::Factory::ItemTypes available = m_recipeRenderDataFactory->GetAvailableItems();
    const ItemCollection rates = m_mineDC->GetItemAcquisitionRatesPerSecond();
    Items items;
    for (const ItemDefinition& item : m_tables->Items()) {
        // Items that are not available are left out altogether; the rest keep the order of the
        // table.
        if (!available.contains(item.type)) continue;
        items.push_back(m_itemRenderDataFactory->Create(item, &available));
        items.back()->miningRate = rates.GetItemQuantity(item.type);
    }
    return items;
}

std::shared_ptr<Manager20RenderData> StorageRenderData::Factory::CreateManager(
    const StorageItemRenderData& item) const {
    // Mined items use the stat for ore, those of the refinery the one for bars, and whatever else
    // makes an item falls to the last.
    const ManagerStat stat = item.producer == ItemProducerType::Mine       ? ManagerStat::OreSellPrice
                             : item.producer == ItemProducerType::Refinery ? ManagerStat::BarSellPrice
                                                                           : ManagerStat::ItemSellPrice;
    return m_manager20RenderDataFactory->CreateThumbFor(stat, *m_tables->Item(item.itemType));
}

// Does not ask whether the item is available and passes no set on. The type must be in the table,
// as the result of the lookup is dereferenced at once.
std::shared_ptr<StorageItemRenderData> StorageRenderData::Factory::Create(ItemType type) const {
    auto item = m_itemRenderDataFactory->Create(*m_tables->Item(type), nullptr);
    item->miningRate = m_mineDC->GetItemAcquisitionRatesPerSecond().GetItemQuantity(type);
    return item;
}
