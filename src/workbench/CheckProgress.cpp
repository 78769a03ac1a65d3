// Chiefs, plans, runes and the tutorial.
#include "data/GameDataDomainController.h"
#include "data/definitions/MapModifier.h"
#include "data/definitions/StatModifierHelper.h"
#include "engine/base/Contains.h"
#include "workbench/CheckData.h"
#include "workbench/OpenGoods.h"

#include <fmt/core.h>

#include <algorithm>
#include <map>

namespace {
constexpr int kMostStars = 14;
constexpr int kManagerLevels = 6000, kRoomLevels = 300;    // what achievements ask for
// The second number is an index from 0, so it means the eleventh step.
constexpr int kTutorialSteps = 13, kEventNews = 10;

std::string NameOf(const ManagerDefinition& manager) {
    return fmt::format("{} {}", EnumName(manager.campaignType), manager.id);
}

// What the text must hold depends on the bonus: a tier, a type of item, one mine, a range of
// mines, or nothing.
bool NamesTarget(const ManagerDefinition& manager) {
    using enum ManagerStat;
    const std::string& target = manager.objectIds;
    switch (manager.stat) {
        case OreSellPrice:
        case BarSellPrice:
        case SmeltSpeed: {
            const auto tier = EnumFromNameIgnoringCase<ItemTier>(target);
            // Relies on the order of the enum: these bonuses take the tiers from Common to
            // Legendary, those for items the ones from Weapon on.
            return tier && *tier >= ItemTier::Common && *tier <= ItemTier::Legendary;
        }
        case ItemSellPrice:
        case CraftSpeed: {
            const auto tier = EnumFromNameIgnoringCase<ItemTier>(target);
            return tier && *tier >= ItemTier::Weapon;
        }
        case MineSpeed:
        case MineCargo: {
            int from = 0, to = 0, end = 0;
            // %n tells how many characters were used, so nothing may follow the range: "3-7" gives
            // 2 numbers and an end of 3, its whole length, while "3-7x" is longer than that. A
            // single number is written out again and compared, which turns down "5x" and "05".
            // "7-3" fails because it runs backwards.
            const int read = std::sscanf(target.c_str(), "%d-%d%n", &from, &to, &end);
            return read == 1 ? target == std::to_string(from)
                             : read == 2 && from <= to && static_cast<size_t>(end) == target.size();
        }
        case ItemTypeSellPrice:
            return EnumFromNameIgnoringCase<ItemType>(target).has_value();
        default:
            // Any other bonus applies without a target, so a text here would have no effect and is
            // reported.
            return target.empty();
    }
}

void CheckManagers(const std::vector<ManagerDefinition>& managers, CampaignType campaign,
                   DataReport& report) {
    const bool isMain = campaign == CampaignType::Main;
    // The key is the bonus together with its target, so two chiefs may share a bonus as long as
    // their targets are written differently.
    std::map<std::pair<ManagerStat, std::string>, int> owners;
    std::map<ManagerRarity, std::vector<const ManagerDefinition*>> byRarity;
    std::set<int> ids;
    int levels = 0;
    for (const ManagerDefinition& manager : managers) {
        const auto expect = [&](bool isTrue, std::string_view otherwise) {
            report.Expect(isTrue, "managers", NameOf(manager), otherwise);
        };
        // insert() and emplace() say in "second" whether the entry is new, so it is the later of
        // two equal chiefs that gets reported.
        expect(ids.insert(manager.id).second, "there is another chief with this id");
        expect(NamesTarget(manager), fmt::format("\"{}\" is no target for its bonus", manager.objectIds));
        expect(owners.emplace(std::pair(manager.stat, manager.objectIds), manager.id).second,
               "another chief has the same bonus");
        const auto& prices = manager.managerMultiplierValue.upgradePrices;
        // A star is an upgrade that asks for duplicates. Outside the main campaign none may do so,
        // since the limit there is 0.
        const auto stars = std::count_if(prices.begin(), prices.end(),
                                         [](const auto& price) { return price.duplicatesCount != 0; });
        expect(stars <= (isMain ? kMostStars : 0), "has more stars than there is room for");
        expect(!isMain || (manager.stat != ManagerStat::AllMinesUpgradePrice &&
                           manager.stat != ManagerStat::AllMinesUnlockPrice &&
                           manager.stat != ManagerStat::ValorRateEvent),
               "the main campaign's factors rise, so this one would do harm or nothing");
        // Points into the list of the caller, which stays unchanged while these are in use.
        byRarity[manager.managerRarity].push_back(&manager);
        levels += manager.managerMultiplierValue.maxLevel;
    }
    // The sum of levels and the order of chests are rules of the main campaign alone.
    if (!isMain) return;
    report.Expect(levels >= kManagerLevels, "managers", "Main", fmt::format("{} levels are too few", levels));
    for (auto& [rarity, list] : byRarity) {
        std::sort(list.begin(), list.end(),
                  [](const auto* a, const auto* b) { return a->generationOrder < b->generationOrder; });
        // "place" is the order expected next, "chapter" the one of the chief before, and "first"
        // counts the chiefs that are there from chapter 1.
        int chapter = 0, place = 0, first = 0;
        for (const ManagerDefinition* manager : list) {
            // "place" moves on even after a mismatch, so one gap is reported for every chief
            // behind it: with 0, 1, 3, 4 both 3 and 4 are named. The chapter may stay the same
            // from one chief to the next but not fall.
            report.Expect(manager->generationOrder == place++ && manager->unlocksAtChapter >= chapter,
                          "managers", NameOf(*manager),
                          "\"order\" counts from 0 without gaps, in the order of chapters");
            chapter = manager->unlocksAtChapter;
            first += chapter <= 1;
        }
        // Common needs 3, every other rarity in the list 2.
        report.Expect(first >= (rarity == ManagerRarity::Common ? 3 : 2), "managers", EnumName(rarity),
                      "the first chest needs 3 common and 2 rare chiefs of chapter 1");
    }
}

// Bonuses that make something cheaper are factors below 1.
bool IsDiscount(ConfigStatModType type) {
    using enum ConfigStatModType;
    // A type that lowers a price has to be listed here, or CheckSkillBonus will demand a factor
    // above 1 for it.
    constexpr std::array kDiscounts = {MineUnlock,          MineUpgrade,    SmeltDiscount,
                                       CraftDiscount,       SmeltSlotValue, CraftSlotValue,
                                       ProductionSlotPrice, ManagerUpgrade, RunesUpgrade};
    return Contains(kDiscounts, type);
}
bool IsAdded(ConfigStatModType type) {
    using enum ConfigStatModType;
    // Chances and counts are added to a value instead of multiplied with it, so their offset is
    // what matters.
    return type == SmeltDoubleChance || type == CraftDoubleChance || type == ActiveMineBoostCount;
}

void CheckSkillBonus(const Skill& skill, const std::string& name, DataReport& report) {
    for (const std::shared_ptr<MapModifier>& level : skill.mapMods) {
        // Levels that do something other than change a number are passed over; CheckSkills looks
        // at some of those kinds itself.
        const auto* mod = dynamic_cast<const StatModifierMapMod*>(level.get());
        if (!mod) continue;
        // Leaves the whole skill, because without a bonus there is nothing to read below.
        if (!mod->statModifier) return report.Add("skills", name, "names no bonus");
        report.Expect(!StatModifierHelper::GetStatModDescriptionWithVariable(mod->configType).empty(),
                      "skills", name, "there are no words for such a bonus");
        const StatModifierData& data = mod->statModifier->statModData;
        // An added bonus needs an offset above 0, a discount a factor between 0 and 1, and
        // anything else a factor above 1. So 0.9 is right for MineUpgrade and wrong for a sell
        // price, and exactly 1 is wrong for both.
        const bool isHelpful = IsAdded(mod->configType)      ? data.offset > 0
                               : IsDiscount(mod->configType) ? data.multiplier > 0 && data.multiplier < 1
                                                             : data.multiplier > 1;
        report.Expect(isHelpful, "skills", name, "does harm: what makes cheaper is below 1, all else above");
    }
}

// Whether one has to be bought before the other; also of a plan to itself.
bool LeadsTo(const SkillNode& node, const SkillNode& other) {
    // Climbs from the other plan towards the root, and ends at null when it doesn't meet this one
    // on the way.
    const SkillNode* above = &other;
    while (above && above != &node) above = above->parent;
    return above != nullptr;
}

void CheckSkills(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    std::set<HexCoord> cells;
    std::set<MapObjectType> buildings;
    std::set<MapFeature> features;
    // Set 0 is there from the start, so no plan has to open it.
    std::set<int> mineSets = {0};
    for (const SkillNode* node : data.GetBuildSkills(campaign)) {
        const std::string name = EnumName(campaign) + " " + node->positionId.ToString();
        const auto expect = [&](bool isTrue, std::string_view otherwise) {
            report.Expect(isTrue, "skills", name, otherwise);
        };
        expect(cells.insert(node->positionId).second, "there is another plan in this cell");
        // -1 stands for a plan without a parent; any other direction must have led to one.
        expect(node->parentDirection == -1 || node->parent, "there is no plan where its parent should be");
        const Skill* skill = node->AsSkill();
        // Cells that only join others have no cost and no effect, so the checks below don't apply
        // to them.
        if (!skill) {
            expect(node->parent != nullptr, "a cell that only joins needs a parent");
            continue;
        }
        expect(skill->MapMod() != nullptr, "does nothing");
        expect(!skill->materials.Empty(), "costs nothing");
        CheckSkillBonus(*skill, name, report);

        // What it costs comes from mines that can be opened without it.
        std::set<int> before = {0};
        // Collects the mine sets that other plans can open by the same area or earlier. Plans that
        // come after this one are left out, and so is the plan itself, since LeadsTo is true for
        // it: otherwise a plan that opens set 2 could be paid for with ore from set 2.
        for (const SkillNode* other : data.GetBuildSkills(campaign))
            if (other->unlockedByArea <= node->unlockedByArea && !LeadsTo(*node, *other) && other->AsSkill())
                if (const auto* fog = dynamic_cast<const FogOfWarMapMod*>(other->AsSkill()->MapMod()))
                    before.insert(fog->level);
        // A plan that names no area, or one below 1, is judged by what area 1 offers.
        const OpenGoods goods(data, campaign, std::max(node->unlockedByArea, 1), before);
        for (const auto& [material, quantity] : skill->materials)
            expect(goods.Has(material) && quantity > 0, EnumName(material) + " can't be had before it");

        // What the plans build and open is only gathered here; whether anything is lacking can be
        // told once all of them have been seen.
        if (const auto* mod = dynamic_cast<const BuildMapObjectMapMod*>(skill->MapMod()))
            buildings.insert(mod->mapObjectId.type);
        if (const auto* mod = dynamic_cast<const UnlockFeatureMapMod*>(skill->MapMod()))
            features.insert(mod->feature);
        if (const auto* mod = dynamic_cast<const FogOfWarMapMod*>(skill->MapMod()))
            mineSets.insert(mod->level);
    }

    std::set<MapObjectType> neededBuildings = {MapObjectType::Storage};
    std::set<MapFeature> neededFeatures = {MapFeature::Shrine, MapFeature::Autosell};
    // A campaign without recipes has nothing to smelt or craft, so it can do without these two.
    if (!data.GetRecipes(campaign).empty())
        neededBuildings.insert({MapObjectType::Refinery, MapObjectType::Constructor});
    if (campaign == CampaignType::Main) {
        neededBuildings.insert(MapObjectType::Beacon);
        neededFeatures.insert(
            {MapFeature::Boosters, MapFeature::MarketInsight, MapFeature::MarketAccelerator});
    }
    for (const MapObjectType type : neededBuildings)
        report.Expect(buildings.contains(type), "skills", EnumName(campaign),
                      "no plan builds " + EnumName(type));
    for (const MapFeature feature : neededFeatures)
        report.Expect(features.contains(feature), "skills", EnumName(campaign),
                      "no plan opens " + EnumName(feature));
    // Every mine needs a plan that lifts the fog from its set, apart from those in set 0.
    for (const MineDefinition& mine : data.GetMineDefinitions(campaign))
        report.Expect(mineSets.contains(mine.setId), "skills", EnumName(campaign),
                      fmt::format("no plan opens mine set {}", mine.setId));
}

void CheckRooms(const GameDataDomainController& data, DataReport& report) {
    // A rune whose values are factors on a price belongs in this list, or its values will be
    // expected to lie above 1.
    const std::set<RoomType> discounts = {RoomType::Astronomy, RoomType::Laboratory, RoomType::Underforge,
                                          RoomType::Dorm};
    std::vector<BigAmount> costs;
    int levels = 0;
    for (const RoomDefinition& room : data.GetRoomDefinitions()) {
        const std::vector<float>& values = room.bonusValuesDefinition.values;
        const auto expect = [&](bool isTrue, std::string_view otherwise) {
            report.Expect(isTrue, "rooms", EnumName(room.type), otherwise);
        };
        expect(room.type != RoomType::Marketing && room.type != RoomType::PlanetRelations,
               "would do nothing for its price");
        const auto [least, most] = std::minmax_element(values.begin(), values.end());
        // The smallest and the largest value are enough to judge all levels. A discount from 0.95
        // down to 0.5 passes, one that reaches 0.45 doesn't, and for the other runes even the
        // smallest value must be above 1.
        expect(discounts.contains(room.type) ? *least >= 0.5f && *most < 1 : *least > 1,
               "what makes cheaper goes down from 1 to 0.5 at the least, all else up from 1");
        costs.push_back(room.unlockCost);
        levels += room.bonusValuesDefinition.maxLevel;
    }
    std::sort(costs.begin(), costs.end());
    // After sorting, the second price is the higher of the cheapest two, so one comparison covers
    // both. The size is asked first because it guards the index.
    report.Expect(costs.size() > 1 && costs[1] <= 10, "rooms", "the cheapest two",
                  "must cost 10 at the most: one sold camp brings no more");
    report.Expect(levels >= kRoomLevels, "rooms", "all", fmt::format("{} levels are too few", levels));
}

// A step whose object doesn't exist could never be completed. Types that aren't listed pass,
// whatever their text says.
bool StepNamesObject(const GameDataDomainController& data, const TutorialStepDefinition& step) {
    using enum TutorialStepType;
    const std::string& id = step.objectId;
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(CampaignType::Main);
    const std::vector<SkillNode*> skills = data.GetBuildSkills(CampaignType::Main);
    switch (step.type) {
        case HAVE_CURRENCY:
            return EnumFromNameIgnoringCase<CurrencyType>(id).has_value();
        case HAVE_ITEM:
        case SELL_ITEM:
        case CRAFT_ITEM:
        case START_PRODUCTION:
            return EnumFromNameIgnoringCase<ItemType>(id).has_value();
        case BUILD_MINE:
        case UPGRADE_MINE:
        case UPGRADE_MINE_MINING:
        case UPGRADE_MINE_CAPACITY:
        case UPGRADE_MINE_SPEED:
            // Compared as text, so the id must be written just as the number prints: "4" finds
            // mine 4 and "04" finds none.
            return std::any_of(mines.begin(), mines.end(),
                               [&](const MineDefinition& mine) { return std::to_string(mine.id) == id; });
        case UNLOCK_SKILL:
            return std::any_of(skills.begin(), skills.end(), [&](const SkillNode* node) {
                // A cell that only joins others is no plan to buy, so it can't be waited for
                // either.
                return node->AsSkill() && node->positionId.ToString() == id;
            });
        case COMPLETE_ORDER:
            return EnumFromNameIgnoringCase<OrderType>(id).has_value();
        default:
            return true;
    }
}

void CheckTutorial(const GameDataDomainController& data, DataReport& report) {
    using enum TutorialStepType;
    const std::vector<TutorialStepDefinition> steps = data.GetTutorialStepDefinitions(CampaignType::Main);
    report.Expect(steps.size() == kTutorialSteps, "tutorial", "all",
                  fmt::format("needs {} steps", kTutorialSteps));
    std::set<std::string> ids;
    int chapters = 0;
    for (size_t i = 0; i < steps.size(); ++i) {
        const TutorialStepDefinition& step = steps[i];
        const auto expect = [&](bool isTrue, std::string_view otherwise) {
            // Rows are counted from 1 in the message, one more than the index.
            report.Expect(isTrue, "tutorial", fmt::format("row {} ({})", i + 1, step.taskId), otherwise);
        };
        expect(ids.insert(step.taskId).second, "another step has this name");
        expect(StepNamesObject(data, step), fmt::format("there is no \"{}\" to wait for", step.objectId));
        expect(step.type != HAVE_CAMP_VALUE, "is measured only once, so it can stay open for good");
        // The count rises only for steps of this type, because the right side isn't reached for
        // others. The first one makes it 1 and passes, the second makes it 2 and is reported.
        expect(step.type != UNLOCK_CHAPTER || ++chapters == 1,
               "the next chapter can be waited for only once");
    }
    // Guards the index: a list that is too short has been reported above and must not be read
    // beyond its end.
    if (steps.size() > kEventNews) {
        const TutorialStepType type = steps[kEventNews].type;
        report.Expect(type == DIALOG || type == CRAFT_ITEM || type == SELL_ITEM || type == START_PRODUCTION,
                      "tutorial", steps[kEventNews].taskId,
                      "events are announced here, so it must always wait for the player");
    }
}
}    // namespace

// Chiefs and plans are checked for each campaign by itself, runes and the tutorial once.
void CheckProgress(const GameDataDomainController& data, DataReport& report) {
    for (const CampaignType campaign : kCampaigns) {
        CheckManagers(data.GetManagerDefinitions(campaign), campaign, report);
        CheckSkills(data, campaign, report);
    }
    CheckRooms(data, report);
    CheckTutorial(data, report);
}
