#pragma once

#include "data/definitions/Order.h"
#include "data/definitions/SeasonDefinition.h"
#include "data/definitions/SkillNode.h"
#include "data/definitions/TaskDefinition.h"

#include <vector>

// The tables that stand in code and not in the game's data file.
namespace CodedTables {
// The tree of traditions: 107 skills and the cells that join them.
SkillNodes PermanentTree();

// What every chief of the main campaign is worth at each level, for so many promotions: 1.05, 1.1, 1.15...
std::vector<float> MainManagerLevels(size_t promotions);

// The first orders a player meets.
std::vector<Order> FirstChapterOrders();

std::vector<SPTaskDefinition> SeasonPassTasks();
std::vector<SeasonDefinition> Seasons();
}    // namespace CodedTables
