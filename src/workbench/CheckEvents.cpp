// Tasks and tables of the event campaigns.
#include "data/GameDataDomainController.h"
#include "workbench/CheckData.h"

#include <fmt/core.h>

#include <algorithm>
#include <set>

namespace {
// The message in CheckTables spells this number out, so both must change together.
constexpr int kEventMines = 7;

// What can't happen at an event, or what no task is made for.
bool CanProgress(TaskType type) {
    using enum TaskType;
    // Lists what is barred, so a type added to TaskType passes until it is entered here. The set
    // is built on the first call and kept.
    static const std::set<TaskType> kNever = {INVALID,
                                              BUILD_MINE_COUNT,
                                              BUILD_MINE_IN_DAYS,
                                              KEEP_SMELTERS_GOING,
                                              UPGRADE_MINE_SPEED,
                                              USE_MINE_BOOSTER,
                                              USE_PRODUCTION_BOOSTER,
                                              SELL_ITEM_MARKET_POSITIVE,
                                              COMPLETE_QUEST,
                                              UPGRADE_MINE_RELATIVE,
                                              UPGRADE_MINEORGREATER_RELATIVE,
                                              ENTER_TOURNAMENT,
                                              REACH_TOURNAMENT_RANK,
                                              HAVE_ROOM_UPGRADES,
                                              CRAFT_ITEMS_VALUE,
                                              UNLOCK_SMELTER,
                                              UNLOCK_CRAFTER};
    return !kNever.contains(type);
}

// What an objectId means depends on the type of task: a mine, an item, a currency, a stat, a
// campaign or a skill's place. A new type that names something needs a case here, or its id will
// be reported.
bool TaskNamesObject(const GameDataDomainController& data, CampaignType campaign,
                     const TaskDefinition& task) {
    using enum TaskType;
    const std::string& id = task.objectId;
    // Compares as text, so mine 7 is found by "7" but not by "07".
    const auto isMine = [&](const MineDefinition& mine) { return std::to_string(mine.id) == id; };
    const auto isOre = [&](const ItemDefinition& item) { return EnumName(item.type) == id; };
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(campaign);
    const std::vector<ItemDefinition>& items = data.GetItemDefinitions(campaign);
    switch (task.type) {
        case UPGRADE_MINE_MINING:
        case UPGRADE_MINE_CARGO:
            return std::any_of(mines.begin(), mines.end(), isMine);
        case BUILD_MINE:
            // Without an id the task names no particular mine, which is allowed here but not for
            // the upgrades above.
            return id.empty() || std::any_of(mines.begin(), mines.end(), isMine);
        case COLLECT_ITEM:
        case SELL_ITEM:
        case COLLECT_ITEM_PER_MINUTE_RATE:
            return std::any_of(items.begin(), items.end(), isOre);
        case COLLECT_CURRENCY_PER_MINUTE_RATE:
            return id == "Coins";
        case SPEND_CURRENCY:
            return id == "SpinToken";
        case UPGRADE_EVENT_MINE:
            return id.empty() || EnumFromName<MineStat>(id).has_value();
        case REACH_EVENT_MILESTONE:
            return id == EnumName(campaign);
        case UNLOCK_SKILL:
            // Only the form of the coordinate is tested, not whether a skill lies there.
            return id.empty() || HexCoord::Parse(id).has_value();
        default:
            // Types without a case of their own must leave the id empty, so a stray name shows up.
            return id.empty();
    }
}

// Checks each task by itself and gathers the threads on the way, to see at the end that none was
// left empty.
void CheckTasks(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    const std::vector<TaskDefinition>& tasks = data.GetTaskDefinitions(campaign);
    std::set<int> threads;
    for (const TaskDefinition& task : tasks) {
        const auto expect = [&](bool isTrue, std::string_view otherwise) {
            report.Expect(
                isTrue, "tasks",
                fmt::format("{}, row {} ({})", EnumName(campaign), task.id + 1, EnumName(task.type)),
                otherwise);
        };
        threads.insert(task.thread);
        expect(task.thread >= 0 && task.thread <= 2, "the board has the threads 0, 1 and 2");
        expect(CanProgress(task.type), "can't be done at an event");
        expect(TaskNamesObject(data, campaign, task),
               fmt::format("\"{}\" is nothing it could watch", task.objectId));
        // Target and reward are asked for at index 0 only.
        expect(task.GetTarget(0) > 0, "needs a target");
        expect(task.GetReward(0) != nullptr, "needs a reward");
    }
    // Three different threads are enough here because wrong numbers were reported in the loop: 0,
    // 1 and 5 would pass this line, but the 5 has its own message.
    report.Expect(threads.size() == 3, "tasks", EnumName(campaign), "every thread needs a task");
}

// Compares the event's tables with its mines and with each other. The tables are found by their
// names, so the texts here must match the data to the letter.
void CheckTables(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    const std::vector<MineDefinition>& mines = data.GetMineDefinitions(campaign);
    const std::string name = EnumName(campaign);
    report.Expect(mines.size() == kEventMines, "mines", name, "an event has seven mines");
    for (const MineDefinition& mine : mines) {
        const std::string table = fmt::format("Mine {}", mine.id);
        // A mine 3 whose rate has 50 levels needs a table "Mine 3" with exactly 50 entries.
        report.Expect(data.GetEventData(campaign, table).size() == mine.miningRate.values.size(),
                      "eventsData", name + ", " + table,
                      "needs one entry for every level of the mine's rate");
        // Every mine of an event belongs to set 0.
        report.Expect(mine.setId == 0, "mines", name + " " + std::to_string(mine.id),
                      "is open from the start of an event");
    }
    // The first value of a table holds before anything is bought, and each price buys one step
    // more. Four prices therefore allow up to five values, and a sixth could never be reached.
    const size_t prices = data.GetEventData(campaign, "Skill Price").size();
    for (const char* table : {"Mine Discount", "Valor Mult", "Sell Price Mult"}) {
        const std::vector<BigAmount>& values = data.GetEventData(campaign, table);
        report.Expect(!values.empty() && values.size() <= prices + 1, "eventsData", name + ", " + table,
                      "needs a \"Skill Price\" for every step");
        // The test for an empty table comes first, as front() needs an entry. No value may be
        // lower than the one before it, while equal neighbours pass: 1, 1, 2 is in order.
        report.Expect(!values.empty() && values.front() >= 1 &&
                          std::is_sorted(values.begin(), values.end(),
                                         [](const BigAmount& a, const BigAmount& b) { return a < b; }),
                      "eventsData", name + ", " + table, "must rise from 1");
    }
}

// Upgrades of an event act on ores and mines by name: mine k digs ore k.
void CheckOneOreEach(const GameDataDomainController& data, CampaignType campaign, DataReport& report) {
    // The ore's place in the enum is its number, so mine 3 must dig the type with the value 3.
    // Reordering ItemType would break this. The count is tested first, so the entry at 0 is there
    // when it is read.
    for (const MineDefinition& mine : data.GetMineDefinitions(campaign))
        report.Expect(mine.minableItems.size() == 1 && static_cast<int>(mine.minableItems[0].type) == mine.id,
                      "mines", fmt::format("{} {}", EnumName(campaign), mine.id),
                      "must dig the ore of its own number and no other");
}
}    // namespace

// The tables are checked for all three events, the tasks and the rule of one ore per mine for two
// of them. A new event campaign has to be entered in these lists to be checked at all.
void CheckEvents(const GameDataDomainController& data, DataReport& report) {
    for (const CampaignType campaign : {CampaignType::Desert, CampaignType::Rocks, CampaignType::Cliffs})
        CheckTables(data, campaign, report);
    for (const CampaignType campaign : {CampaignType::Rocks, CampaignType::Cliffs}) {
        CheckTasks(data, campaign, report);
        CheckOneOreEach(data, campaign, report);
    }
}
