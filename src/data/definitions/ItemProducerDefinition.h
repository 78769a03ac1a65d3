#pragma once

#include "core/BigAmount.h"
#include "core/ItemType.h"
#include "data/UpgradeableDefinition.h"

class DataRow;

// How many slots the smelter or the crafter can have, and what each further one costs in Coins.
struct ItemProducerDefinition {
    ItemProducerType type = ItemProducerType::Undefined;
    UpgradeableDefinition<int, BigAmount> slotCountUpgrades;

    struct Factory {
        static ItemProducerDefinition Create(const DataRow& row);
    };
};
