/*
 * Composes the game's services without a display, on a clock set by the test and with a temporary
 * player folder of its own, then simulates frames on demand.
 */
#include "TestGame.h"

#include "ProjectFolder.h"
#include "startup/Composition.h"

#include <cstdlib>

TestGame::PlayerFolder::PlayerFolder() {
    std::string name = std::filesystem::temp_directory_path() / "copperfang-test-XXXXXX";
    // Replaces the X's inside name itself, which therefore must be writable.
    path = mkdtemp(name.data());
}

TestGame::PlayerFolder::~PlayerFolder() {
    // Failing to remove the folder is ignored, since a destructor must not throw.
    std::error_code error;
    std::filesystem::remove_all(path, error);
}

TestGame::TestGame(int64_t utcMicroseconds)
    : clock(utcMicroseconds),
      folders(ProjectFolder(), m_playerFolder.path),
      engine(m_services, {.display = EngineOptions::Display::None, .clock = &clock}) {
    m_services.AddExisting<GameFolders>(folders);
    ComposeGame(m_services);
    Get<FrameTime>();    // the first frame begins now
}

// The step is as long as the whole time, which makes it one frame.
void TestGame::Frame(double seconds) { engine.Simulate(seconds, seconds); }
void TestGame::Run(double seconds, double frameSeconds) { engine.Simulate(seconds, frameSeconds); }
