#include "TestGame.h"

#include "startup/Composition.h"

namespace {
constexpr int64_t kMorning = 1'798'102'800'000'000;    // 2026-12-24 09:00 UTC, a Thursday
}

TestGame::TestGame() : clock(kMorning) {
    m_services.AddExisting<TimeSource>(clock);
    m_services.Add<FrameTime>();
    ComposeGame(m_services);
}
