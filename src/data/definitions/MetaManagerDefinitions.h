#pragma once

#include "engine/base/Enum.h"

#include <array>
#include <string>
#include <vector>

ENUM(ManagerStatType, MineRate, ShippingSpeed, LoadCapacity, RefinerySpeed, ConstructorSpeed)

// What chiefs of the old kind are made from. Old saves hold them as seeds that point into these lists, so
// neither their order nor their length may change.
struct MetaManagerDefinitions {
    struct ManagerStatModConfig {
        std::array<float, 6> values;    // factor at levels 0 to 5
        std::string statNameKey, statValueKey;
        ManagerStatType statType;
    };

    std::vector<std::string> maleNames, femaleNames, epithets;
    std::vector<std::string> maleIcons, femaleIcons;
    std::vector<int> upgradePrice;    // managers of the same level that each merge takes
    std::vector<ManagerStatModConfig> primaryStats, secondaryStats;

    struct Factory {
        static MetaManagerDefinitions Create();
    };
};
