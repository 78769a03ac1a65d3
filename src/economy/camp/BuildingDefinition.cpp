/*
 * Builds the table of camp buildings: text and image keys, stat modifiers and the campaigns where
 * a building may stand. One helper derives the keys from a short name, so a row holds little more
 * than its name, image, panel lines and modifiers. The panel values are plain texts beside the
 * modifiers and nothing here compares the two, so both have to change together.
 */
#include "economy/camp/BuildingDefinition.h"

#include "data/definitions/StatModifierHelper.h"
#include "engine/base/Contains.h"

namespace {
using Make = StatModifierHelper;
using Stat = ModifiableStat;

constexpr ItemProducerType kSmelter = ItemProducerType::Refinery, kCrafter = ItemProducerType::Constructor;

struct StatLine {
    int number;    // of its text
    const char* value;
};

BuildingDefinition Building(BuildingType type, MapObjectType mapObject, const std::string& name,
                            const char* image, std::initializer_list<StatLine> lines, StatModifiers statMods,
                            std::vector<CampaignType> allowedCampaigns = {CampaignType::Main}) {
    const std::string key = "#BUILDING_" + name;
    BuildingDefinition building;
    building.type = type;
    // Index 0 matches what BuildingsDomainController puts into an id when it is given a type
    // alone.
    building.mapObjectId = {mapObject, 0};
    // Left out, this is the main campaign alone; an empty list, as the no-ads building passes,
    // means all campaigns.
    building.allowedCampaigns = std::move(allowedCampaigns);
    building.imageKey = std::string("tex.buildings.") + image;
    building.nameKey = key + "_NAME";
    building.descriptionKey = key + "_DESC";
    building.shortDescriptionKey = key + "_DESC_SHORT";
    for (const StatLine& line : lines)
        building.statValuePairs.emplace_back(key + "_STAT" + std::to_string(line.number), line.value);
    building.statMods = std::move(statMods);
    return building;
}
}    // namespace

bool BuildingDefinition::IsAllowed(CampaignType campaign) const {
    return AllCampaigns() || Contains(allowedCampaigns, campaign);
}

std::vector<BuildingDefinition> BuildingDefinition::Factory::Create() {
    constexpr const char* kNoAdsValue = "#BUILDING_BOON_DEN_STAT_VALUE_NOADS";
    // A modifier is a factor while the panel shows the gain: 1.5 stands beside +50%, 1.75 beside
    // +75%. The first and the last row are picked by position below, so new rows belong between
    // them.
    std::vector<BuildingDefinition> buildings = {
        Building(BuildingType::NoAds, MapObjectType::NoAds, "BOON_DEN", "buildingNoAds",
                 {{1, "+20%"},
                  {2, "+20%"},
                  {3, kNoAdsValue},
                  {4, kNoAdsValue},
                  {5, kNoAdsValue},
                  {6, kNoAdsValue},
                  {8, kNoAdsValue}},
                 {}, {}),
        Building(BuildingType::Tower, MapObjectType::Tower, "TOWER", "buildingTower",
                 {{1, "+50%"}, {3, "+50%"}},
                 {Make::AllMinesConcreteStats(1.5f, Stat::MineMiningRate),
                  Make::AllMinesConcreteStats(1.5f, Stat::MineLoadCapacity)}),
        Building(BuildingType::Altar, MapObjectType::Altar, "ALTAR", "buildingAltar",
                 {{1, "+100%"}, {3, "+100%"}, {4, "+50%"}, {5, "+50%"}},
                 {Make::AllMinesConcreteStats(2, Stat::MineMiningRate),
                  Make::AllMinesConcreteStats(2, Stat::MineLoadCapacity), Make::ProducerSpeed(1.5f, kSmelter),
                  Make::ProducerSpeed(1.5f, kCrafter)}),
        Building(BuildingType::Throne, MapObjectType::Throne, "THRONE", "buildingThrone", {{1, "+100%"}},
                 {Make::PrestigePointsBonus(2)}),
        Building(BuildingType::TradeHall, MapObjectType::TradeHall, "TRADE_HALL", "buildingMerchant",
                 {{1, "+100%"}, {2, "+100%"}, {3, "+100%"}}, {Make::ItemValue(2)}),
        Building(BuildingType::Barracks, MapObjectType::Barracks, "BARRACKS", "buildingBarracks",
                 {{1, "+75%"}}, {Make::ManagerAllStatBonus(1.75f)}),
        Building(BuildingType::Cauldron, MapObjectType::Cauldron, "CAULDRON", "buildingCauldron",
                 {{1, "+100%"}, {2, "+100%"}},
                 {Make::ProducerSpeed(2, kSmelter), Make::ProducerSpeed(2, kCrafter)}),
        Building(BuildingType::MinerStatue, MapObjectType::MinerStatue, "MINERSTATUE", "buildingMinerStatue",
                 {{1, "+100%"}, {2, "+100%"}}, {Make::ValorRate(2), Make::ValorCap(2)}),
        Building(BuildingType::RedRockBooster, MapObjectType::RedRockBooster, "RED_ROCK_BOOSTER",
                 "buildingRedRockMiner", {{1, "+100%"}, {2, "+100%"}, {3, ""}},
                 {Make::ValorRate(2), Make::ItemValue(2)},
                 {CampaignType::Desert, CampaignType::Rocks, CampaignType::Cliffs}),
    };
    // Taken once the list is complete, since growing a vector can move its elements and leave such
    // references dangling.
    BuildingDefinition &noAds = buildings.front(), &redRockBooster = buildings.back();
    noAds.shortDescriptionKey = "";
    redRockBooster.permanent = false;
    return buildings;
}
