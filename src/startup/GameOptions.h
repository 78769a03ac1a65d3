#pragma once

#include "core/DateTime.h"
#include "engine/platform/Engine.h"

#include <cstdint>
#include <filesystem>
#include <optional>
#include <span>
#include <string>

// What the command line asks for.
struct GameOptions {
    EngineOptions::Display display = EngineOptions::Display::Window;
    std::optional<IVec2> size;                // of window or picture, in pixels
    std::optional<double> runSeconds;         // of real time, then the game ends
    std::optional<double> simulateSeconds;    // of game time, as fast as it can, then the game ends
    std::string script;                       // a file with steps to play; the game ends with the last one
    std::string shot;                         // a picture to take
    double shotAfter = 5;                     // so many seconds after the start; then the game ends
    std::string link;                         // that opened the game
    std::filesystem::path userFolder;         // for everything of the player's; empty: the system's places
    std::string timeZone;                     // "Asia/Tokyo"; empty: the machine's
    std::optional<DateTime> now;              // what the clock shows at the start
    std::optional<uint64_t> seed;             // of the dice

    bool wantsHelp = false;
    std::string error;    // why the command line can't be understood

    bool IsPlayedByItself() const { return !script.empty() || !shot.empty(); }

    // Without the program's name.
    static GameOptions Read(std::span<const char* const> arguments);
    static const char* Help();
};
