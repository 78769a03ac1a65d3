/*
 * Builds game tables from values and formulas written in code; each call makes a new vector.
 * Orders and tasks get their place in the list as id, counted from 0, so a row put in the middle
 * renumbers all after it. Seasons count from 1, and their name, date and relics all follow from
 * the id.
 */
#include "data/CodedTables.h"

#include <fmt/core.h>

std::vector<float> CodedTables::MainManagerLevels(size_t promotions) {
    std::vector<float> values;
    // Gives one value more than there are promotions: 2 promotions yield 1.05, 1.10 and 1.15.
    for (size_t k = 1; k <= promotions + 1; ++k) values.push_back(static_cast<float>(k) * 0.05f + 1);
    return values;
}

std::vector<Order> CodedTables::FirstChapterOrders() {
    struct Row {
        ItemType item;
        float quantity, coefficient;
    };
    constexpr Row kRows[] = {{ItemType::CopperWire, 3, 3}, {ItemType::Lead, 1000, 4},
                             {ItemType::IronNail, 2, 3},   {ItemType::Silica, 1500, 4},
                             {ItemType::CopperBar, 15, 4}, {ItemType::Hammer, 1, 2},
                             {ItemType::AluminumBar, 3, 5}};
    std::vector<Order> orders;
    // The size before adding is the new order's id, 0 to 6 here. Each order has a reward of one
    // coin and differs by its coefficient.
    for (const Row& row : kRows)
        orders.push_back({.id = static_cast<int>(orders.size()),
                          .tier = 0,
                          .itemType = row.item,
                          .quantity = row.quantity,
                          .reward = Currency{CurrencyType::Coins, 1},
                          .rewardCoeff = row.coefficient});
    return orders;
}

std::vector<SPTaskDefinition> CodedTables::SeasonPassTasks() {
    using enum TaskType;
    using enum SPTaskPhase;
    struct Row {
        SPTaskPhase phase;
        TaskType type;
        const char* objectId;
        std::vector<BigAmount> targets;
    };
    // Row order sets the ids, not the phase, which is why phases may be mixed. A new task belongs
    // at the end if the others are to keep their ids.
    const std::vector<Row> rows = {
        {Scnd, COLLECT_VALOR, "", {250, 500, 1000}},
        {Scnd, COLLECT_OREORB, "", {25, 50, 100}},
        {Scnd, USE_PRODUCTION_BOOSTER, "", {10, 20, 30}},
        {Scnd, USE_MINE_BOOSTER, "", {30, 60, 90}},
        {Zero, ENTER_TOURNAMENT, "", {1}},
        {Zero, OPEN_CHEST, "", {5, 10, 15}},
        {Zero, SPIN_SHOP_ROULETTE, "", {10, 20, 30}},
        {Zero, SELL_ITEM_MARKET_POSITIVE, "", {8, 15, 25}},
        {Scnd, COLLECT_OREORB_DIFFERENT, "", {4, 6, 8}},
        {Frst, CRAFT_ITEMS_VALUE, "Refinery", {2e6, 2e8, 2e9}},
        {Frst, CRAFT_ITEMS_VALUE, "Constructor", {1e8, 1e10, 1e12}},
        {Frst, UNLOCK_SKILL, "", {50, 75, 100}},
        {Frst, BUILD_MINE, "", {20, 40, 60}},
        {Frst, UNLOCK_SMELTER, "", {5, 10, 15}},
        {Frst, UNLOCK_CRAFTER, "", {5, 8, 10}},
        {Frst, UPGRADE_MINE_RELATIVE, "MiningRate", {500, 1000, 2000}},
        {Frst, UPGRADE_MINE_RELATIVE, "LoadCapacity", {500, 1000, 2000}},
        {Frst, UPGRADE_MINE_RELATIVE, "ShippingSpeed", {50, 100, 200}},
        {Zero, REACH_EVENT_MILESTONE, "Rocks", {4, 6, 8}},
        {Zero, REACH_EVENT_MILESTONE, "Cliffs", {4, 6, 8}},
        {Zero, SPIN_EVENT_ROULETTE, "", {100, 250, 500}},
        {Zero, UPGRADE_EVENT_MINE, "", {500, 1500, 2500}},
        {Zero, COLLECT_AD_REWARD, "", {10, 20, 40}},
        {Frst, SPEND_GEMS, "", {300, 600, 900}},
    };
    // One reward for all: every target of every task pays the same 10 SeasonPassToken.
    const RewardPtr reward = Reward::Factory::Create(CurrencyType::SeasonPassToken, BigAmount(10));
    std::vector<SPTaskDefinition> tasks;
    // The list of rewards is made as long as the list of targets, so a task with three targets
    // pays up to three times and ENTER_TOURNAMENT, with its single target, once.
    for (const Row& row : rows)
        tasks.push_back(SPTaskDefinition::Factory::Create(static_cast<int>(tasks.size()), row.phase, row.type,
                                                          row.objectId, row.targets,
                                                          std::vector(row.targets.size(), reward)));
    return tasks;
}

std::vector<SeasonDefinition> CodedTables::Seasons() {
    // A year has 26 names, so each comes back at its time of the year. Ids never do: saved games know them.
    constexpr int kSeasons = 260, kNames = 26;
    // The first twenty pay a row of relics, the next ones those that can't be had in any other way, and then
    // it begins anew.
    constexpr int kFirstRound = 20;
    // Season 21 takes the first pair, season 35 the last. Another pair here lengthens the round
    // and so changes the relics of every season from 36 on.
    constexpr std::array<int, 2> kLaterRelics[] = {
        {10008, 30016}, {10031, 30017}, {20006, 30018}, {20008, 30019}, {20031, 30022},
        {20032, 30023}, {20033, 30024}, {20034, 30025}, {30000, 30026}, {30009, 30027},
        {30010, 30028}, {30020, 30029}, {30021, 30030}, {30031, 30033}, {30032, 30034}};
    // 20 + 15 = 35 seasons make a round of relics. Names repeat after 26, so a name that comes
    // back has other relics: season 27 is called like season 1 but has the seventh of the later
    // pairs.
    constexpr int kRelicPairs = kFirstRound + static_cast<int>(std::size(kLaterRelics));

    // Lies one season's length before season 1, since ids start at 1 and the date is this day plus
    // id times the length. A change of seasonDurationDays therefore moves all seasons.
    const DateTime beforeTheFirst = DateTime::FromDate(2026, 3, 20);
    std::vector<SeasonDefinition> seasons;
    for (int id = 1; id <= kSeasons; ++id) {
        // Runs from 1 to 35: id 35 gives 35 and id 36 gives 1 again. Up to 20 the relics are
        // computed, so season 1 has 10009 and 20009; from 21 on the table is read, less 21 for its
        // index.
        const int pair = (id - 1) % kRelicPairs + 1;
        seasons.emplace_back(id, fmt::format("#SEASON_{}_NAME", (id - 1) % kNames + 1),
                             beforeTheFirst.AddDays(id * SeasonDefinition::seasonDurationDays),
                             pair <= kFirstRound ? std::array{10008 + pair, 20008 + pair}
                                                 : kLaterRelics[pair - kFirstRound - 1]);
    }
    return seasons;
}
