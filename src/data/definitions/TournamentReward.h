#pragma once

#include "core/Currency.h"

#include <vector>

// What a final rank pays.
struct TournamentReward {
    int rareChestCount = 0;
    int commonChestCount = 0;
    CurrencyType type = CurrencyType::Undefined;
    int amount = 0;

    std::vector<int> GetLootboxIdsAsList() const {    // the chests to open, rare ones first
        std::vector<int> ids(rareChestCount, 2);
        ids.insert(ids.end(), commonChestCount, 1);
        return ids;
    }
};
