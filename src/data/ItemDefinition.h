#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"
#include "core/ItemType.h"
#include "core/StatTarget.h"

#include <string>

class DataRow;

// What one item is in one campaign.
struct ItemDefinition : StatTargetOf<ItemDefinition> {
    CampaignType campaignType = CampaignType::Undefined;
    ItemType type = ItemType::Undefined;
    ItemTier tier = ItemTier::Undefined;
    std::string iconKey;    // "tex.ore.ref21CopperBar"
    std::string nameKey;
    ItemProducerType itemProducer = ItemProducerType::Undefined;
    BigAmount sellValue;    // Coins for one, before bonuses

    struct Factory {
        static ItemDefinition Create(const DataRow& row);
    };
};
