// Whether everything that is sold changes a number that players can read.
#include "data/GameDataDomainController.h"
#include "data/definitions/MapModifier.h"
#include "economy/production/MaterialNeed.h"
#include "engine/base/FindBy.h"
#include "workbench/CheckData.h"

#include <fmt/core.h>

#include <algorithm>
#include <cmath>

namespace {
using Producer = ItemProducerType;
// A factor of 1 leaves every number as it is.
constexpr float kWithoutRune = 1;
constexpr float kReadable = 0.005f;    // rates and prices are shown with three digits

// The materials of all recipes, as players read them.
std::vector<float> Materials(const GameDataDomainController& data, Producer producer, float discount) {
    // Recipes and materials are always walked in the same order, so two lists for one producer can
    // be compared as a whole: they are equal only if no single amount differs.
    std::vector<float> amounts;
    for (const ItemRecipe* recipe : data.GetRecipes(CampaignType::Main, producer))
        for (const auto& [type, amount] : recipe->materials)
            amounts.push_back(MaterialNeed(amount, discount));
    return amounts;
}

// The factors of its levels, and before them that of a player who doesn't have it.
std::vector<float> Factors(const RoomDefinition* rune) {
    // Puts level n at index n, with the player who has no rune at 0. Without a definition only
    // that first entry is left.
    std::vector<float> factors = {kWithoutRune};
    if (rune)
        factors.insert(factors.end(), rune->bonusValuesDefinition.values.begin(),
                       rune->bonusValuesDefinition.values.end());
    return factors;
}

// Ties together the rune and the plans that make the same producer cheaper. CheckRunes looks it up
// by the rune, CheckPlans by the bonus.
struct Saver {
    RoomType rune;
    ConfigStatModType bonus;
    Producer producer;
};
constexpr Saver kSavers[] = {{RoomType::Underforge, ConfigStatModType::SmeltDiscount, Producer::Refinery},
                             {RoomType::Dorm, ConfigStatModType::CraftDiscount, Producer::Constructor}};

void CheckRunes(const GameDataDomainController& data, DataReport& report) {
    for (const RoomDefinition& rune : data.GetRoomDefinitions()) {
        // Null for runes that save no materials; those are judged by their factor alone.
        const Saver* saver = FindBy(kSavers, rune.type, &Saver::rune);
        const std::vector<float> factors = Factors(&rune);
        int idle = 0;
        // Starts at 1, so that the first level is compared with having no rune. A step from 1.100
        // to 1.104 is a rise of 0.36 percent and counts as idle, one from 1.10 to 1.11 is 0.9
        // percent and doesn't. A saver is idle too when no recipe asks for a different amount.
        for (size_t level = 1; level < factors.size(); ++level) {
            const float before = factors[level - 1], now = factors[level];
            idle +=
                std::abs(now / before - 1) < kReadable ||
                (saver && Materials(data, saver->producer, before) == Materials(data, saver->producer, now));
        }
        report.Expect(idle == 0, "rooms", EnumName(rune.type),
                      fmt::format("{} of {} levels change nothing", idle, factors.size() - 1));
    }
}

// What a plan saves must not be rounded away beside the rune that saves the same, whatever its level.
void CheckPlans(const GameDataDomainController& data, DataReport& report) {
    for (const SkillNode* node : data.GetBuildSkills(CampaignType::Main)) {
        if (!node->AsSkill()) continue;
        for (const std::shared_ptr<MapModifier>& level : node->AsSkill()->mapMods) {
            const auto* mod = dynamic_cast<const StatModifierMapMod*>(level.get());
            if (!mod || !mod->statModifier) continue;
            const Saver* saver = FindBy(kSavers, mod->configType, &Saver::bonus);
            // Only discounts on materials can vanish in rounding here, so other bonuses are left
            // alone.
            if (!saver) continue;
            const float discount = mod->statModifier->statModData.multiplier;
            const std::vector<float> factors =
                Factors(FindBy(data.GetRoomDefinitions(), saver->rune, &RoomDefinition::type));
            // Tries the plan beside every level of the rune: at a factor of 0.5 a discount of 0.9
            // compares the amounts for 0.5 with those for 0.45. Smaller factors leave smaller
            // amounts, where a saving is lost most easily.
            const auto idle = std::ranges::count_if(factors, [&](float factor) {
                return Materials(data, saver->producer, factor) ==
                       Materials(data, saver->producer, factor * discount);
            });
            report.Expect(idle == 0, "skills", "Main " + node->positionId.ToString(),
                          fmt::format("saves nothing at {} of {} levels of the {} rune", idle, factors.size(),
                                      EnumName(saver->rune)));
        }
    }
}

void CheckMineUpgrades(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    for (const MineDefinition& mine : data.GetMineDefinitions(campaign))
        for (const MineDefinition::Levels* levels :
             {&mine.miningRate, &mine.shippingSpeed, &mine.loadCapacity}) {
            // Two levels are the same only if they read alike and their difference is shown as 0
            // as well. A step that is hidden in the total but can be read as a gain of its own is
            // accepted.
            const auto isSame = [](float a, float b) {
                return BigAmount(a).ToIdleString2() == BigAmount(b).ToIdleString2() &&
                       BigAmount(b - a).ToIdleString2() == "0";
            };
            // Only neighbours are compared, since an upgrade always leads from one level to the
            // next.
            report.Expect(std::ranges::adjacent_find(levels->values, isSame) == levels->values.end(), "mines",
                          fmt::format("{} {}", EnumName(campaign), mine.id),
                          "has an upgrade that changes nothing");
        }
}

// A mine is built when an hour's income pays for it. Beside that income its own must still be seen, or
// neither the mine nor what Know-how does for it is worth anything.
void CheckEventMines(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    // A mine that costs 1,000,000 must bring at least 1,000 in an hour, about 0.28 a second.
    constexpr double kHour = 3600, kVisible = 0.001;    // in numbers of three or four digits
    int idle = 0;
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(campaign);
    for (const MineDefinition& mine : mines) {
        BigAmount income;
        // Adds up what the mine earns a second at its first level. An ore without a definition in
        // this campaign adds nothing.
        for (const MineDefinition::MinableItem& ore : mine.minableItems)
            if (const ItemDefinition* item = data.GetItemDefinition(campaign, ore.type))
                income += item->sellValue * (ore.yield * mine.miningRate.values.front());
        idle += income * kHour < mine.unlockCost.quantity * kVisible;
    }
    report.Expect(idle == 0, "mines", EnumName(campaign),
                  fmt::format("{} of {} mines earn nothing beside those before them", idle, mines.size()));
}

void CheckKnowHow(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    for (const char* table : {"Mine Discount", "Valor Mult", "Sell Price Mult"}) {
        const std::vector<BigAmount>& values = data.GetEventData(campaign, table);
        // Compares neighbours by the text that is shown, so two different amounts that read the
        // same count as a step without effect.
        report.Expect(std::ranges::adjacent_find(values, {}, &BigAmount::ToIdleString2) == values.end(),
                      "eventsData", EnumName(campaign) + ", " + table, "has a step that changes nothing");
    }
}
}    // namespace

void CheckPurchases(const GameDataDomainController& data, DataReport& report) {
    CheckRunes(data, report);
    CheckPlans(data, report);
    for (const CampaignType campaign :
         {CampaignType::Main, CampaignType::Desert, CampaignType::Rocks, CampaignType::Cliffs})
        CheckMineUpgrades(data, campaign, report);
    // The checks of income and of Know-how run for these two campaigns only, while the upgrades of
    // mines are checked in all four above.
    for (const CampaignType campaign : {CampaignType::Rocks, CampaignType::Cliffs}) {
        CheckEventMines(data, campaign, report);
        CheckKnowHow(data, campaign, report);
    }
}
