/*
 * Adds the developer command "film", which checks its conditions, makes the folder and then leaves
 * a routine running in the scene that saves one picture per frame. The command answers before the
 * first picture is written.
 */
#include "engine/gfx/Device.h"
#include "engine/gfx/Picture.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "screens/developer/DeveloperCommand.h"

#include <filesystem>

// Keeps what the next seconds show, for trailers: each frame a picture, "0001.png" and on.

namespace {
// The folder is taken by value because the routine outlives the call that starts it. The engine is
// only referred to and has to live until the last frame.
Routine Film(Engine& engine, std::filesystem::path folder, int frames) {
    for (int frame = 1; frame <= frames; ++frame) {
        co_await FrameEnd{};
        // Stops at the first picture that cannot be written. Frame 7 becomes "0007.png".
        if (!WritePicture(engine.GetDevice().ReadBack(), folder / fmt::format("{:04}.png", frame))) co_return;
    }
}

const DeveloperCommand kFilm("film", "writes every frame of the next seconds into a folder",
                             [](Services& game, const std::string& folder, int seconds) -> std::string {
                                 Engine& engine = game.Get<Engine>();
                                 if (engine.HasWindow())
                                     return "frames are only as long as they should be with --offscreen";
                                 // With an error code the call reports a failure instead of
                                 // throwing. A folder that already exists is no error.
                                 std::error_code problem;
                                 std::filesystem::create_directories(folder, problem);
                                 if (problem) return folder + ": " + problem.message();
                                 // 10 seconds at 60 frames per second make 600 pictures; 0 seconds
                                 // make none.
                                 const int frames = seconds * engine.TargetFps();
                                 game.Get<Scene>().Run(
                                     [&engine, folder, frames] { return Film(engine, folder, frames); });
                                 return "";
                             });
}    // namespace
