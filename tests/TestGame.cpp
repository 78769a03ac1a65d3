#include "TestGame.h"

#include "engine/scene/Scene.h"
#include "engine/scene/Tween.h"
#include "startup/Composition.h"

#include <unistd.h>

#include <atomic>

namespace {
constexpr int64_t kMorning = 1'798'102'800'000'000;    // 2026-12-24 09:00 UTC, a Thursday

std::filesystem::path NewFolder() {
    static std::atomic<int> count = 0;
    return std::filesystem::temp_directory_path() /
           ("copperfang-test-" + std::to_string(getpid()) + "-" + std::to_string(++count));
}
}    // namespace

TestGame::TestGame() : clock(kMorning), folders(PROJECT_FOLDER, NewFolder()) {
    m_services.AddExisting<TimeSource>(clock);
    m_services.AddExisting<GameFolders>(folders);
    ComposeGame(m_services);
    Get<FrameTime>();    // the first frame begins now
}

TestGame::~TestGame() {
    std::error_code error;
    std::filesystem::remove_all(folders.User(), error);
}

void TestGame::Frame(double seconds) {
    clock.Advance(seconds);
    Get<FrameTime>().BeginFrame();
    Scene& scene = Get<Scene>();
    scene.Update();
    scene.ResumeRoutines();
    Get<Tweens>().Advance();
    scene.LateUpdate();
    scene.EndFrame();
}

void TestGame::Run(double seconds, double frameSeconds) {
    for (double left = seconds; left > frameSeconds / 1000; left -= frameSeconds)
        Frame(std::min(left, frameSeconds));
}
