#pragma once

#include "core/Currency.h"
#include "engine/base/OrderedMap.h"

#include <string>
#include <vector>

// A kind of chest: how many cards of how many different chiefs it holds.
struct Lootbox {
    struct Cards {
        int uniqueCount = 0, totalCount = 0;
        float additionalProbability = 0;    // of one more card
    };

    int id = 0;
    std::string imageName, modelName, nameKey;
    Currency price;
    Cards common, rare;
    int valorPerMin = 0;              // minutes of the valor generator
    bool availableForFree = false;    // for free or for an ad, now and then
    bool hidden = false;              // not in the shop
};

// What was in a chest.
struct LootboxUnboxedContent {
    int lootboxId = 0;
    OrderedMap<int, int> managers;    // cards by chief, common ones first
    BigAmount valorTokens;
};

// A chest of the old kind, with one manager.
struct LootboxBasic {
    int id = 0;
    Currency price;
    std::vector<float> levelWeights;    // of finding one of level 0, 1, ...
};
