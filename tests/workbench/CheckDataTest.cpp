/*
 * Checks the game's data tables twice over: as they stand they must give no errors, and with a
 * single value damaged they must give an error that names the place and the reason. The second
 * test reads the tables once, then changes one cell per case and passes the result to
 * CheckGameData through Faults.
 */
#include "ProjectFolder.h"
#include "engine/base/Log.h"
#include "workbench/CheckData.h"
#include "workbench/TableSources.h"

#include <gmock/gmock.h>

using testing::Contains;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {
const std::filesystem::path kFolder = ProjectFolder() / "GameData";

std::vector<std::string> Faults(const Json& tables) {
    // The callback drops what is logged, so the faults made on purpose don't fill the test's
    // output. The capture needs a name to last until the function returns; a bare temporary would
    // end on this line.
    const Log::Capture quiet([](LogLevel, std::string_view) {}, true);
    DataErrors errors;
    CheckGameData(tables, kFolder, errors);
    return errors.Messages();
}
}    // namespace

TEST(CheckData, FindsTheTablesSound) {
    DataErrors errors;
    CheckGameData(kFolder, errors);
    EXPECT_THAT(errors.Messages(), IsEmpty());
}

TEST(CheckData, NamesTheRowOfEveryFault) {
    DataErrors errors;
    const Json sound = ReadTableSources(kFolder, errors);
    // If the sources had errors of their own, the cases below would prove nothing, so the test
    // stops here.
    ASSERT_THAT(errors.Messages(), IsEmpty());

    struct Case {
        const char* section;
        // Counts from 0, while messages that give a row count from 1: index 3 in mines is reported
        // as "row 4". Inserting or moving rows in the tables shifts these indices, and the cases
        // must follow.
        size_t row;
        const char* key;
        Json value;
        const char* place;
        const char* message;
    };
    for (const Case& c : {
             Case{"mines", 3, "ore1", "Cooper", "mines, row 4 (Main 4)", "can't be \"Cooper\""},
             Case{"mines", 3, "distance", 0, "mines, row 4 (Main 4)", "above 0"},
             Case{"mines", 3, "miningRateUpgradeCost", Json::Array({"1"}), "mines, row 4 (Main 4)",
                  "300 levels"},
             Case{"mines", 0, "unlockCost", "200", "mines.json, Main 1", "more than a new camp has"},
             Case{"mines", 3, "setId", 2, "area3.json, mine 4", "belongs to set 2"},
             Case{"mines", 3, "yield1", 90, "mines.json, Main 4", "add up to 100"},
             Case{"items", 20, "material1", "CopperWire", "items.json, Main CopperBar", "made of itself"},
             Case{"items", 24, "unlockChapter", 2, "items.json, Main AluminumBar", "from chapter 1 on"},
             Case{"items", 24, "complexity", 0, "items.json, Main AluminumBar", "complexity"},
             Case{"managers", 1, "tier", "1-5x", "managers.json, Main 2", "no target"},
             Case{"managers", 1, "order", 9, "managers.json, Main", "without gaps"},
             Case{"skills", 0, "m1", "Iron", "skills.json, Main 1,1", "can't pay"},
             Case{"skills", 5, "m1", "AetherBar", "skills.json, Main 1,5", "can't be had"},
             Case{"skills", 9, "parentDir", 3, "skills.json, Main 1,13", "no plan where its parent"},
             Case{"rooms", 0, "type", "Forge", "rooms, row 3 (Forge)", "already"},
             Case{"rooms", 12, "values", Json::Array({0.89, 0.88, 0.74, 0.69, 0.57, 0.5}), "rooms.json, Dorm",
                  "1 of 6 levels change nothing"},
             Case{"tutorial", 10, "type", "BUILD_MINE", "tutorial.json", "wait for the player"},
             Case{"producers", 1, "type", "Refinery", "producers, row 2 (Refinery)", "already"},
             Case{"tutorial", 0, "rewardType", "Coinz", "tutorial, row 1", "can't be \"Coinz\""},
             Case{"tutorial", 0, "rewardQty", "some", "tutorial, row 1", "must be an amount"},
             Case{"tutorial", 0, "rewardTpye", "Coins", "tutorial.json, rewardTpye", "nobody reads"},
         }) {
        // Every case starts again from the sound tables. This counts on the copy being
        // independent, as otherwise the damage of earlier cases would pile up.
        Json damaged = sound;
        // A key that the row lacks is added, which is how the misspelt "rewardTpye" gets in as a
        // column that nobody reads.
        damaged[c.section].GetItems()[c.row][c.key] = c.value;
        // One damaged value may cause several errors, so others are allowed beside the expected
        // one. Place and reason must stand in the same message, though.
        EXPECT_THAT(Faults(damaged), Contains(AllOf(HasSubstr(c.place), HasSubstr(c.message))))
            << c.section << " " << c.row << " " << c.key;
    }
}
