/*
 * Builds area descriptions for campaign chapters and for events. The numbered Create and
 * CreateEvent both pass through the Create that takes texts, which fills the fields they share,
 * and then add only the labels that differ. A chapter keeps tierNumber and tierName empty, while
 * an event keeps areaNumber empty.
 */
#include "data/definitions/AreaDefinition.h"

#include <fmt/core.h>

AreaDefinition AreaDefinition::Factory::Create(int id, std::string areaResourceName,
                                               int64_t bonusPrestigePoints, StatMods statMods) {
    // Id 3 gives "#CHAPTER_3_TITLE" and "#CHAPTER_3_DESC". Five arguments select the overload that
    // takes texts, so this doesn't call itself.
    AreaDefinition area = Create(fmt::format("#CHAPTER_{}_TITLE", id), fmt::format("#CHAPTER_{}_DESC", id),
                                 std::move(areaResourceName), bonusPrestigePoints, std::move(statMods));
    area.areaNumber = "#CHAPTER_INDEX";
    area.tierProgressName = "#ORDERS_CHAPTER_PROGRESS";
    return area;
}

AreaDefinition AreaDefinition::Factory::Create(std::string name, std::string description,
                                               std::string areaResourceName, int64_t bonusPrestigePoints,
                                               StatMods statMods) {
    AreaDefinition area;
    area.areaName = std::move(name);
    area.description = std::move(description);
    area.areaResourceName = std::move(areaResourceName);
    area.bonusPrestigePoints = bonusPrestigePoints;
    area.statMods = std::move(statMods);
    return area;
}

AreaDefinition AreaDefinition::Factory::CreateEvent(std::string name, std::string description,
                                                    std::string areaResourceName, int64_t bonusPrestigePoints,
                                                    StatMods statMods) {
    AreaDefinition area = Create(std::move(name), std::move(description), std::move(areaResourceName),
                                 bonusPrestigePoints, std::move(statMods));
    // {0} stays in the text as a placeholder, since nothing is formatted here.
    area.tierNumber = "Tier {0}";
    area.tierName = "Bridge";
    area.tierProgressName = "Construction Progress";
    return area;
}
