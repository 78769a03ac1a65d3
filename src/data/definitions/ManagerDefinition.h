#pragma once

#include "core/BigAmount.h"
#include "core/CampaignType.h"
#include "core/ManagerKinds.h"
#include "data/UpgradeableDefinition.h"

#include <string>

class DataRow;

// A chief: what a card of this kind is and does at each level.
struct ManagerDefinition {
    struct ManagerPromotePrice {
        int duplicatesCount = 0;    // spare cards; other than 0 it is a star level
        BigAmount price;            // ValorToken
    };
    using Levels = UpgradeableDefinition<float, ManagerPromotePrice>;

    int id = 0;    // unique in its campaign
    CampaignType campaignType = CampaignType::Undefined;
    ManagerType managerType = ManagerType::Undefined;
    ManagerRarity managerRarity = ManagerRarity::Undefined;
    int unlocksAtChapter = 0;    // chests may hold it from this chapter index on
    int unlocksAtMine = 0;
    std::string nameKey, nicknameKey, description1Key, description2Key;
    std::string iconKey;    // "tex.avatar.orc07"
    ManagerStat stat = ManagerStat::Undefined;
    std::string objectIds;            // what the stat is of: a tier, an item, a mine or mines "3-7"
    int generationOrder = 0;          // when chests first hold it, within its rarity
    Levels managerMultiplierValue;    // factor at each level

    struct Factory {
        static ManagerDefinition Create(const DataRow& row);
    };
};
