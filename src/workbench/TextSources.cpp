/*
 * Gathers the rows of all .csv files in a folder into one list of texts and writes such a list out
 * as the game's own table. ReadTextSources sorts the files and hands each to ReadFile, which
 * shares one list and one map of known keys among them, so a key that stands twice is found across
 * files too. What is wrong goes to the errors and reading goes on, so one run tells everything.
 */
#include "workbench/TextSources.h"

#include <fmt/core.h>

#include <algorithm>
#include <fstream>
#include <map>

namespace fs = std::filesystem;

namespace {
// A cell with a comma stands in quotation marks; there are none inside a text.
std::vector<std::string> Cells(const std::string& line) {
    // Starts with one cell, so even an empty line answers one and cells[0] can be read without a
    // check.
    std::vector<std::string> cells(1);
    bool isQuoted = false;
    for (const char letter : line) {
        if (letter == '"')
            isQuoted = !isQuoted;
        else if (letter == ',' && !isQuoted)
            cells.emplace_back();
        else
            cells.back() += letter;
    }
    return cells;
}

void ReadFile(const fs::path& path, const std::string& name, std::vector<SourceText>& texts,
              std::map<std::string, std::string>& known, DataErrors& errors) {
    std::ifstream stream(path);
    int number = 0;
    for (std::string line; std::getline(stream, line);) {
        // The number rises for skipped lines too, so the place matches the line an editor shows.
        const std::string place = fmt::format("{}:{}", name, ++number);
        if (line.ends_with('\r')) line.pop_back();
        const std::vector<std::string> cells = Cells(line);
        if (line.empty() || number == 1) continue;    // the first one names the columns
        // The key and three languages make at most four cells; a fifth would be copied past the
        // end of the array. Cells drops quotation marks: greet,"Hello, chief",Hallo gives three
        // cells and leaves Russian empty.
        if (cells.size() > kTextLanguages.size() + 1 || line.find("\"\"") != line.npos ||
            std::count(line.begin(), line.end(), '"') % 2 != 0) {
            errors.Add(place + ": a text with a comma stands in quotation marks, and has none inside");
            continue;
        }
        SourceText text{.key = cells[0], .texts = {}, .place = place};
        std::copy(cells.begin() + 1, cells.end(), text.texts.begin());
        if (text.key.empty() || text.texts[0].empty()) errors.Add(place + ": key or English text is missing");
        // The first place stays in the map, so each later double names that one. The row is kept
        // all the same.
        if (const auto [first, isNew] = known.emplace(text.key, place); !isNew)
            errors.Add(fmt::format("{}: {} stands already in {}", place, text.key, first->second));
        texts.push_back(std::move(text));
    }
}
}    // namespace

std::vector<SourceText> ReadTextSources(const fs::path& folder, DataErrors& errors) {
    std::vector<fs::path> files;
    std::error_code error;
    // With an error code a missing folder yields no entries instead of throwing, and ends in the
    // message below.
    for (const fs::directory_entry& entry : fs::directory_iterator(folder, error))
        if (entry.path().extension() == ".csv") files.push_back(entry.path());
    // The order of a directory is unspecified; sorting keeps the table and the messages about
    // doubles the same everywhere.
    std::sort(files.begin(), files.end());
    if (files.empty()) errors.Add(folder.string() + ": there are no texts");

    std::vector<SourceText> texts;
    std::map<std::string, std::string> known;
    // Two steps up from GameData/texts, so that places begin with GameData.
    const fs::path game = folder.parent_path().parent_path();
    for (const fs::path& file : files)
        ReadFile(file, file.lexically_relative(game).string(), texts, known, errors);
    return texts;
}

std::string PackTexts(const std::vector<SourceText>& texts) {
    const auto cell = [](const std::string& text) {
        return text.find(',') == std::string::npos ? text : '"' + text + '"';
    };
    // The first column marks rows that count, the second is for remarks.
    std::string table = "x,,key";
    for (const char* language : kTextLanguages) table += std::string(",") + language;
    for (const SourceText& text : texts) {
        table += "\nx,," + text.key;
        // A key ok with Yes, Ja and no Russian becomes x,,ok,Yes,Ja,Yes.
        for (const std::string& translation : text.texts)
            table += ',' + cell(translation.empty() ? text.texts[0] : translation);
    }
    return table + '\n';
}
