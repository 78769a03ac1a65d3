#include "engine/base/AssetFolder.h"
#include "engine/platform/Folders.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "workbench/Check.h"
#include "workbench/SceneStudio.h"
#include "workbench/ViewStudio.h"

#include <fmt/core.h>

namespace {
constexpr int kColumns = 6;
constexpr float kWidth = 170, kHeight = 302, kTitle = 30, kGap = 8;    // units: the sheet is 1080 wide

void Place(Object& object, float x, float y, float width, float height) {
    Rectangle& rectangle = object.Add<Rectangle>();
    rectangle.SetPivot({0, 1});
    rectangle.SetAnchors({0, 1}, {0, 1});
    rectangle.SetExtraSize({width, height});
    rectangle.SetPlace({x, -y});
}
}    // namespace

// All views and scenes side by side, each with its name: what a person looks through.
int Sheet(std::span<const std::string> arguments) {
    if (arguments.empty()) return fmt::print(stderr, "sheet FILE.png [--language German]\n"), 2;
    const std::filesystem::path game = Folders::FindGame("copperfang");
    const std::string language =
        arguments.size() > 2 && arguments[1] == "--language" ? arguments[2] : "English";
    std::vector<std::pair<std::string, Picture>> shots;
    {
        ViewStudio studio(game, IVec2(540, 960));
        if (!studio.IsReady() || !studio.Speak(language)) return 1;
        for (const std::string& file : AssetFolder(game / "assets").List("ui", ".view")) {
            if (file.starts_with("ui/parts/") || !studio.Show(file)) continue;
            studio.Run(0.1);
            shots.emplace_back(file.substr(3, file.size() - 8), studio.Shot());
        }
    }

    if (SceneStudio studio(game, IVec2(540, 960)); studio.IsReady())
        for (const std::string& file : AssetFolder(game / "assets").List("", ".scene")) {
            if (!studio.Show(file)) continue;
            studio.Run(0.5);
            shots.emplace_back(file.substr(0, file.size() - 6), studio.Shot());
        }

    const int rows = static_cast<int>((shots.size() + kColumns - 1) / kColumns);
    const float height = kGap + static_cast<float>(rows) * (kHeight + kTitle + kGap);
    ViewStudio studio(game, IVec2(2160, static_cast<int>(height * 2)));
    if (!studio.IsReady()) return 1;
    Scene& scene = studio.GetServices().Get<Scene>();
    Object& sheet = scene.MakeHidden("sheet");
    sheet.Add<Rectangle>();
    sheet.Add<Canvas>().match = 0;
    for (size_t i = 0; i < shots.size(); ++i) {
        const float x = kGap + static_cast<float>(i % kColumns) * (kWidth + kGap);
        const float y = kGap + static_cast<float>(i / kColumns) * (kHeight + kTitle + kGap);
        Object& title = scene.Make(shots[i].first, &sheet);
        Place(title, x, y, kWidth, kTitle);
        Label& label = title.Add<Label>();
        label.SetStyle("caption");
        label.SetSizes(10, 18);
        label.SetColor({1, 1, 1, 1});
        label.SetText(shots[i].first);
        Object& picture = scene.Make(shots[i].first, &sheet);
        Place(picture, x, y + kTitle, kWidth, kHeight);
        studio.GetServices().Get<Pictures>().Set(shots[i].first, shots[i].second);
        picture.Add<Image>().SetPicture(shots[i].first);
    }
    sheet.SetActive(true);
    studio.Run(0.1);
    return WritePicture(studio.Shot(), arguments[0]) ? 0 : 1;
}
