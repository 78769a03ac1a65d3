/*
 * Gathers from a mine what its panel shows: one record for a stat with its next level and price,
 * and one for each ore. The numbers are copies from the moment of the call, whereas
 * upgradeAvailable asks the inventory each time it is called.
 */
#include "screens/economy/mine/MineRenderData.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/CampaignDomainController.h"
#include "economy/Mine.h"

using Data = MineUpgradeableVectorRenderData;

Data::Factory::Factory(Services& services)
    : m_campaignDC(services), m_gameDataDC(services), m_inventoryDC(services) {}

Data Data::Factory::Create(const Mine& mine, MineStat stat) const {
    Data data;
    data.nameKey = stat == MineStat::MiningRate     ? "#MINE_MINING_RATE"
                   : stat == MineStat::LoadCapacity ? "#MINE_CARGO"
                                                    : "#MINE_MOVE_SPEED";
    data.level = mine.GetLevel(stat);
    data.value = mine.GetStat(stat);
    // The gain of one level: 10 now and 12 at the next level give 2.
    data.valueDelta = BigAmount(mine.GetNextLevelStat(stat)) - data.value;
    data.upgradePrice = mine.GetUpgradeCost(stat);
    // Holds the price by value, so it outlives the local data, but the inventory by plain pointer,
    // so the inventory must live longer than the record.
    data.upgradeAvailable = [inventory = m_inventoryDC.get(), price = data.upgradePrice] {
        return inventory->Has(CurrencyType::Coins, price);
    };
    data.maxReached = mine.IsMaxLevel(stat);
    data.showTier = mine.UpgradeTiersAvailable(stat);
    data.tierProgress = mine.CurrentUpgradeTierProgress(stat);
    // Without tiers, or at the top level, the field keeps its default.
    if (data.showTier && !data.maxReached) data.valueNextTierDelta = mine.GetNextTierValueMultiplier(stat);
    return data;
}

std::vector<MinableItemRenderData> Data::Factory::CreateItems(const Mine& mine) const {
    std::vector<MinableItemRenderData> items;
    for (const Mine::MinableItem& ore : mine.MinableItems()) {
        const ItemDefinition* item =
            m_gameDataDC->GetItemDefinition(m_campaignDC->CurrentCampaignType(), ore.type);
        // A mine that digs 10 a second with a yield of 0.3 brings 3 of this ore a second.
        items.push_back({.nameKey = item->nameKey,
                         .iconKey = item->iconKey,
                         .quantity = m_inventoryDC->GetItemQuantity(ore.type),
                         .yield = ore.yield,
                         .miningRate = mine.GetMiningRate() * ore.yield});
    }
    return items;
}
