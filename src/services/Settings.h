#pragma once

#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <string_view>

class GameFolders;

// What ships with the game and may be changed on this machine: assets/settings.json explains every line, a
// settings.json of the player's own overrides it line by line.
class Settings {
public:
    explicit Settings(Services& services);
    const Json& operator[](std::string_view name) const;    // absent if nobody has set it

private:
    Json m_own, m_shipped;
};
