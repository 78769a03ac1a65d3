/*
 * Holds two commands. One reads the tables and texts of a folder and writes them as the two files
 * that the game loads; the other reads gameData.bytes back and prints it as JSON. Errors of
 * reading and writing gather in one DataErrors, so a run tells several at once, and a single one
 * makes the exit code 1.
 */
#include "data/BinaryJson.h"
#include "workbench/ProjectFile.h"
#include "workbench/TableSources.h"
#include "workbench/TextSources.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <fstream>

namespace fs = std::filesystem;

// Turns the tables and texts in the folder GameData into the two files that the game loads. With errors it
// leaves the old ones in place.
static void PackGameData(const fs::path& folder, DataErrors& errors) {
    const Json tables = ReadTableSources(folder, errors);
    const std::vector<SourceText> texts = ReadTextSources(folder / "texts", errors);
    // Stands after both reads, so that one run tells the errors of the tables and of the texts
    // together.
    if (!errors.Empty()) return;
    // Both files are written before the loop looks at the first answer: when one can't be written,
    // the other is replaced all the same.
    for (const std::string& error : {WriteProjectFile(folder / "gameData.bytes", WriteBinaryJson(tables)),
                                     WriteProjectFile(folder / "localization.csv", PackTexts(texts))})
        if (!error.empty()) errors.Add(error);
}

// What the game will read, plans and all.
static int ShowPackedData(std::span<const std::string> arguments) {
    // The path counts from the working directory. What was packed in another FOLDER doesn't show
    // here.
    std::ifstream file("GameData/gameData.bytes", std::ios::binary);
    if (!file) {
        fmt::print(stderr, "GameData/gameData.bytes: isn't there yet, \"workbench pack\" makes it\n");
        return 1;
    }
    const JsonResult read = ReadBinaryJson(std::string(std::istreambuf_iterator(file), {}));
    if (!read) {
        fmt::print(stderr, "GameData/gameData.bytes: {}\n", read.error);
        return 1;
    }
    // The document is constant here, so asking for an unknown table adds no member to it but
    // yields an absent value, which the next check turns into a list of the names there are.
    const Json& shown = arguments.empty() ? read.document : read.document[arguments[0]];
    if (shown.IsAbsent()) {
        fmt::print(stderr, "There is no {}, only", arguments[0]);
        for (const auto& [name, table] : read.document.GetMembers()) fmt::print(stderr, " {}", name);
        fmt::print(stderr, "\n");
        return 1;
    }
    fmt::print("{}\n", WriteJson(shown, true));
    return 0;
}
static const WorkbenchCommand kPackedCommand("packed",
                                             "packed [TABLE]         prints what is in them: packed skills",
                                             ShowPackedData);

static int PackData(std::span<const std::string> arguments) {
    DataErrors errors;
    PackGameData(arguments.empty() ? "GameData" : arguments[0], errors);
    for (const std::string& error : errors.Messages()) fmt::print(stderr, "{}\n", error);
    return errors.Empty() ? 0 : 1;
}
static const WorkbenchCommand kPackCommand(
    "pack",
    "pack [FOLDER]          turns the tables and texts of GameData into the files that the game loads",
    PackData);
