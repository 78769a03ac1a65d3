#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <optional>
#include <string>
#include <string_view>

// What ships with the game and may be changed on this machine: assets/settings.json explains every line, a
// settings.json of the player's own overrides it line by line.
class Settings {
public:
    explicit Settings(Services& services);
    const Json& operator[](std::string_view name) const;    // absent if nobody has set it

    // Which of the files is damaged, and where; "" if they are sound. The game then doesn't start, rather
    // than with settings that nobody has chosen.
    const std::string& Error() const { return m_error; }

private:
    Json Read(const std::optional<std::string>& text, std::string_view file);
    void CheckOwn();

    std::string m_error;
    Json m_own, m_shipped;
};
