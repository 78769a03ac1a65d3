#pragma once

#include <filesystem>
#include <string_view>

// Where things lie on this machine.
namespace Folders {
// The folder that holds what comes with the game, known by its subfolder "assets": the given one, or else the
// next above the program that has it (the program's own folder, the source tree), or where packages put it
// (../share/NAME). Empty, and an error line, if there is none.
std::filesystem::path FindGame(std::string_view name, const std::filesystem::path& given = {});

// What belongs to the player: the camp, and settings of their own. By the desktop's rules they lie in
// ~/.local/share/NAME and ~/.config/NAME, or both in one folder that is given.
struct User {
    std::filesystem::path data, settings;
};
User FindUser(std::string_view name, const std::filesystem::path& given = {});
}    // namespace Folders
