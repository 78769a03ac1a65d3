#pragma once

#include "core/GameFolders.h"
#include "engine/base/Clock.h"
#include "engine/base/Services.h"
#include "engine/platform/Engine.h"

// The real game for a test: the real services, a clock that only the test moves, and a folder of its own for
// the player's files, which goes with it. Nothing is initialized: a test does that to what it plays with.
class TestGame {
public:
    static constexpr int64_t kMorning = 1'798'102'800'000'000;    // 2026-12-24 09:00 UTC, a Thursday
    explicit TestGame(int64_t utcMicroseconds = kMorning);

    template <class T>
    T& Get() {
        return m_services.Get<T>();
    }
    Services& GetServices() { return m_services; }

    void Frame(double seconds = 0.1);                       // one frame that began so long after the last one
    void Run(double seconds, double frameSeconds = 0.1);    // frames until so much time has passed

private:
    // New, and removed last: the game still writes there when it ends.
    struct PlayerFolder {
        PlayerFolder();
        ~PlayerFolder();
        std::filesystem::path path;
    };
    PlayerFolder m_playerFolder;

public:
    ManualTimeSource clock;
    GameFolders folders;

private:
    Services m_services;

public:
    Engine engine;
};
