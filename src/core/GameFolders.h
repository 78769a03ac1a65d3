#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Where things lie on this machine. Whoever composes a game registers it before anything is asked for.
class GameFolders {
public:
    GameFolders(std::filesystem::path game, std::filesystem::path user, std::filesystem::path settings)
        : m_game(std::move(game)), m_user(std::move(user)), m_settings(std::move(settings)) {}
    GameFolders(std::filesystem::path game, const std::filesystem::path& user)
        : GameFolders(game, user, user) {}

    // What comes with the game: "GameData/localization.csv", "assets/settings.json". None if it isn't there.
    std::optional<std::string> ReadGameFile(std::string_view name) const;
    const std::filesystem::path& Game() const { return m_game; }

    // What belongs to the player. A file is written beside the old one and then takes its place, so that it
    // is whole at any moment. False, with an error line, when the disk refuses.
    std::optional<std::string> ReadUserFile(std::string_view name) const;
    bool WriteUserFile(std::string_view name, std::string_view content) const;
    const std::filesystem::path& User() const { return m_user; }

    // What the player has written to change the game: "settings.json". The game never writes there.
    std::optional<std::string> ReadSettingsFile(std::string_view name) const;

private:
    std::filesystem::path m_game, m_user, m_settings;
};
