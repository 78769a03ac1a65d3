#pragma once

#include "data/definitions/ConfigStatModType.h"
#include "engine/base/Enum.h"

#include <string>
#include <vector>

ENUM(RelicRarity, Common, Rare, Epic, Legendary, Mythic, Divine)

// A keepsake, and the bonus that it brings for good. Its id begins with 1 if it is common, 2 rare, 3 epic.
struct RelicDefinition {
    RelicDefinition(int relicId, ConfigStatModType type, float factor, bool isHidden = false);

    int id;
    RelicRarity rarity;
    std::string iconKey, name;    // "tex.achievements.bdg_10000", "#BADGE_10000"
    std::string description;      // empty: screens show how it is earned
    float multiplier;
    bool hidden;    // not on the shelf until it is there
    ConfigStatModType modType;

    struct Factory {
        static std::vector<RelicDefinition> Create();    // in the order in which screens show them
    };
};
