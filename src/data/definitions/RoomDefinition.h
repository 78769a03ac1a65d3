#pragma once

#include "core/BigAmount.h"
#include "data/UpgradeableDefinition.h"
#include "engine/base/Enum.h"

#include <string>

class DataRow;

// Players know rooms as runes.
ENUM(RoomType, Engineering, Forge, Aeronautical, Astronomy, Packaging, Workshop, Laboratory, Robotics, Lounge,
     BackupGenerator, Terrarium, Underforge, Dorm, Sales, Classroom, Marketing, PlanetRelations)

// A lasting bonus that Prestige buys and raises.
struct RoomDefinition {
    RoomType type = RoomType::Engineering;
    std::string nameKey, iconKey, descriptionKey, statNameKey;
    BigAmount unlockCost;                                             // Prestige
    UpgradeableDefinition<float, BigAmount> bonusValuesDefinition;    // factors; prices in Prestige

    struct Factory {
        static RoomDefinition Create(const DataRow& row);
    };
};
