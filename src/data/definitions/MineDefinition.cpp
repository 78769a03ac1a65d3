/*
 * Turns a table row into a mine with its ores, unlock price and three upgrade tracks. The first
 * ore is required, the other two are optional. The list lengths of each track go to the row's
 * level check, a distance that isn't above 0 is reported too, and the mine is returned all the
 * same.
 */
#include "data/definitions/MineDefinition.h"

#include "core/DataRow.h"

#include <algorithm>

MineDefinition MineDefinition::Factory::Create(const DataRow& row) {
    MineDefinition mine;
    mine.campaignType = row.Name<CampaignType>("campaign");
    mine.setId = row.RequiredInt("setId");
    mine.id = row.RequiredInt("id");
    mine.nameKey = "Mine " + std::to_string(mine.id);
    mine.unlockCost = {CurrencyType::Coins, row.Amount("unlockCost")};
    mine.distance = row.RequiredFloat("distance");

    // Yields are percentages in the table: 40 becomes 0.4.
    mine.minableItems.push_back({row.Name<ItemType>("ore1"), row.RequiredFloat("yield1") / 100});
    for (const auto& [ore, yield] : {std::pair{"ore2", "yield2"}, {"ore3", "yield3"}})
        if (row.Has(ore))
            mine.minableItems.push_back({row.Name<ItemType>(ore), row.RequiredFloat(yield) / 100});
    // minableItems must ascend by type whatever the order of the columns; equal types keep their
    // column order.
    std::stable_sort(mine.minableItems.begin(), mine.minableItems.end(),
                     [](const MinableItem& a, const MinableItem& b) { return a.type < b.type; });

    mine.miningRate = Levels(row.Floats("miningRate"), row.Amounts("miningRateUpgradeCost"));
    mine.shippingSpeed = Levels(row.Floats("shippingSpeed"), row.Amounts("shippingSpeedUpgradeCost"));
    mine.loadCapacity = Levels(row.Floats("loadCapacity"), row.Amounts("loadCapacityUpgradeCost"));
    for (const Levels* levels : {&mine.miningRate, &mine.shippingSpeed, &mine.loadCapacity})
        row.ExpectLevels(levels->values.size(), levels->upgradePrices.size());
    // A porter whose way takes no time would never stop walking.
    if (!(mine.distance > 0)) row.Fail("\"distance\" must be above 0");
    return mine;
}
