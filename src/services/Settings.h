#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <optional>
#include <string>
#include <string_view>

class GameFolders;

// What ships with the game and may be changed on this machine: assets/settings.json explains every line, a
// settings.json of the player's own overrides it line by line.
class Settings {
public:
    explicit Settings(Services& services);
    const Json& operator[](std::string_view name) const;    // absent if nobody has set it

    // False, after an error line with the place, when one of the files is damaged: the game then doesn't
    // start, rather than with settings that nobody has chosen.
    bool IsReadable() const { return m_isReadable; }

private:
    Json Read(const std::optional<std::string>& text, std::string_view name);

    bool m_isReadable = true;
    Json m_own, m_shipped;
};
