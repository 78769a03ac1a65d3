/*
 * Turns a mine's stat into the data of its upgrade card, with the level, price and tier read from
 * the mine as they are now.
 */
#include "screens/economy/mines/MineRenderData.h"

#include "data/InventoryDomainController.h"
#include "economy/mines/Mine.h"

using Data = MineUpgradeableVectorRenderData;

Data Data::Factory::Create(const Mine& mine, MineStat stat) const {
    Data data;
    data.nameKey = stat == MineStat::MiningRate     ? "#MINE_MINING_RATE"
                   : stat == MineStat::LoadCapacity ? "#MINE_CARGO"
                                                    : "#MINE_MOVE_SPEED";
    data.level = mine.GetLevel(stat);
    data.value = mine.GetStat(stat);
    // What the level adds, not its total: going from 10 to 12 gives 2.
    data.valueDelta = BigAmount(mine.GetNextLevelStat(stat)) - data.value;
    data.upgradePrice = mine.GetUpgradeCost(stat);
    // The price is fixed here, but the coins are looked up at each call.
    data.upgradeAvailable = [inventory = m_inventoryDC.get(), price = data.upgradePrice] {
        return inventory->Has(CurrencyType::Coins, price);
    };
    data.maxReached = mine.IsMaxLevel(stat);
    data.showTier = mine.UpgradeTiersAvailable(stat);
    data.tierProgress = mine.CurrentUpgradeTierProgress(stat);
    if (data.showTier && !data.maxReached) data.valueNextTierDelta = mine.GetNextTierValueMultiplier(stat);
    return data;
}

// Level, price and tiers remain those of the load capacity; name, value and gain become the
// shipping rate's.
Data Data::Factory::CreateCargoRateRenderData(const Mine& mine) const {
    Data data = Create(mine, MineStat::LoadCapacity);
    data.nameKey = "#MINE_SHIPPING_RATE";
    data.value = mine.GetShippingRate();
    data.valueDelta = mine.GetNextShippingRate() - data.value;
    return data;
}
