/*
 * Gives the window its icon; without a window, or if the picture can't be read, it changes nothing
 * and reports nothing.
 */
#include "startup/WindowIcon.h"

#include "core/GameFolders.h"
#include "engine/gfx/Picture.h"
#include "engine/platform/Engine.h"
#include "engine/platform/Window.h"

void ShowWindowIcon(Services& services) {
    if (!services.Get<Engine>().HasWindow()) return;
    const auto file = services.Get<GameFolders>().Game() / "assets/tex/ui/tribe.png";
    if (const std::optional<Picture> icon = ReadPicture(file)) services.Get<Window>().SetIcon(*icon);
}
