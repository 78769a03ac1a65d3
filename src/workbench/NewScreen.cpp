/*
 * Makes the source files of a new screen from templates. Make checks the kind and the name,
 * searches the code for namesakes, and fills the templates in memory; it also appends the lines
 * that make the screen known to files that exist already. Only when these checks have passed does
 * it write. The command prints the paths, or the error with exit code 1.
 */
#include "workbench/NewScreen.h"

#include "engine/base/FindBy.h"
#include "engine/platform/Files.h"
#include "engine/platform/Folders.h"
#include "workbench/ProjectFile.h"
#include "workbench/ScreenTemplates.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <map>
#include <optional>
#include <regex>

namespace {
namespace fs = std::filesystem;

// The cast matters: tolower and toupper are undefined for negative values, which a plain char can
// have.
char Lower(char letter) { return static_cast<char>(std::tolower(static_cast<unsigned char>(letter))); }
char Upper(char letter) { return static_cast<char>(std::toupper(static_cast<unsigned char>(letter))); }
bool IsUpper(char letter) { return letter >= 'A' && letter <= 'Z'; }

// "WorldMap" with a space is "World Map".
std::string Apart(std::string_view name, char between) {
    // No separator goes before the first word. Each capital begins a word, so "HUDMap" becomes "H
    // U D Map".
    std::string words;
    for (const char letter : name) {
        if (IsUpper(letter) && !words.empty()) words += between;
        words += letter;
    }
    return words;
}

// Goes on behind the inserted text, so a replacement that contains the searched word isn't
// replaced again. The searched word must not be empty, or the loop would never end.
std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    for (size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}

// Two classes of one name don't link, and of two commands one is never heard.
std::string FindNamesake(const fs::path& code, const std::string& name) {
    // The name goes into the pattern as it is, which works because Make has already limited it to
    // letters and digits. For "Greeting" it finds "GreetingView" or "open Greeting", but not
    // "GreetingViews".
    const std::regex namesakes("\\b(" + name + "(View|Controller|RenderData|Activity)|open " + name + ")\\b");
    std::error_code error;
    for (const fs::directory_entry& entry : fs::recursive_directory_iterator(code, error)) {
        std::smatch found;
        // Has to stay alive while found is used, as the match only points into it. What can't be
        // read counts as empty.
        const std::string text = Files::Read(entry.path()).value_or("");
        if (std::regex_search(text, found, namesakes)) return found.str();
    }
    return "";
}
}    // namespace

NewScreen::Result NewScreen::Make(const fs::path& game) const {
    const templates::Kind* known = FindBy(templates::kKinds, kind, &templates::Kind::name);
    if (!known) return {.error = "There are popups, panels and screens"};
    if (name.empty() || !IsUpper(name[0]) ||
        !std::ranges::all_of(name, [](unsigned char letter) { return std::isalnum(letter); }))
        return {.error = "A name is written like WorldMap"};
    if (const std::string namesake = FindNamesake(game / "src", name); !namesake.empty())
        return {.error = namesake + " is there already"};

    // "WorldMap" becomes "#UI_World_Map" here and "#UI_WORLD_MAP" below; the capitals must mark
    // the words before all letters are raised.
    std::string small = name, keys = "#UI_" + Apart(name, '_');
    const std::string title = Apart(name, ' ');
    small[0] = Lower(small[0]);
    std::ranges::transform(keys, keys.begin(), Upper);
    const std::pair<std::string_view, std::string_view> words[] = {
        {"$Include", known->include},    // these hold others
        {"$Depth", known->depth},
        {"$Initialize", known->initialize},
        {"$Activity", known->activity},
        {"$FieldsOfActivity", known->fieldsOfActivity},
        {"$Open", known->open},
        {"$Owner", known->owner},
        {"$Base", known->base},
        {"$Leave", known->leave},
        {"$Name", name},
        {"$name", small},
        {"$KEY", keys},
        {"$Words", title},
    };
    const auto fill = [&](std::string_view text) {
        std::string filled(text);
        // Works through the table in its order: what "$Open" brings in may contain "$Name", which
        // is filled in a later round. The other way round it would remain in the file.
        for (const auto& [word, meaning] : words) filled = Replaced(std::move(filled), word, meaning);
        return filled;
    };

    std::map<std::string, std::string> files = {{fill("assets/ui/$nameView.view"), fill(known->view)}};
    for (const templates::File& file : templates::kScreen) files[fill(file.path)] = fill(file.text);
    // Must come before the next loop, which adds files that are meant to exist.
    for (const auto& [path, text] : files)
        if (fs::exists(game / path)) return {.error = path + " is there already"};
    for (const templates::File& line : templates::kLines) {
        std::string& text = files[std::string(line.path)];
        // Read only the first time, so several lines for one file add up instead of replacing each
        // other.
        if (text.empty()) text = Files::Read(game / line.path).value_or("");
        const std::string added = fill(line.text);
        // The key is what stands before the first comma, or the whole line if there is none. It
        // counts as present only at the beginning of a line.
        const std::string key = added.substr(0, added.find(','));
        if (text.find('\n' + key + ',') != text.npos) return {.error = key + " is there already"};
        text += added + '\n';
    }

    Result result;
    // Nothing has been written up to here, so a refusal above leaves the game's folder as it was.
    for (const auto& [path, text] : files) {
        fs::create_directories((game / path).parent_path());
        if (const std::string error = WriteProjectFile(game / path, text); !error.empty())
            return {.error = error};
        result.files.push_back(path);
    }
    return result;
}

// Takes exactly the kind and the name, in this order.
static int MakeNewScreen(std::span<const std::string> arguments) {
    if (arguments.size() != 2) return WorkbenchCommand::misused;
    const NewScreen screen{.kind = arguments[0], .name = arguments[1]};
    const NewScreen::Result result = screen.Make(Folders::FindGame("copperfang"));
    if (!result.error.empty()) return fmt::print(stderr, "{}\n", result.error), 1;
    for (const std::string& file : result.files) fmt::print("{}\n", file);
    return 0;
}
static const WorkbenchCommand kNewCommand(
    "new",
    "new popup|panel|screen NAME\n"
    "                         writes the files of a screen that compiles and opens at once",
    MakeNewScreen);
