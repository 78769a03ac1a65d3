#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"
#include "core/ItemType.h"

class DataRow;

// How much of an item a daily order may ask for.
struct DailyOrderItemData {
    CampaignType campaignType = CampaignType::Undefined;
    ItemType itemType = ItemType::Undefined;
    int totalTime = 0;     // effort of one crafted item
    int dailyCount = 0;    // quantity while it is the best that can be made
    int complexity = 0;    // effort of one bar
    BigAmount oreValue;

    struct Factory {
        static DailyOrderItemData Create(const DataRow& row);
    };
};
