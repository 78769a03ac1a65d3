#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"
#include "core/ItemType.h"
#include "core/StatTarget.h"

#include <optional>

class DataRow;

// How one item is smelted or crafted in one campaign.
struct ItemRecipe : StatTargetOf<ItemRecipe> {
    CampaignType campaignType = CampaignType::Undefined;
    ItemType itemType = ItemType::Undefined;
    ItemTier itemTier = ItemTier::Undefined;
    ItemProducerType producerType = ItemProducerType::Undefined;    // Refinery or Constructor
    BigAmount unlockCost;                                           // Coins
    int unlockChapter = 0;                                          // chapter index from which it is offered
    int baseProductionTime = 0;                                     // seconds for one, before bonuses
    ItemMap materials;                                              // for one

    void OverrideUnlockCost(const BigAmount& cost) { unlockCost = cost; }

    struct Factory {
        // None for ore, which is dug.
        static std::optional<ItemRecipe> Create(const DataRow& row);
    };
};
