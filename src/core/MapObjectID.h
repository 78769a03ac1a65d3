#pragma once

#include "engine/base/Enum.h"

#include <compare>
#include <string>

// What stands on the map of a camp.
ENUM(MapObjectType, Ground, Storage, Refinery, Constructor, Mine, Beacon, OreOrb, Bonfire, NoAds, Altar,
     Throne, Cauldron, Barracks, Tower, TradeHall, ChapterObject, RedRockBooster, MinerStatue)

// Names one thing on the map: its kind, and which of that kind.
struct MapObjectID {
    MapObjectType type = MapObjectType::Ground;
    int id = 0;    // the mine's id, the hall's tier; 0 where there is only one

    auto operator<=>(const MapObjectID&) const = default;
};
