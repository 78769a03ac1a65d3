/*
 * Feeds saved games of several versions to the profile migration as JSON text and compares the
 * results with expected trees, which are written as JSON text too. Migrate parses with Read and
 * then upgrades the tree in place, where an empty message stands for success. The last test puts
 * the oldest save on disk and lets ProfileController load it, so the upgraded values are also seen
 * in a running camp.
 */
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "services/saves/ProfileController.h"
#include "services/saves/ProfileMigration.h"

#include <gtest/gtest.h>

#include <fstream>

namespace {
Json Read(std::string_view text) {
    JsonResult result = ReadJson(text);
    // EXPECT and not ASSERT, since gtest's ASSERT can't be used in a function that returns a
    // value. A text that doesn't parse is reported with its error and the test goes on.
    EXPECT_TRUE(result) << result.error;
    return std::move(result.document);
}

Json Migrate(std::string_view text) {
    Json root = Read(text);
    EXPECT_EQ(ProfileMigration::UpdateProfileVersion(root), "");
    return root;
}

// Two tests share this save, so its numbers turn up in both: 500 Premium, 77 coins, a miningRate
// of 4. Of the three skills only two have a place in the upgraded tree.
constexpr std::string_view kOldest = R"({
    "version": 2,
    "Main": {
        "campaign": "Main", "currentArea": 1, "noAds": true, "userRating": 4,
        "inventory": {"currency": {"Premium": "500", "Coins": "77"}, "itemsSpentValue": "0"},
        "managers": {"slots": 3, "hiredManagers": [{"level": 0}], "unemployedManagers": [{"level": 2}]},
        "skillTree": ["Smelter", "Warp", "Depot"],
        "mines": [{"id": 1, "miningRate": 4, "shippingSpeed": 1, "loadCapacity": 0, "items": {"Copper": 5}}]
    }
})";
}    // namespace

TEST(Migration, PaysBackWhatIsGone) {
    const Json root = Migrate(kOldest);
    EXPECT_EQ(root["version"].ToInt(), 12);
    const Json &main = root["Main"], &common = root["Common"];
    // Compares the whole object, so Common may hold no currency but Premium: the 500 of the save
    // and 570 paid on top.
    EXPECT_EQ(common["inventory"]["currency"], Read(R"({"Premium": "1070"})"));
    EXPECT_EQ(main["inventory"]["currency"]["Premium"].ToInt(), 0);
    EXPECT_EQ(main["inventory"]["currency"]["SkillToken"].ToText(), "40");
    EXPECT_EQ(main["skillTree"], Read(R"(["2,1", "1,1"])"));
    EXPECT_EQ(main["oldManagers"]["slots"].ToInt(), 3);
    EXPECT_EQ(main["managers"], Read(R"({"unlocked": [], "equipped": []})"));
    EXPECT_EQ(common["purchased"], Read(R"(["NoAds"])"));
    EXPECT_EQ(common["userRating"].ToInt(), 4);
    EXPECT_FALSE(common.Has("timeMetrics"));
}

TEST(Migration, TakesUpEachVersionWhereItStands) {
    const Json bought = Migrate(R"({"version": 6, "Main": {},
        "Common": {"purchased": ["InAppId03", "NoAds", "Gazebo", "NoAds", "InAppId06"]}})");
    // Both InAppId entries go, while the rest keeps its order and even its repeated NoAds.
    EXPECT_EQ(bought["Common"]["purchased"], Read(R"(["NoAds", "Gazebo", "NoAds"])"));

    const Json managers = Migrate(R"({"version": 8, "Common": {}, "Main": {"managers": {"unlocked": [
        {"level": 0}, {"level": 3}, {"level": 12}, {"level": 14}, {"level": 30}]}}})");
    // The figures agree with 20 per level, at least 20 and at most 240: level 0 gives 20, 3 gives
    // 60, 12 gives 240, and 14 and 30 get no more than that.
    EXPECT_EQ(managers["Main"]["managers"]["unlocked"],
              Read(R"([{"level": 20}, {"level": 60}, {"level": 240}, {"level": 240}, {"level": 240}])"));
    EXPECT_EQ(
        Migrate(R"({"version": 8, "Common": {}, "Main": {}})")["Main"]["inventory"]["currency"]["SkillToken"]
            .ToText(),
        "40")
        << "without managers as well";

    const Json season = Migrate(R"({"version": 10, "Main": {}, "Common": {"seasonPass": {
        "rewardTable": {"passUnlocked": true},
        "tasks": [{"id": 4, "completed": true}, {"id": 7, "stage": 2}, {"id": 9, "completed": true}]}}})");
    // SkillToken comes to 10 here but to 40 from version 8, so a migration that began at the wrong
    // step would show.
    EXPECT_EQ(season["Main"]["inventory"]["currency"],
              Read(R"({"SkillToken": "10", "SeasonPassToken": "120"})"));

    // Version 12 is current; 13 and 1 lie outside the range that is upgraded. They pass through
    // untouched and without an error.
    for (const char* text :
         {R"({"version": 12, "Main": {}})", R"({"version": 13, "Main": {}})", R"({"version": 1})"})
        EXPECT_EQ(Migrate(text), Read(text));
}

TEST(Migration, RefusesWhatItCantUnderstand) {
    // In turn: a currency list without entries, a hired manager of level 7, an object where a list
    // belongs, a negative level, and a word for a number. The check asks for some message, not for
    // its wording.
    for (const char* text : {
             R"({"version": 2, "Main": {"inventory": {"currency": {}}}})",
             R"({"version": 2, "Main": {"inventory": {"currency": {"Premium": "1"}},
                 "managers": {"hiredManagers": [{"level": 7}]}}})",
             R"({"version": 4, "Main": {"skillTree": {"Smelter": 1}}})",
             R"({"version": 8, "Common": {}, "Main": {"managers": {"unlocked": [{"level": -1}]}}})",
             R"({"version": 9, "Common": {}, "Main": {"inventory": {"currency": {"SkillToken": "many"}}}})",
         }) {
        Json root = Read(text);
        EXPECT_NE(ProfileMigration::UpdateProfileVersion(root), "") << text;
    }
}

TEST(Migration, LetsAnOldCampGoOn) {
    Camp camp(Camp::Start::BeforeLogin);
    std::filesystem::create_directories(camp.folders.User());
    // The temporary stream closes at the end of this statement, so the file is complete before
    // Initialize reads it. It is plain JSON, not encrypted, and has to load all the same.
    std::ofstream(camp.folders.User() / "profile") << kOldest;
    bool isLoaded = false;
    camp.Get<ProfileController>().Initialize([] {}, [&] { isLoaded = true; },
                                             [](const std::string& error) { ADD_FAILURE() << error; });
    EXPECT_TRUE(isLoaded);
    EXPECT_EQ(camp.Held(CurrencyType::Premium), 1070);
    EXPECT_EQ(camp.Held(CurrencyType::Coins), 77 + 25 + 50) << "with what the tutorial pays for that much";
    EXPECT_TRUE(camp.Get<BuildTreeDomainController>().IsSkillUnlocked({2, 1}));
    EXPECT_EQ(camp.Get<MineDomainController>().GetMine(1)->GetLevel(MineStat::MiningRate), 4);
    EXPECT_TRUE(camp.Get<ShopDomainController>().WasPurchased(InAppId::NoAds));
}
