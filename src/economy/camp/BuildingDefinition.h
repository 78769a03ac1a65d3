#pragma once

#include "core/CampaignType.h"
#include "core/MapObjectID.h"
#include "core/StatModifier.h"
#include "engine/base/Enum.h"

#include <string>
#include <utility>
#include <vector>

ENUM(BuildingType, Undefined, NoAds, Tower, Altar, Throne, TradeHall, Barracks, Cauldron, MinerStatue,
     RedRockBooster)

// Something that stands in the camp for good once it is bought, with its bonuses.
struct BuildingDefinition {
    BuildingType type = BuildingType::Undefined;
    MapObjectID mapObjectId;
    std::vector<CampaignType> allowedCampaigns;    // where it can stand; none: everywhere
    std::string imageKey, nameKey, descriptionKey, shortDescriptionKey;
    // Lines of its info panel: label and value.
    std::vector<std::pair<std::string, std::string>> statValuePairs;
    StatModifiers statMods;
    bool permanent = true;    // as its panel says

    bool AllCampaigns() const { return allowedCampaigns.empty(); }
    bool IsAllowed(CampaignType campaign) const;

    struct Factory {
        static std::vector<BuildingDefinition> Create();
    };
};
