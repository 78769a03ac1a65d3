/*
 * Offers two commands for a single resource. One draws a view or a scene without a window, lets it
 * run for a moment and writes the picture to a file; the other shows a view in a window and
 * watches it. Resources are named with dots, "ui.storageView", and become paths before the
 * beginning "ui/" decides between view and scene. An empty picture stands for whatever failed on
 * the way and leads to exit code 1.
 */
#include "engine/platform/Folders.h"
#include "engine/ui/ViewLanguage.h"
#include "workbench/SceneStudio.h"
#include "workbench/ViewStudio.h"
#include "workbench/WorkbenchCommand.h"

#include <fmt/core.h>

#include <algorithm>
#include <cstdio>

namespace {
// A dot is a folder.
std::string FileOf(std::string resource) {
    std::replace(resource.begin(), resource.end(), '.', '/');
    return resource;
}

Picture ShotOfView(const std::filesystem::path& game, const std::string& name, IVec2 size,
                   const std::string& language) {
    ViewStudio studio(game, size);
    if (!studio.IsReady()) return {};
    if (!studio.Speak(language) || !studio.Show(name + ".view")) return {};
    studio.Run(0.1);
    return studio.Shot();
}

Picture ShotOfScene(const std::filesystem::path& game, const std::string& name, IVec2 size) {
    SceneStudio studio(game, size);
    if (!studio.IsReady()) return {};
    // Set before Show, so that it already holds while the scene is being built.
    studio.GetServices().Get<ViewWords>().showsSamples = true;
    if (!studio.Show(name + ".scene")) return {};
    studio.Run(0.5);
    return studio.Shot();
}
}    // namespace

static int Shot(std::span<const std::string> arguments) {
    if (arguments.size() < 2) return WorkbenchCommand::misused;
    IVec2 size(1080, 1920);
    std::string language = "English";
    for (size_t i = 2; i < arguments.size(); i += 2) {
        // An option at the end without a value gets an empty one. "--size" then can't be read as
        // two numbers and ends as misuse, as does a size like "1080".
        const std::string value = i + 1 < arguments.size() ? arguments[i + 1] : "";
        if (arguments[i] == "--language") {
            language = value;
        } else if (arguments[i] != "--size" || std::sscanf(value.c_str(), "%dx%d", &size.x, &size.y) != 2) {
            fmt::print(stderr, "What is {} {}?\n", arguments[i], value);
            return WorkbenchCommand::misused;
        }
    }

    const std::string name = FileOf(arguments[0]);
    const std::filesystem::path game = Folders::FindGame("copperfang");
    // The language only reaches views, as SceneStudio sets English itself.
    const Picture picture =
        name.starts_with("ui/") ? ShotOfView(game, name, size, language) : ShotOfScene(game, name, size);
    return !picture.IsEmpty() && WritePicture(picture, arguments[1]) ? 0 : 1;
}
static const WorkbenchCommand kShotCommand(
    "shot",
    "shot RESOURCE FILE.png [--size 1080x1920] [--language German]\n"
    "                         pictures a view, filled with its samples, or a scene: shot ui.storageView "
    "out.png",
    Shot);

static int Look(std::span<const std::string> arguments) {
    if (arguments.empty()) return WorkbenchCommand::misused;
    ViewStudio studio(Folders::FindGame("copperfang"), std::nullopt, ViewStudio::Display::Window);
    // Once the view is shown, Watch takes over and its answer becomes the exit code.
    return studio.IsReady() && studio.Show(FileOf(arguments[0]) + ".view") ? studio.Watch() : 1;
}
static const WorkbenchCommand kLookCommand(
    "look", "look RESOURCE          opens a view in a window, and again whenever its files change", Look);
