/*
 * Exercises small core helpers: random draws, JSON list conversion, stored and session
 * preferences, event dispatch and view names. The tests build their objects directly, except the
 * restart test, which writes through one TestGame, waits for its FileWriter, copies the file into
 * a second TestGame and reads it there. Fallback arguments differ from the stored values, so a
 * read shows which of the two came back. The generators get fixed seeds, so a run repeats exactly.
 */
#include "TestGame.h"
#include "core/Dispatch.h"
#include "core/GameConstants.h"
#include "core/JSONUtils.h"
#include "core/LocalPrefs.h"
#include "core/Random.h"
#include "core/SessionPrefs.h"
#include "core/TelemetryRecords.h"
#include "engine/platform/FileWriter.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <sys/stat.h>

#include <fstream>

using testing::ElementsAre;
using testing::UnorderedElementsAre;

TEST(Random, TakesEveryPlaceAtMostOnce) {
    Random random(1);
    const std::vector<int> list = {1, 2, 3, 4, 5};
    // Asking for 9 of 5 places gives the whole list once, so callers needn't clamp the count; a
    // negative count gives nothing.
    EXPECT_THAT(random.TakeRandom(list, 9), UnorderedElementsAre(1, 2, 3, 4, 5));
    EXPECT_EQ(random.TakeRandom(list, 3).size(), 3u);
    EXPECT_TRUE(random.TakeRandom(list, -1).empty());
    EXPECT_EQ(random.TakeRandom(std::vector<int*>()), nullptr);
    EXPECT_EQ(random.TakeRandomWithRepeat(list, 20).size(), 20u);
    // Two generators with the same seed must agree, whatever order the shuffle gives.
    EXPECT_EQ(Random(7).Shuffle(list), Random(7).Shuffle(list));
    EXPECT_EQ(random.Next(3, 3), 3);
}

TEST(Random, FollowsWeights) {
    Random random(2);
    int counts[3] = {};
    for (int i = 0; i < 4000; ++i) ++counts[random.TakeWeightedRandomIndex({1, 0, 3})];
    // Weight 1 of 1 + 0 + 3 is a quarter, so 4000 draws should give about 1000.
    EXPECT_NEAR(counts[0], 1000, 150);
    EXPECT_EQ(counts[1], 0);
    // Index 0 is also the answer when there is nothing to pick, so a caller with an empty or
    // weightless list can't tell it from a real draw.
    EXPECT_EQ(random.TakeWeightedRandomIndex({}), 0);
    EXPECT_EQ(random.TakeWeightedRandomIndex({0, 0}), 0);
    // The weightless entry stands first, so a draw that merely fell back to the first place would
    // show up as 'z'.
    const OrderedMap<char, float> table = {{'z', 0}, {'a', 1}};
    for (int i = 0; i < 100; ++i) {
        EXPECT_EQ(random.TakeWeightedRandomItem(table), 'a');
        EXPECT_EQ(random.GetRandomWeighted(std::string("ab"), {0, 1}), 'b');
    }
}

TEST(JSONUtils, ReadsAndWritesLists) {
    const Json node = ReadJson(R"({"list": [1.9, -1.9, "7", "x"], "a": {"b": 1, "c": null}, "n": 5,
                                   "amounts": ["1.5e300", 2], "names": ["coins", "Premium"]})")
                          .document;
    // Fractions are cut towards zero, so -1.9 becomes -1 and not -2; a text is parsed, and one
    // that is no number counts as 0.
    EXPECT_THAT(JSONUtils::ToIntArray(node["list"]), ElementsAre(1, -1, 7, 0));
    EXPECT_THAT(*JSONUtils::ToBigAmountArray(node["amounts"]),
                ElementsAre(BigAmount::FromParts(1.5, 300), BigAmount(2)));
    // One unreadable entry refuses the whole list, unlike ToIntArray, which puts in a 0.
    EXPECT_FALSE(JSONUtils::ToBigAmountArray(node["names"]));
    const auto names = JSONUtils::ToEnumArray<CurrencyType>(node["names"]);
    // "coins" is matched without regard to case but written back in the enum's own spelling.
    EXPECT_EQ(WriteJson(JSONUtils::EnumArrayToJSONArray(*names)), R"(["Coins","Premium"])");
    EXPECT_FALSE(JSONUtils::ToEnumArray<CurrencyType>(node["list"]));

    EXPECT_TRUE(JSONUtils::HasNonNullKeys(node, {}));
    // The keys form a path: "b" is looked up inside "a". So "c" fails for its null, and "n" fails
    // because a number has nothing inside.
    EXPECT_TRUE(JSONUtils::HasNonNullKeys(node, {"a", "b"}));
    EXPECT_FALSE(JSONUtils::HasNonNullKeys(node, {"a", "c"}));
    EXPECT_FALSE(JSONUtils::HasNonNullKeys(node, {"n", "b"}));

    EXPECT_EQ(WriteJson(JSONUtils::StringArrayToJSONNumberJSONArray({"1", "", "2.5"})), "[1,2.5]");
    EXPECT_EQ(WriteJson(JSONUtils::StringArrayAsJSONArray({"a", ""}, true)), R"(["a"])");
}

