/*
 * Reads a table of texts in two passes. ReadRows first cuts the file into rows of views without
 * copying and drops the two leading columns, so that a row begins with its key. Load then matches
 * the header's columns to languages and stores each cell, cleaned by ReadText, under its key. The
 * views point into the file's text, which must stay alive until Load returns.
 */
#include "core/LocalizationLoader.h"

#include "engine/base/Log.h"

#include <algorithm>

namespace {
using Row = std::vector<std::string_view>;
constexpr size_t kIgnoredColumns = 2;

// At every comma with an even number of quotes behind it: so one inside quotes is part of the text.
Row SplitCells(std::string_view line) {
    Row cells;
    // Counts the quotes from here to the end of the line; the loop takes off each one it passes.
    // In a,"1,5" the first comma has two behind it and cuts, the second has one and stays.
    auto quotesBehind = std::ranges::count(line, '"');
    size_t begin = 0;
    for (size_t i = 0; i < line.size(); ++i) {
        if (line[i] == '"') --quotesBehind;
        if (line[i] != ',' || quotesBehind % 2 != 0) continue;
        cells.push_back(line.substr(begin, i - begin));
        begin = i + 1;
    }
    cells.push_back(line.substr(begin));
    return cells;
}

std::vector<Row> ReadRows(std::string_view file) {
    std::vector<Row> rows;
    while (!file.empty()) {
        const size_t end = std::min(file.find_first_of("\r\n"), file.size());
        Row cells = SplitCells(file.substr(0, end));
        // "\r\n" is one line break, but "\n\n" is two. The blank line between those gives a single
        // empty cell and is dropped below.
        const bool isPair = end + 1 < file.size() && file[end] != file[end + 1] &&
                            (file[end + 1] == '\r' || file[end + 1] == '\n');
        file.remove_prefix(std::min(end + (isPair ? 2 : 1), file.size()));
        // SplitCells returns at least one cell, so cells[0] exists. A row must also reach the
        // key's column, or the erase would leave it without a key.
        if (cells[0].empty() || cells.size() <= kIgnoredColumns) continue;
        cells.erase(cells.begin(), cells.begin() + kIgnoredColumns);
        rows.push_back(std::move(cells));
    }
    return rows;
}

std::string ReadText(std::string_view cell, Language language) {
    while (cell.starts_with('"')) cell.remove_prefix(1);
    while (cell.ends_with('"')) cell.remove_suffix(1);
    std::string text;
    for (size_t i = 0; i < cell.size(); ++i) {
        // At the last letter substr gives only one character, which can't match. For a break, i
        // moves on by one more to skip the n.
        const bool isBreak = cell.substr(i, 2) == "\\n";
        text += isBreak ? '\n' : cell[i];
        i += isBreak;
    }
    // These scripts are too thin for our headlines.
    if (language == Language::Japanese || language == Language::Korean) return "<b>" + text + "</b>";
    return text;
}
}    // namespace

bool LocalizationLoader::Load(std::string_view file, LocalizationTable& table) const {
    if (file.starts_with("\xEF\xBB\xBF")) file.remove_prefix(3);    // spreadsheets mark their UTF-8
    const std::vector<Row> rows = ReadRows(file);
    if (rows.empty()) return true;

    // Places rather than pointers, because adding a language may move the pairs of the table.
    std::vector<size_t> languages;    // place in the table by column; the header's first cell says nothing
    for (size_t column = 1; column < rows[0].size(); ++column) {
        const std::optional<Language> language = EnumFromName<Language>(rows[0][column]);
        if (!language) {
            LogError(this, "Can't parse language name {}", rows[0][column]);
            // This also drops what earlier files have brought.
            table.clear();
            return false;
        }
        const auto known = std::ranges::find(table, *language, &LocalizationTable::value_type::first);
        // For a new language this is the table's size, which is just the place that the next line
        // gives it.
        languages.push_back(known - table.begin());
        if (known == table.end()) table.emplace_back(*language, LocalizedTexts());
    }

    std::unordered_map<std::string_view, size_t> seen;
    for (size_t i = 1; i < rows.size(); ++i) {
        const std::string_view key = rows[i][0];
        if (key.empty()) continue;
        // A repeated key is only reported; the texts of the later row overwrite the earlier ones.
        if (!seen.emplace(key, i).second)
            LogError(this, "While loading localization: Found dublicated key {} line {}", key, i + 1);
        // Cells beyond the header are ignored, and a row that ends early leaves its key without a
        // text in the remaining languages.
        for (size_t column = 1; column < std::min(rows[i].size(), rows[0].size()); ++column) {
            auto& [language, texts] = table[languages[column - 1]];
            texts[std::string(key)] = ReadText(rows[i][column], language);
        }
    }
    return true;
}
