/*
 * Tests folders for a subfolder "assets", and takes the player's folders from environment
 * variables or HOME. A given path ends the search in both functions: FindGame refuses it if it
 * holds no assets, FindUser takes it as it is.
 */
#include "engine/platform/Folders.h"

#include "engine/base/Log.h"

#include <cstdlib>

namespace fs = std::filesystem;

namespace {
bool HoldsGame(const fs::path& folder) {
    std::error_code error;
    return fs::is_directory(folder / "assets", error);
}

// Relative paths in these variables are to be ignored.
fs::path FromEnvironment(const char* variable, const char* belowHome) {
    // An unset or relative value falls back on HOME, and without HOME on the working folder.
    const char* value = std::getenv(variable);
    if (value && fs::path(value).is_absolute()) return value;
    const char* home = std::getenv("HOME");
    return fs::path(home && *home ? home : ".") / belowHome;
}
}    // namespace

fs::path Folders::FindGame(std::string_view name, const fs::path& given) {
    if (!given.empty()) {
        if (HoldsGame(given)) return given;
        Log::Write(LogLevel::Error, "Folders", fmt::format("{} holds no folder \"assets\"", given.string()));
        return {};
    }
    std::error_code error;
    const fs::path program = fs::read_symlink("/proc/self/exe", error).parent_path();
    // For /opt/game/bin/program it tries /opt/game/bin, /opt/game, /opt and /.
    for (fs::path folder = program; !folder.empty(); folder = folder.parent_path()) {
        if (HoldsGame(folder)) return folder;
        // The root is its own parent, so the loop would never end without this.
        if (folder == folder.root_path()) break;
    }
    if (const fs::path shared = program.parent_path() / "share" / name; HoldsGame(shared)) return shared;
    Log::Write(LogLevel::Error, "Folders", fmt::format("No folder \"assets\" near {}", program.string()));
    return {};
}

Folders::User Folders::FindUser(std::string_view name, const fs::path& given) {
    if (!given.empty()) return {given, given};
    return {FromEnvironment("XDG_DATA_HOME", ".local/share") / name,
            FromEnvironment("XDG_CONFIG_HOME", ".config") / name};
}
