/*
 * Joins each name to one of the three root folders and leaves the disk work to Files.
 */
#include "core/GameFolders.h"

#include "engine/platform/Files.h"

std::optional<std::string> GameFolders::ReadGameFile(std::string_view name) const {
    return Files::Read(m_game / name);
}
std::optional<std::string> GameFolders::ReadUserFile(std::string_view name) const {
    return Files::Read(m_user / name);
}

// After the two-folder constructor this is the same folder as the player's.
std::optional<std::string> GameFolders::ReadSettingsFile(std::string_view name) const {
    return Files::Read(m_settings / name);
}
bool GameFolders::WriteUserFile(std::string_view name, std::string_view content) const {
    return Files::Write(m_user / name, content);
}
