#pragma once

#include <filesystem>
#include <string>
#include <vector>

// Writes the files of a screen that compiles and opens at once, and adds the lines that make it known.
struct NewScreen {
    std::string kind;    // "popup", "panel" or "screen"
    std::string name;    // "Greeting"

    // What was written or changed, as paths below the folder of the game. An error writes nothing at all.
    struct Result {
        std::vector<std::string> files{};
        std::string error{};
    };
    Result Make(const std::filesystem::path& game) const;
};
