/*
 * Lays out a skill tree as two constant tables of cells and turns them into nodes on request.
 * kBonuses lists the cells that give something, grouped by what they give; kJoins lists the cells
 * that only connect them. PermanentTree makes one node for each cell, bonuses before joins, and
 * then has the whole list populated in one go. Both tables are vectors filled during static
 * initialization, so PermanentTree mustn't be called from another file's static initializer, which
 * might run before they are filled.
 */
#include "data/CodedTables.h"

#include <string_view>

namespace {
// The rows below fill this by position, so the order of the fields is part of the tables' format.
// Only {0, 0} has a parentDirection of -1, as the cell from which the tree starts; the others have
// 0 to 5.
struct Cell {
    int q, r, parentDirection;
};

struct Bonus {
    MapModType mod;
    // Views of the string literals in kBonuses, which last as long as the program. Text built at
    // run time would need an owner that outlives the table.
    std::string_view val1, val2;    // what, and the factor of each
    // For each cell, not for the group: the ten MineRate cells become ten nodes, each created with
    // the price 20 and the factor 1.12.
    int price;                      // SkillToken
    std::vector<Cell> cells;
};

// A smelting line along r = 0, a crafting line along r = 2, mining and cargo upwards, valor to the left; the
// market and the worth of goods at the far end.
const std::vector<Bonus> kBonuses = {
    {MapModType::StatMod,
     "MineRate",
     "1.12",
     20,
     {{-2, 0, 4},
      {-2, -2, 3},
      {-2, -4, 3},
      {-2, -6, 3},
      {-2, -8, 3},
      {-2, -10, 3},
      {-2, -12, 3},
      {-2, -14, 3},
      {-2, -16, 3},
      {-2, -18, 3}}},
    {MapModType::StatMod,
     "SmeltSpeed",
     "1.12",
     20,
     {{0, 0, -1},
      {2, 0, 1},
      {4, 0, 1},
      {6, 0, 1},
      {8, 0, 1},
      {10, 0, 1},
      {10, -2, 3},
      {10, -4, 3},
      {10, -6, 3},
      {10, -8, 3},
      {10, -10, 3}}},
    {MapModType::StatMod,
     "MineCargo",
     "1.15",
     15,
     {{0, -2, 3},
      {0, -4, 3},
      {0, -6, 3},
      {0, -8, 3},
      {0, -10, 3},
      {0, -12, 3},
      {0, -14, 3},
      {0, -16, 3},
      {0, -18, 3}}},
    {MapModType::Feature, "ShowOreStockInreaseIcon", "", 15, {{3, -2, 1}}},
    {MapModType::Feature, "BeaconReset", "", 15, {{3, -3, 2}}},
    {MapModType::StatMod,
     "MineBoostStrength",
     "1.2",
     20,
     {{4, -14, 0}, {4, -15, 1}, {3, -13, 5}, {3, -15, 2}, {2, -13, 4}}},
    {MapModType::StatMod, "ActiveMineBoostCount", "1", 20, {{3, -7, 0}, {3, -8, 1}, {2, -6, 5}, {2, -8, 2}}},
    {MapModType::StatMod,
     "OreValue",
     "1.15",
     15,
     {{0, -20, 2}, {2, -20, 1}, {4, -20, 1}, {6, -20, 1}, {8, -20, 1}}},
    {MapModType::StatMod,
     "BarValue",
     "1.15",
     20,
     {{0, -22, 3}, {2, -22, 0}, {2, -23, 1}, {1, -21, 5}, {1, -23, 2}}},
    {MapModType::StatMod,
     "ItemValue",
     "1.15",
     15,
     {{4, -25, 2}, {3, -24, 2}, {4, -26, 3}, {3, -26, 4}, {2, -25, 5}}},
    {MapModType::Feature, "MarketBetterChances1", "", 10, {{0, -26, 3}}},
    {MapModType::Feature, "MarketMoreBonuses1", "", 10, {{-2, -26, 4}}},
    {MapModType::StatMod,
     "CraftSpeed",
     "1.12",
     20,
     {{2, 2, 0},
      {4, 2, 1},
      {6, 2, 1},
      {8, 2, 1},
      {10, 2, 1},
      {10, 4, 0},
      {10, 6, 0},
      {10, 8, 0},
      {10, 10, 0},
      {10, 12, 0}}},
    {MapModType::StatMod,
     "SmeltBoostStrength",
     "1.2",
     20,
     {{7, 4, 3}, {7, 5, 4}, {8, 5, 5}, {9, 4, 0}, {9, 3, 1}}},
    {MapModType::StatMod,
     "CraftBoostStrength",
     "1.2",
     20,
     {{12, 5, 5}, {13, 4, 0}, {11, 5, 4}, {13, 3, 1}, {12, 3, 1}}},
    {MapModType::StatMod,
     "ValorCap",
     "1.15",
     20,
     {{-4, 0, 4},
      {-5, 2, 5},
      {-6, 1, 3},
      {-4, 1, 0},
      {-6, 2, 4},
      {-16, 10, 5},
      {-17, 10, 4},
      {-18, 11, 5},
      {-18, 12, 0},
      {-17, 12, 1}}},
    {MapModType::StatMod,
     "ValorGen",
     "1.15",
     20,
     {{-6, 0, 4}, {-8, 2, 5}, {-10, 4, 5}, {-12, 6, 5}, {-14, 8, 5}}},
    {MapModType::StatMod,
     "EXP",
     "1.12",
     20,
     {{-2, -20, 3},
      {-2, -21, 3},
      {-3, -21, 4},
      {-4, -20, 5},
      {-4, -19, 0},
      {-7, 0, 4},
      {-7, -1, 3},
      {-8, -1, 4},
      {-9, 0, 5},
      {-9, 1, 0}}},
    {MapModType::Feature, "MarketBetterChances2", "", 10, {{0, -28, 3}}},
    {MapModType::Feature, "MarketBetterChances3", "", 10, {{0, -30, 3}}},
    {MapModType::Feature, "MarketMoreBonuses2", "", 10, {{2, -28, 1}}},
    {MapModType::Feature, "MarketMoreBonuses3", "", 10, {{-2, -30, 4}}},
};

// The long runs in kBonuses leave every second cell free, and these fill the gaps. MineCargo has
// {0, -2} and {0, -4}, so {0, -3} stands here with the same direction, 3. Whoever moves or adds a
// bonus cell has to move or add its joins too, or the path to it has a hole.
const std::vector<Cell> kJoins = {
    {-2, -1, 3},  {-2, -3, 3},  {-2, -5, 3}, {-2, -7, 3},  {-2, -9, 3}, {-2, -11, 3}, {-2, -13, 3},
    {-2, -15, 3}, {-2, -17, 3}, {-1, 0, 4},  {1, -1, 2},   {2, -2, 2},  {0, -1, 3},   {0, -3, 3},
    {0, -5, 3},   {1, -7, 2},   {0, -7, 3},  {0, -9, 3},   {0, -11, 3}, {0, -13, 3},  {1, -14, 1},
    {0, -15, 3},  {0, -17, 3},  {2, -14, 1}, {-1, -19, 2}, {1, -20, 1}, {3, -20, 1},  {5, -20, 1},
    {7, -20, 1},  {0, -21, 3},  {0, -23, 3}, {0, -24, 3},  {0, -25, 3}, {-1, -26, 4}, {1, 0, 1},
    {3, 0, 1},    {5, 0, 1},    {7, 0, 1},   {9, 0, 1},    {10, -1, 3}, {10, -3, 3},  {10, -5, 3},
    {10, -7, 3},  {10, -9, 3},  {2, 1, 0},   {3, 2, 1},    {5, 2, 1},   {7, 2, 1},    {9, 2, 1},
    {10, 3, 0},   {10, 5, 0},   {10, 7, 0},  {10, 9, 0},   {10, 11, 0}, {8, 3, 0},    {11, 3, 0},
    {11, 2, 1},   {-3, 0, 4},   {-5, 0, 4},  {-7, 1, 5},   {-9, 3, 5},  {-11, 5, 5},  {-13, 7, 5},
    {-2, -19, 3}, {-15, 9, 5},  {0, -27, 3}, {0, -29, 3},  {1, -28, 1}, {-1, -30, 4}};
}    // namespace

SkillNodes CodedTables::PermanentTree() {
    SkillNodes nodes;
    // Each cell of a group gets a node of its own with the group's values, so a bonus with five
    // cells can be taken five times, once at each place.
    for (const Bonus& bonus : kBonuses)
        for (const Cell& cell : bonus.cells)
            nodes.push_back(SkillNodeFactory::Create(bonus.mod, bonus.val1, bonus.val2, cell.q, cell.r,
                                                     cell.parentDirection, bonus.price));
    // Joins go through the shorter Create, with a place and a direction but no modifier, value or
    // price.
    for (const Cell& cell : kJoins)
        nodes.push_back(SkillNodeFactory::Create(cell.q, cell.r, cell.parentDirection));
    // This has to wait until all nodes are in the list, because a cell may come before the ones
    // that lead to it: the starting cell {0, 0} is only the eleventh node, after the ten of
    // MineRate, and the joins come last.
    SkillNodeFactory::PopulateSkillData(nodes);
    return nodes;
}
