/*
 * Draws one view without a window and writes its picture to a file, with exit code 2 for too few
 * arguments and 1 when a step fails.
 */
#include "workbench/ShotViews.h"

#include "engine/gfx/Device.h"
#include "engine/platform/Folders.h"
#include "workbench/ViewStudio.h"

#include <fmt/core.h>

#include <cstdio>

int ShotView(std::span<const std::string> arguments) {
    IVec2 size(1080, 1920);
    if (arguments.size() < 2) return fmt::print(stderr, "shot RESOURCE FILE.png [--size 1080x1920]\n"), 2;
    // Reads options in pairs. An unknown one is passed over with its value, and so is a last one
    // without a value.
    for (size_t i = 2; i + 1 < arguments.size(); i += 2)
        if (arguments[i] == "--size") std::sscanf(arguments[i + 1].c_str(), "%dx%d", &size.x, &size.y);
    ViewStudio studio(Folders::FindGame("copperfang") / "assets", size);
    if (!studio.IsReady()) return 1;
    std::string file = arguments[0];
    for (char& c : file)
        if (c == '.') c = '/';
    if (!studio.Show(file + ".view")) return 1;
    studio.Run(0.1);
    return WritePicture(studio.Shot(), arguments[1]) ? 0 : 1;
}
