#pragma once

#include "engine/base/Log.h"

#include <vector>

// What a thing is worth at each level, and what each step to the next one costs. Shared by all that use it.
template <class ObjectType, class PriceType>
struct UpgradeableDefinition {
    int maxLevel = -1;                       // levels run from 0 to here
    std::vector<ObjectType> values;          // one a level
    std::vector<PriceType> upgradePrices;    // of going from level i to i + 1: one fewer than values

    UpgradeableDefinition() = default;
    UpgradeableDefinition(std::vector<ObjectType> levelValues, std::vector<PriceType> prices)
        : maxLevel(static_cast<int>(levelValues.size()) - 1),
          values(std::move(levelValues)),
          upgradePrices(std::move(prices)) {
        if (upgradePrices.size() + 1 != values.size())
            LogError(this, "Upgradeable data is not valid, values length is {}, upgrade prices length is {}",
                     values.size(), upgradePrices.size());
    }

    std::string_view ClassName() const { return "UpgradeableDefinition"; }
};