TEST(Preferences, SurviveARestartAndMistrustTheirFile) {
    TestGame game;
    LocalPrefs& prefs = game.Get<LocalPrefs>();
    // The last argument asks for saving at once; with false the value stays in memory, so there is
    // no file yet.
    prefs.SetFloat("volume", 0.25f, false);
    EXPECT_FALSE(game.folders.ReadUserFile("preferences.json"));
    prefs.SetEnum("kind", CurrencyType::Coins, false);
    // A pipe that nobody reads yet takes as long to open as a disk that hangs.
    const std::string disk = game.folders.User() / "preferences.json.new";
    std::filesystem::create_directories(game.folders.User());
    ASSERT_EQ(mkfifo(disk.c_str(), 0600), 0);
    prefs.SetInt("two", 1, true);
    EXPECT_FALSE(game.folders.ReadUserFile("preferences.json")) << "nobody waited for it";
    // Opening the pipe for reading releases the writer, which was stuck opening it; until then
    // preferences.json could not appear.
    std::ifstream(disk).ignore(1000);
    prefs.SetInt("two", 2, false);
    prefs.SetBool("flag", true, false);    // is saved at once, and all the others with it
    // Writing goes on in the background, so the file may be read only after this wait.
    game.Get<FileWriter>().Finish();

    TestGame later;
    later.folders.WriteUserFile("preferences.json", *game.folders.ReadUserFile("preferences.json"));
    LocalPrefs& again = later.Get<LocalPrefs>();
    EXPECT_EQ(again.GetFloat("volume", 1), 0.25f);
    EXPECT_EQ(again.GetEnum("kind", CurrencyType::Undefined), CurrencyType::Coins);
    EXPECT_TRUE(again.GetBool("flag", false));
    // The stored 2 reads as false, although the fallback is true.
    EXPECT_FALSE(again.GetBool("two", true));
    EXPECT_TRUE(again.GetBool("absent", true));
    // An entry that holds another kind of value gives the fallback instead of being converted.
    EXPECT_EQ(again.GetInt("kind", 3), 3);
    EXPECT_EQ(again.GetInt("volume", 3), 3);
}

TEST(Preferences, OfASessionHaveKeysOfThreeKinds) {
    SessionPrefs prefs;
    prefs.SetFloat("x", 1.5f);
    EXPECT_TRUE(prefs.HasKey("x"));
    // A bool shares its place with the ints, while the float under the same name stays untouched;
    // DeleteKey clears the name for all of them.
    prefs.SetBool("x", true);
    EXPECT_EQ(prefs.GetInt("x", 0), 1);
    EXPECT_EQ(prefs.GetFloat("x", 0), 1.5f);
    prefs.DeleteKey("x");
    EXPECT_FALSE(prefs.HasKey("x"));
    prefs.SetString("language", "english");
    // Here case matters: "english" is not the name English, so the fallback comes back.
    EXPECT_EQ(prefs.GetEnum("language", Language::German), Language::German);
    prefs.Reset();
    EXPECT_FALSE(prefs.HasKey("language"));
}

TEST(Telemetry, ReachesTheLastHandlerFirstByExactClass) {
    struct Special : FunnelStep {};
    struct Handler : DispatchHandler {
        Handler(std::string& heard, std::string name) {
            RegisterTypeHandler<FunnelStep>([](const FunnelStep&) { FAIL() << "was replaced"; });
            RegisterTypeHandler<FunnelStep>(
                [&heard, name](const FunnelStep& step) { heard += name + step.stepId + " "; });
        }
    };
    std::string heard;
    Handler a(heard, "a"), b(heard, "b");
    Dispatch bus;
    bus.SendObject(FunnelStep{1, "0"});
    bus.RegisterHandler(a);
    bus.RegisterHandler(b);
    // Registering a handler again neither adds a second call nor moves it to the front, which is
    // why b is still heard before a.
    bus.RegisterHandler(a);
    bus.SendObject(FunnelStep{1, "1"});
    // Special derives from FunnelStep, yet handlers of the base class don't hear it.
    bus.SendObject(Special{{1, "2"}});
    bus.SendObject(TournamentJoinedEvent{});
    EXPECT_EQ(heard, "b1 a1 ");

    const LootboxOpenedEvent opened(LootboxOpenedEvent::LootboxAcquisitionType::FREE, 1,
                                    {{7, 2}, {9, 0}, {3, 1}}, 5);
    // Each id is repeated by its quantity: 7 twice, 9 not at all, 3 once.
    EXPECT_THAT(opened.managerIds, ElementsAre(7, 7, 3));
}

TEST(GameConstants, NameTheFileOfEachView) {
    const GameConstants constants;
    EXPECT_EQ(constants.GetViewResourceName("StorageView"), "ui.storageView");
    EXPECT_EQ(constants.GetViewResourceName("RoverView"), "ui.expeditionSelectView");
    EXPECT_EQ(constants.GetViewResourceName("TimeProvider"), "");
}
