#pragma once

#include "core/CampaignType.h"
#include "core/Currency.h"
#include "core/ItemType.h"
#include "core/StatTarget.h"
#include "data/UpgradeableDefinition.h"

#include <string>
#include <vector>

class DataRow;

// A place where one can dig: where it lies, what it holds, what it costs.
struct MineDefinition : StatTargetOf<MineDefinition> {
    struct MinableItem {
        ItemType type = ItemType::Undefined;
        float yield = 0;    // share of the mining rate

        bool operator==(const MinableItem&) const = default;
    };
    using Levels = UpgradeableDefinition<float, BigAmount>;

    CampaignType campaignType = CampaignType::Undefined;
    int setId = 0;    // mines of a set show up together
    int id = 0;       // unique in its campaign, from 1
    std::string nameKey;
    Currency unlockCost;                      // Coins
    float distance = 0;                       // one leg of the porter's way
    std::vector<MinableItem> minableItems;    // one to three, ascending by type
    Levels miningRate, shippingSpeed, loadCapacity;

    struct Factory {
        static MineDefinition Create(const DataRow& row);
    };
};
