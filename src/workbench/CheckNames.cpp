/*
 * Goes through the quoted texts on each line of a game's sources and sorts the names that lead
 * nowhere into missing ones and ones still to come. The keys of the texts are read first, because
 * every quoted key is compared with them. For a resource the prefix of its name decides which
 * ending its file must have under assets, and only when that file is absent does the class that
 * would show it matter.
 */
#include "workbench/CheckNames.h"

#include "engine/base/AssetFolder.h"
#include "engine/base/Contains.h"
#include "engine/base/Fields.h"
#include "workbench/TextSources.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <fstream>
#include <string_view>
#include <vector>

namespace fs = std::filesystem;

namespace {
struct NameKind {
    std::string_view prefix, ending;
};
// The prefix stays in the path: "tex.fx.soft" is looked for as tex/fx/soft.png.
constexpr NameKind kNameKinds[] = {
    {"tex.", ".png"}, {"au.", ".ogg"}, {"env.", ".scene"}, {"prefab.", ".scene"}, {"ui.", ".view"}};

// The texts in quotes on a line, comments left out.
std::vector<std::string_view> Quoted(std::string_view line) {
    // These are views into the caller's line, so they hold only until the next line is read into
    // it.
    std::vector<std::string_view> texts;
    for (size_t at = 0; at < line.size(); ++at) {
        if (line.substr(at, 2) == "//") break;
        // Lands on the closing apostrophe, so the quote between the two doesn't open a text.
        if (line.substr(at, 3) == "'\"'") at += 2;    // a character, in code
        if (line[at] != '"') continue;
        // A backslash takes the character after it along, so \" doesn't end the text. That step
        // can go beyond the line, hence the >= below.
        size_t end = at + 1;
        while (end < line.size() && line[end] != '"') end += line[end] == '\\' ? 2 : 1;
        if (end >= line.size()) break;
        texts.push_back(line.substr(at + 1, end - at - 1));
        at = end;
    }
    return texts;
}

// None for what is no name, or only a part of one.
const NameKind* KindOf(std::string_view text) {
    // An ending "." or "_" marks the start of a name that is completed at run time, and "{", "}"
    // and "%" belong to format strings.
    if (text.ends_with('.') || text.ends_with('_') || text.find_first_of(" {}%/\\") != text.npos)
        return nullptr;
    const auto found =
        std::ranges::find_if(kNameKinds, [&](const NameKind& kind) { return text.starts_with(kind.prefix); });
    return found == std::end(kNameKinds) ? nullptr : found;
}

// A whole key, not one that is put together; colours have no "_".
bool IsTextKey(std::string_view text) {
    return text.starts_with('#') && text.find('_') != text.npos && !text.ends_with('_') &&
           std::ranges::all_of(text.substr(1), [](unsigned char letter) {
               return std::isupper(letter) || std::isdigit(letter) || letter == '_';
           });
}

// "ui.mineView" is shown by the class MineView, every tile of an offer by ShopOfferComponent.
bool IsToCome(std::string_view name) {
    std::string view = name.starts_with("prefab.offers.") ? "ShopOfferComponent" : "";
    if (name.starts_with("ui.")) view = name.substr(3);
    // Pictures, sounds and other prefabs have no class to wait for, so they count as missing at
    // once.
    if (view.empty()) return false;
    view[0] = static_cast<char>(std::toupper(static_cast<unsigned char>(view[0])));
    return !ClassInfo::Find(view);
}
}    // namespace

NamedResources CheckNames(const fs::path& game) {
    const AssetFolder assets(game / "assets");
    // Collected only because the reader asks for a place to put them; they aren't passed on.
    DataErrors told;    // by whoever checks the texts
    std::set<std::string, std::less<>> keys;
    for (const SourceText& text : ReadTextSources(game / "GameData/texts", told)) keys.insert(text.key);
    NamedResources found;
    for (const char* folder : {"src", "GameData", "assets"}) {
        std::error_code error;
        for (const fs::directory_entry& entry : fs::recursive_directory_iterator(game / folder, error)) {
            constexpr std::string_view kRead[] = {".cpp", ".h", ".json", ".scene", ".view"};
            if (!Contains(kRead, entry.path().extension().string())) continue;
            const std::string path = entry.path().lexically_relative(game).string();
            std::ifstream file(entry.path());
            std::string line;
            for (int number = 1; std::getline(file, line); ++number)
                for (const std::string_view text : Quoted(line)) {
                    // The results are sets, so a name that stands twice on one line is told once.
                    const auto miss = [&] {
                        found.missing.insert(fmt::format("{}:{}: There is no {}", path, number, text));
                    };
                    if (IsTextKey(text) && !keys.contains(text)) miss();
                    const NameKind* kind = KindOf(text);
                    if (!kind) continue;
                    std::string name(text);
                    std::ranges::replace(name, '.', '/');
                    if (assets.Has(name + std::string(kind->ending))) continue;
                    if (IsToCome(text))
                        found.toCome.emplace(text);
                    else
                        miss();
                }
        }
    }
    return found;
}
