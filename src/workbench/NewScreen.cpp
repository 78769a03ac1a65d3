#include "workbench/NewScreen.h"

#include "engine/platform/Files.h"
#include "engine/platform/Folders.h"
#include "workbench/ScreenTemplates.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <map>
#include <optional>

namespace {
namespace fs = std::filesystem;

constexpr std::string_view kOpenPanel = R"([](Services& game) {
    game.Get<EntityControllerFactory>().Create<$NameController>()->Initialize(nullptr, nullptr);
})";

struct ScreenKind {
    std::string_view name, base, depth, leave, open, include;
    std::span<const templates::File> files;
};
constexpr ScreenKind kScreenKinds[] = {
    {"popup", "PopupView", "", "Shutdown", "OpenScreen<$NameController>", "", templates::kPopup},
    {"panel", "HudView", "    int DefaultDepth() const override { return 100; }\n", "Shutdown", kOpenPanel,
     "", templates::kPanel},
    {"screen", "HudView", "", "OnBackClicked", "OpenScreen<$NameActivity>",
     "#include \"screens/$name/$NameActivity.h\"\n", templates::kScreen},
};

char Lower(char letter) { return static_cast<char>(std::tolower(static_cast<unsigned char>(letter))); }
char Upper(char letter) { return static_cast<char>(std::toupper(static_cast<unsigned char>(letter))); }
bool IsUpper(char letter) { return letter >= 'A' && letter <= 'Z'; }

// "WorldMap" with a space is "World Map".
std::string Apart(std::string_view name, char between) {
    std::string words;
    for (const char letter : name) {
        if (IsUpper(letter) && !words.empty()) words += between;
        words += letter;
    }
    return words;
}

std::string Replaced(std::string text, std::string_view from, std::string_view to) {
    for (size_t at = text.find(from); at != text.npos; at = text.find(from, at + to.size()))
        text.replace(at, from.size(), to);
    return text;
}
}    // namespace

NewScreen::Result NewScreen::Make(const fs::path& game) const {
    const auto known = std::ranges::find(kScreenKinds, kind, &ScreenKind::name);
    if (known == std::end(kScreenKinds)) return {.error = "There are popups, panels and screens"};
    if (name.empty() || !IsUpper(name[0]) ||
        !std::ranges::all_of(name, [](unsigned char letter) { return std::isalnum(letter); }))
        return {.error = "A name is written like WorldMap"};

    std::string small = name, key = "#UI_" + Apart(name, '_');
    small[0] = Lower(small[0]);
    std::ranges::transform(key, key.begin(), Upper);
    const auto fill = [&](std::string_view text) {
        std::string filled = Replaced(std::string(text), "$Open", known->open);
        filled = Replaced(std::move(filled), "$Include", known->include);
        filled = Replaced(std::move(filled), "$Name", name);
        filled = Replaced(std::move(filled), "$name", small);
        filled = Replaced(std::move(filled), "$KEY", key);
        filled = Replaced(std::move(filled), "$Words", Apart(name, ' '));
        filled = Replaced(std::move(filled), "$Base", known->base);
        filled = Replaced(std::move(filled), "$Depth", known->depth);
        return Replaced(std::move(filled), "$Leave", known->leave);
    };

    std::map<std::string, std::string> files;
    for (const std::span<const templates::File> group :
         {std::span<const templates::File>(templates::kEveryKind), known->files})
        for (const templates::File& file : group) {
            const std::string path = fill(file.path);
            if (fs::exists(game / path)) return {.error = path + " is there already"};
            files[path] = fill(file.text);
        }
    for (const templates::File& line : templates::kLines) {
        std::string& text = files[std::string(line.path)];
        if (text.empty()) text = Files::Read(game / line.path).value_or("");
        text += fill(line.text) + '\n';
    }

    Result result;
    for (const auto& [path, text] : files) {
        fs::create_directories((game / path).parent_path());
        if (!Files::Write(game / path, text)) return {.error = path + " can't be written"};
        result.files.push_back(path);
    }
    return result;
}

int MakeNewScreen(std::span<const std::string> arguments) {
    if (arguments.size() != 2) return fmt::print(stderr, "new popup|panel|screen NAME\n"), 2;
    const NewScreen screen{.kind = arguments[0], .name = arguments[1]};
    const NewScreen::Result result = screen.Make(Folders::FindGame("copperfang"));
    if (!result.error.empty()) return fmt::print(stderr, "{}\n", result.error), 1;
    for (const std::string& file : result.files) fmt::print("{}\n", file);
    return 0;
}
