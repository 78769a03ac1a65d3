#include "TestGame.h"

#include "ProjectFolder.h"
#include "startup/Composition.h"

#include <unistd.h>

#include <atomic>

namespace {
std::filesystem::path NewFolder() {
    static std::atomic<int> count = 0;
    return std::filesystem::temp_directory_path() /
           ("copperfang-test-" + std::to_string(getpid()) + "-" + std::to_string(++count));
}
}    // namespace

TestGame::TestGame(int64_t utcMicroseconds)
    : clock(utcMicroseconds),
      folders(ProjectFolder(), NewFolder()),
      engine(m_services, {.display = EngineOptions::Display::None, .clock = &clock}) {
    m_services.AddExisting<GameFolders>(folders);
    ComposeGame(m_services);
    Get<FrameTime>();    // the first frame begins now
}

TestGame::~TestGame() {
    std::error_code error;
    std::filesystem::remove_all(folders.User(), error);
}

void TestGame::Frame(double seconds) { engine.Simulate(seconds, seconds); }
void TestGame::Run(double seconds, double frameSeconds) { engine.Simulate(seconds, frameSeconds); }
