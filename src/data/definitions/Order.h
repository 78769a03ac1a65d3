#pragma once

#include "core/Currency.h"
#include "core/ItemType.h"

#include <optional>

ENUM(OrderType, Area, Daily)

// Somebody wants a quantity of one item.
struct Order {
    int id = 0;    // its place in its list
    int tier = 0;
    ItemType itemType = ItemType::Undefined;
    float quantity = 0;
    std::optional<Currency> reward;    // Coins are recomputed from what the goods are worth
    float rewardCoeff = 0;             // times that worth
};
