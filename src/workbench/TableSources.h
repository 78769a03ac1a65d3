#pragma once

#include "data/DataRow.h"
#include "engine/base/Json.h"

#include <filesystem>
#include <string>

// The game's tables as people write them, in the folder GameData, one file a section. There a table is
//     {"each": {...}, "columns": ["id", "setId"], "rows": [[1, 0], [2, 0], {"id": 3, "setId": 1}]}
// or a list of such tables and plain rows. Every row has the fields of "each", unless it has its own. In them
//     "= 8 + 0.75 * id"            is worked out from the row's other fields,
//     "$ 150 * 3.2 ^ (id - 1)"     too, and becomes an amount that is pleasant to read,
//     "#ITEM_{type}_NAME"          takes in another field, in capitals after a #,
//     {"levels": 300, "is": "= 2 * 1.1 ^ L", "at": {"9": 7}}    is a list with one entry a level L.
// Besides the row's fields there are: row, its place in its table from 0; nth, which skill of its kind it is;
// number, the place of its type in the list of items; materials, what the goods in "of" are worth.
// "ores", "of" and "cost" name items with their numbers: {"Copper": 60, "Iron": 40}.
Json ReadTableSources(const std::filesystem::path& folder, DataErrors& errors);
