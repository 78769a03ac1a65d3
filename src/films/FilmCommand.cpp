#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/Picture.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "screens/developer/DeveloperCommand.h"

#include <deque>
#include <filesystem>
#include <future>

// Keeps what the next seconds show, for trailers: 30 pictures a second, "0001.png" and on.

namespace {
constexpr int kRate = 30;

// The game draws faster while something moves. A film doesn't.
Routine Film(Engine& engine, const FrameTime& time, std::filesystem::path folder, int pictures) {
    constexpr double kTolerance = 0.001;
    constexpr size_t kWriters = 4;    // a picture takes longer to pack than to draw
    std::deque<std::future<bool>> writing;
    // Why it can't stands in the log, but scripts hear only what this thread says.
    const auto finishOne = [&writing, &folder] {
        const bool isWritten = writing.front().get();
        writing.pop_front();
        if (!isWritten) Log::Write(LogLevel::Error, "film", folder.string() + " can't be written");
        return isWritten;
    };
    const double start = time.RealFrameNow();
    for (int picture = 0; picture < pictures;) {
        co_await FrameEnd{};
        if (time.RealFrameNow() - start + kTolerance < static_cast<double>(picture) / kRate) continue;
        ++picture;
        if (writing.size() == kWriters && !finishOne()) co_return;
        writing.push_back(std::async(std::launch::async, WritePicture, engine.GetDevice().ReadBack(),
                                     folder / fmt::format("{:04}.png", picture)));
    }
    while (!writing.empty() && finishOne()) {
    }
}

const DeveloperCommand kFilm("film", "writes 30 pictures of each of the next seconds into a folder",
                             [](Services& game, const std::string& folder, int seconds) -> std::string {
                                 Engine& engine = game.Get<Engine>();
                                 if (engine.HasWindow())
                                     return "frames are only as long as they should be with --offscreen";
                                 std::error_code problem;
                                 std::filesystem::create_directories(folder, problem);
                                 if (problem) return folder + ": " + problem.message();
                                 game.Get<Scene>().Run(
                                     [&engine, &time = game.Get<FrameTime>(), folder, seconds] {
                                         return Film(engine, time, folder, seconds * kRate);
                                     });
                                 return "";
                             });
}    // namespace
