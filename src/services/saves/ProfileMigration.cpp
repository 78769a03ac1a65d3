/*
 * Raises an old saved game in place, one version per step, until the table of steps is used up.
 * Later steps build on what earlier ones left: the gems that the first step pays back are carried
 * to the common node by the sixth. A step answers an empty text when it went well. The first other
 * text ends the run and leaves the document half raised.
 */
#include "services/saves/ProfileMigration.h"

#include "core/BigAmount.h"
#include "liveops/shop/InAppId.h"

#include <fmt/core.h>

#include <algorithm>
#include <array>
#include <iterator>

namespace {
// Each step answers what can't be understood.
using Step = std::string (*)(Json& root);

// Amounts stand in the document as text, so the old one is parsed, added to and written back. A
// currency that is absent or null counts as 0; one that can't be parsed stays as it is.
std::string AddToWallet(Json& root, const char* currency, const BigAmount& amount) {
    Json& held = root["Main"]["inventory"]["currency"][currency];
    const std::optional<BigAmount> before =
        held.IsAbsent() || held.IsNull() ? 0 : BigAmount::Parse(held.ToText());
    if (!before) return fmt::format("the wallet can't hold \"{}\" {}", held.ToText(), currency);
    held = (*before + amount).ToText();
    return {};
}

// Slots for managers cost more and more; the first two were free.
int64_t SlotsRefund(int slots) {
    constexpr int kPricedSlots = 27, kPriceStep = 50, kHighestPrice = 1300;
    int64_t refund = 0;
    // Counted from 0, slot 2 costs 2 * 50 = 100. Five slots give back 100 + 150 + 200 = 450, 27
    // give 17500, and 30 give 17500 + 3 * 1300 = 21400. With two slots or fewer the loop doesn't
    // run and the answer is 0.
    for (int slot = 2; slot < std::min(slots, kPricedSlots); ++slot) refund += slot * kPriceStep;
    return refund + static_cast<int64_t>(std::max(slots - kPricedSlots, 0)) * kHighestPrice;
}

// The managers of those days are gone. What they had cost comes back in gems.
std::string RefundManagers(Json& root) {
    constexpr int kLevelRefunds[] = {30, 110, 440, 1750, 7000, 28000, 112000};
    Json& main = root["Main"];
    if (!main["inventory"]["currency"].HasNonNull("Premium")) return "there are no gems in the wallet";
    const Json managers = main.HasNonNull("managers") ? main["managers"] : Json::Object();
    int64_t refund = SlotsRefund(managers["slots"].ToInt());
    for (const char* list : {"hiredManagers", "unemployedManagers"}) {
        for (const Json& manager : managers[list].GetItems()) {
            const int level = manager["level"].ToInt();
            // The level is the index into the table: 0 gives 30 gems, 2 gives 440.
            if (level < 0 || level >= static_cast<int>(std::size(kLevelRefunds)))
                return fmt::format("no manager has level {}", level);
            refund += kLevelRefunds[level];
        }
    }
    main["oldManagers"] = managers;
    // The empty "unlocked" list is the one that RescaleManagers walks in a later step.
    main["managers"] = Json::Object({{"unlocked", Json::Array()}, {"equipped", Json::Array()}});
    return AddToWallet(root, "Premium", refund);
}

std::string ListNoAdsAsBought(Json& root) {
    if (root["Main"].HasNonNull("noAds")) root["Main"]["purchased"] = Json::Array({"NoAds"});
    return {};
}

// Skills had names before they had places in a tree.
std::string PlaceSkills(Json& root) {
    constexpr std::pair<std::string_view, const char*> kPlaces[] = {
        {"Depot", "1,1"},
        {"AsteroidMiner", "2,0"},
        {"Telescope1", "1,3"},
        {"Telescope2", "1,5"},
        {"Telescope3", "1,7"},
        {"Telescope4", "1,9"},
        {"Telescope5", "1,11"},
        {"Telescope6", "1,13"},
        {"Telescope7", "1,15"},
        {"AdvancedMining", "0,6"},
        {"AdvancedThrusters", "0,10"},
        {"AdvancedCargoHandling", "0,8"},
        {"Smelter", "2,1"},
        {"Crafter", "2,3"},
        {"AdvancedCrafter", "2,9"},
        {"CraftingEfficiency", "3,9"},
        {"AdvancedItemValue", "3,8"},
        {"AdvancedFurnace", "2,5"},
        {"SmeltingEfficiency", "2,7"},
        {"AdvancedAlloyValue", "2,6"},
        {"SmeltingSpecialist", "3,6"},
    };
    if (!root["Main"].HasNonNull("skillTree")) return {};
    Json& skills = root["Main"]["skillTree"];
    if (!skills.IsArray()) return "\"skillTree\" is no list";
    Json placed = Json::Array();
    // "Depot" and "Smelter" become "1,1" and "2,1", in the same order. A name that isn't in the
    // table is left out without an error.
    for (const Json& skill : skills.GetItems())
        for (const auto& [name, place] : kPlaces)
            if (skill.TextView() == name) placed.Add(place);
    skills = std::move(placed);
    return {};
}

// Copies these parts, so "Main" still holds them. The steps that work on "Common" have to come
// later, since this one replaces the whole node.
std::string CreateCommonNode(Json& root) {
    Json common = Json::Object();
    for (const char* key : {"purchased", "timeMetrics", "timedEvents", "userRating"})
        if (root["Main"].HasNonNull(key)) common[key] = root["Main"][key];
    root["Common"] = std::move(common);
    return {};
}

// Packs of gems: from now on their bonus is paid once more.
std::string ForgetGemPacks(Json& root) {
    Json kept = Json::Array();
    for (const Json& name : root["Common"]["purchased"].GetItems()) {
        const auto id = EnumFromName<InAppId>(name.TextView());
        // A name that the enum doesn't know is kept. The range goes by the order of the enum:
        // whatever stands between these two is forgotten.
        if (!id || *id < InAppId::InAppId01 || *id > InAppId::InAppId06) kept.Add(name);
    }
    root["Common"]["purchased"] = std::move(kept);
    return {};
}

std::string MoveGemsToCommonNode(Json& root) {
    Json& wallet = root["Main"]["inventory"]["currency"];
    Json permanent = Json::Object();
    for (const char* currency : {"Premium", "AdToken"}) {
        // Copied before it is set to 0, so that no gem is lost or counted twice.
        if (wallet.HasNonNull(currency)) permanent[currency] = wallet[currency];
        wallet[currency] = 0;
    }
    root["Common"]["inventory"] = Json::Object({{"currency", std::move(permanent)}});
    return {};
}

std::string RescaleManagers(Json& root) {
    constexpr std::array kLevels = {20, 30, 40, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240};
    for (Json& manager : root["Main"]["managers"]["unlocked"].GetItems()) {
        const int level = manager["level"].ToInt();
        // Without this a negative level would turn into a huge size_t below and end up as 240. The
        // others go by the table: 0 becomes 20, 3 becomes 60, and 12 or more become 240.
        if (level < 0) return fmt::format("no manager has level {}", level);
        manager["level"] = kLevels[std::min<size_t>(level, kLevels.size() - 1)];
    }
    return {};
}

std::string GiveSkillTokens(Json& root) { return AddToWallet(root, "SkillToken", 40); }

// The tokens of a season were mere points before its shop opened.
std::string PaySeasonTokens(Json& root) {
    constexpr int kTaskOfOneStage = 4, kStages = 3, kTokensPerStage = 10;
    const Json season = root["Common"]["seasonPass"];
    if (!season.HasNonNull("tasks")) return {};
    int64_t tokens = 0;
    for (const Json& task : season["tasks"].GetItems()) {
        const int all = task["id"].ToInt() == kTaskOfOneStage ? 1 : kStages;
        // A completed task gives 3 * 10 = 30, a completed one with id 4 gives 10, and one still at
        // stage 2 gives 20: together 60, or 120 with the pass.
        tokens += (task["completed"].ToBool() ? all : task["stage"].ToInt()) * kTokensPerStage;
    }
    if (season["rewardTable"]["passUnlocked"].ToBool()) tokens *= 2;
    std::string error = AddToWallet(root, "SkillToken", 10);
    if (error.empty() && tokens > 0) error = AddToWallet(root, "SeasonPassToken", tokens);
    return error;
}

std::string ChangeNothing(Json&) { return {}; }    // plain files end with version 11

constexpr int kFirstVersion = 2;
// Entry 0 raises version 2, and the last of the ten raises 11 to 12. A new step belongs at the
// end: put in between, it would shift the versions of those behind it.
constexpr Step kSteps[] = {RefundManagers,  ListNoAdsAsBought,    PlaceSkills,     CreateCommonNode,
                           ForgetGemPacks,  MoveGemsToCommonNode, RescaleManagers, GiveSkillTokens,
                           PaySeasonTokens, ChangeNothing};
}    // namespace

std::string ProfileMigration::UpdateProfileVersion(Json& root) {
    const int from = root["version"].ToInt();
    if (from < kFirstVersion) return {};
    // Version 9 starts at index 7; from version 12 on there is nothing left to run.
    for (size_t step = from - kFirstVersion; step < std::size(kSteps); ++step) {
        const std::string error = kSteps[step](root);
        const int version = kFirstVersion + static_cast<int>(step);
        if (!error.empty()) return fmt::format("version {}: {}", version, error);
        // Written after each step, so the number fits the last step that went through.
        root["version"] = version + 1;
    }
    return {};
}
