/*
 * Pictures views and scenes one by one and puts the pictures, each below its name, on one sheet
 * that goes to a file. ShootViews and ShootScenes add to the same list of titles and pictures,
 * views first; PutTogether then builds a canvas from the list and takes a picture of that. Each
 * step has a studio of its own that ends with its function, so no two of them exist at once.
 * Titles are file names without their ending, and those of views also without the folder "ui/".
 */
#include "engine/base/AssetFolder.h"
#include "engine/platform/Folders.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "workbench/SceneStudio.h"
#include "workbench/TextSources.h"
#include "workbench/ViewStudio.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <algorithm>

namespace {
// In units of the sheet, which PutTogether draws with two pixels each. A cell has nearly the shape
// of the shots: 170 * 960 / 540 is 302.2.
constexpr float kCellWidth = 170, kCellHeight = 302, kCellTitle = 30, kCellGap = 8;

using Shots = std::vector<std::pair<std::string, Picture>>;    // with their titles

struct SheetOptions {
    std::string file;
    std::vector<std::string> views;    // "storageView", "env/area3"; none: all there are
    std::vector<std::string> languages{"English"};

    // The name has to match in full, folder included: "env" doesn't bring "env/area3".
    bool Wants(const std::string& name) const {
        return views.empty() || std::ranges::find(views, name) != views.end();
    }
};

std::vector<std::string> SplitList(std::string_view list) {
    std::vector<std::string> words;
    // The loop also runs at the very end of the text, so a piece after the last comma counts even
    // when it is empty. "a,b" is cut at 0 and 2 and ends with at = 4; "a," gives "a" and "".
    for (size_t at = 0; at <= list.size();) {
        const size_t end = std::min(list.find(',', at), list.size());
        words.emplace_back(list.substr(at, end - at));
        at = end + 1;
    }
    return words;
}

std::optional<SheetOptions> ReadSheetOptions(std::span<const std::string> arguments) {
    // A file and pairs of option and value make an odd count. The check also turns an empty list
    // away, and it is what lets the loop read arguments[i + 1].
    if (arguments.size() % 2 == 0) return std::nullopt;
    SheetOptions options;
    options.file = arguments[0];
    for (size_t i = 1; i < arguments.size(); i += 2)
        if (arguments[i] == "--views")
            options.views = SplitList(arguments[i + 1]);
        else if (arguments[i] == "--languages" && arguments[i + 1] == "all")
            options.languages.assign(kTextLanguages.begin(), kTextLanguages.end());
        else if (arguments[i] == "--languages")
            options.languages = SplitList(arguments[i + 1]);
        else
            return std::nullopt;
    return options;
}

// Of each view one picture a language, side by side.
bool ShootViews(const std::filesystem::path& game, const SheetOptions& options, Shots& shots) {
    ViewStudio studio(game, IVec2(540, 960));
    if (!studio.IsReady()) return false;
    for (const std::string& file : AssetFolder(game / "assets").List("ui", ".view")) {
        // Cuts off "ui/" and ".view", 3 and 5 characters: "ui/storageView.view" has 19, and the 11
        // from the fourth on are "storageView".
        const std::string name = file.substr(3, file.size() - 8);
        // Parts are pictured only when they are named, as "parts/button".
        if (!options.Wants(name) || (options.views.empty() && name.starts_with("parts/"))) continue;
        for (const std::string& language : options.languages) {
            // A language that can't be spoken ends the whole command, while a view that can't be
            // shown is just left out.
            if (!studio.Speak(language)) return false;
            if (!studio.Show(file)) continue;
            studio.Run(0.1);
            // The title is also the name under which PutTogether stores the picture, so the shots
            // of one view in several languages need different ones.
            shots.emplace_back(options.languages.size() > 1 ? name + " " + language : name, studio.Shot());
        }
    }
    return true;
}

// Scenes are pictured once, however many languages are asked for, since SceneStudio sets English
// itself.
void ShootScenes(const std::filesystem::path& game, const SheetOptions& options, Shots& shots) {
    std::vector<std::string> files = AssetFolder(game / "assets").List("", ".scene");
    // The names are sorted out before the studio is made, so that no engine starts when only views
    // are wanted. The 6 is the length of ".scene".
    std::erase_if(files,
                  [&](const std::string& file) { return !options.Wants(file.substr(0, file.size() - 6)); });
    if (files.empty()) return;
    SceneStudio studio(game, IVec2(540, 960));
    if (!studio.IsReady()) return;
    for (const std::string& file : files) {
        if (!studio.Show(file)) continue;
        studio.Run(0.5);
        shots.emplace_back(file.substr(0, file.size() - 6), studio.Shot());
    }
}

// Pivot and anchors sit in the top left corner, so x counts to the right from there and y down.
// The canvas has its y axis upwards, hence the minus.
void Place(Object& object, float x, float y, float width, float height) {
    Rectangle& rectangle = object.Add<Rectangle>();
    rectangle.SetPivot({0, 1});
    rectangle.SetAnchors({0, 1}, {0, 1});
    rectangle.SetExtraSize({width, height});
    rectangle.SetPlace({x, -y});
}

Picture PutTogether(const std::filesystem::path& game, const Shots& shots) {
    // No graphics library draws a picture of any height.
    const size_t columns = shots.size() <= 120 ? std::min<size_t>(shots.size(), 6) : 18;
    // Rounds up: 13 shots in 6 columns make (13 + 5) / 6 = 3 rows.
    const size_t rows = (shots.size() + columns - 1) / columns;
    // One gap stands before the first cell and one after each: 6 columns are 8 + 6 * 178 = 1076
    // units wide, which makes 2152 pixels.
    const Vec2 size(kCellGap + static_cast<float>(columns) * (kCellWidth + kCellGap),
                    kCellGap + static_cast<float>(rows) * (kCellHeight + kCellTitle + kCellGap));
    ViewStudio studio(game, IVec2(size * 2.0f));
    if (!studio.IsReady()) return {};
    Scene& scene = studio.GetServices().Get<Scene>();
    // Made hidden and activated only after the loop, when all the cells are in place.
    Object& window = scene.MakeHidden("window");
    window.Add<Rectangle>();
    window.Add<Canvas>().match = 0;
    Object& sheet = scene.Make("sheet", &window);
    Place(sheet, 0, 0, size.x, size.y);
    sheet.SetLocalScale(Vec3(1080 / size.x));    // a canvas is 1080 units wide
    for (size_t i = 0; i < shots.size(); ++i) {
        const float x = kCellGap + static_cast<float>(i % columns) * (kCellWidth + kCellGap);
        const float y = kCellGap + static_cast<float>(i / columns) * (kCellHeight + kCellTitle + kCellGap);
        Object& title = scene.Make(shots[i].first, &sheet);
        Place(title, x, y, kCellWidth, kCellTitle);
        Label& label = title.Add<Label>();
        label.SetStyle("caption");
        label.SetSizes(10, 18);
        label.SetColor({1, 1, 1, 1});
        label.SetText(shots[i].first);
        Object& picture = scene.Make(shots[i].first, &sheet);
        Place(picture, x, y + kCellTitle, kCellWidth, kCellHeight);
        // The picture is stored under its title before the image asks for it by that name.
        studio.GetServices().Get<Pictures>().Set(shots[i].first, shots[i].second);
        picture.Add<Image>().SetPicture(shots[i].first);
    }
    window.SetActive(true);
    studio.Run(0.1);
    return studio.Shot();
}
}    // namespace

// Views and scenes side by side, each with its name: what a person looks through.
static int Sheet(std::span<const std::string> arguments) {
    const std::optional<SheetOptions> options = ReadSheetOptions(arguments);
    if (!options) return WorkbenchCommand::misused;
    const std::filesystem::path game = Folders::FindGame("copperfang");
    Shots shots;
    if (!ShootViews(game, *options, shots)) return 1;
    ShootScenes(game, *options, shots);
    // Compares beginnings, because a title may have its language behind it: "storageView English".
    for (const std::string& view : options->views)
        if (std::ranges::none_of(shots, [&](const auto& shot) { return shot.first.starts_with(view); }))
            return fmt::print(stderr, "There is no view or scene {}\n", view), 1;
    const Picture sheet = PutTogether(game, shots);
    return !sheet.IsEmpty() && WritePicture(sheet, options->file) ? 0 : 1;
}
static const WorkbenchCommand kSheetCommand(
    "sheet",
    "sheet FILE.png [--views storageView,env/area3] [--languages all]\n"
    "                         pictures views and scenes side by side: all of them, or those named",
    Sheet);
