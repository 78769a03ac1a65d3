#pragma once

#include "core/Language.h"

#include <string>
#include <string_view>
#include <unordered_map>
#include <utility>
#include <vector>

struct TextHash {
    using is_transparent = void;
    size_t operator()(std::string_view text) const { return std::hash<std::string_view>()(text); }
};

// The texts of one language by their keys.
using LocalizedTexts = std::unordered_map<std::string, std::string, TextHash, std::equal_to<>>;

// The texts of all languages, in the order of the table's header: the order in which players step through
// them.
using LocalizationTable = std::vector<std::pair<Language, LocalizedTexts>>;

// Reads a table of texts, made with a spreadsheet: commas between the cells, quotes around those that hold a
// comma, a line break in a text written as \n. The first column marks the rows that count, the second is for
// notes, the third holds the key, and each further one a language by its name in the header.
class LocalizationLoader {
public:
    // Later tables add to the earlier ones and overwrite. False, and no table, when a header names something
    // that is no language.
    bool Load(std::string_view file, LocalizationTable& table) const;
};
