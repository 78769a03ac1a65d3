#include "services/Settings.h"

#include "core/GameFolders.h"
#include "engine/base/Log.h"

Settings::Settings(Services& services) {
    const GameFolders& folders = services.Get<GameFolders>();
    m_shipped = Read(folders.ReadGameFile("assets/settings.json"), "assets/settings.json");
    // Without a file of their own the player changes nothing.
    m_own = Read(folders.ReadSettingsFile("settings.json").value_or("{}"), "the settings.json of your own");
}

Json Settings::Read(const std::optional<std::string>& text, std::string_view name) {
    JsonResult result = ReadJson(text.value_or(""));
    if (result && result.document.IsObject()) return std::move(result.document);
    m_isReadable = false;
    LogError(this, "{} can't be read: {}", name,
             !text    ? "it isn't there"
             : result ? "it is no list of settings"
                      : result.error);
    return {};
}

const Json& Settings::operator[](std::string_view name) const {
    return m_own.Has(name) ? m_own[name] : m_shipped[name];
}
