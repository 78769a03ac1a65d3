#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

class StatModifier;

// A chapter of a campaign, or the one area of an event.
struct AreaDefinition {
    std::string areaNumber;    // text keys; an event's are plain texts
    std::string areaName;
    std::string tierNumber;    // events only
    std::string tierName;      // events only
    std::string tierProgressName;
    std::string description;
    std::string areaResourceName;                           // the scene of its map: "env.area3"
    int64_t bonusPrestigePoints = 0;                        // at a camp sale once every order is delivered
    std::vector<std::shared_ptr<StatModifier>> statMods;    // registered while it is the current chapter

    struct Factory;
};

struct AreaDefinition::Factory {
    using StatMods = std::vector<std::shared_ptr<StatModifier>>;

    static AreaDefinition Create(int id, std::string areaResourceName, int64_t bonusPrestigePoints,
                                 StatMods statMods);
    static AreaDefinition Create(std::string name, std::string description, std::string areaResourceName,
                                 int64_t bonusPrestigePoints, StatMods statMods);
    static AreaDefinition CreateEvent(std::string name, std::string description, std::string areaResourceName,
                                      int64_t bonusPrestigePoints, StatMods statMods);
};
