#include "services/Settings.h"

#include "core/GameFolders.h"
#include "engine/base/Log.h"

Settings::Settings(Services& services) {
    const GameFolders& folders = services.Get<GameFolders>();
    m_shipped = Read(folders.ReadGameFile("assets/settings.json"), "assets/settings.json");
    // Without a file of their own the player changes nothing.
    m_own = Read(folders.ReadSettingsFile("settings.json").value_or("{}"), "settings.json");
    CheckOwn();
}

Json Settings::Read(const std::optional<std::string>& text, std::string_view file) {
    JsonResult result = ReadJson(text.value_or(""));
    if (result && result.document.IsObject()) return std::move(result.document);
    m_error = std::string(file) + ": " +
              (!text    ? "it isn't there"
               : result ? "it is no list of settings"
                        : result.error);
    return {};
}

// A slip of the pen changes nothing, but it is told.
void Settings::CheckOwn() {
    if (!m_own.IsObject() || !m_shipped.IsObject()) return;
    std::erase_if(m_own.GetMembers(), [this](const Json::Member& member) {
        const auto& [name, value] = member;
        const bool isKnown = m_shipped.Has(name);
        const bool isGood = isKnown && value.GetKind() == m_shipped[name].GetKind();
        if (!isGood)
            LogWarning(this, "your own settings.json, line {}: \"{}\" {}", value.Line(), name,
                       isKnown ? "needs a value like the one of assets/settings.json, which holds instead"
                               : "is no setting of the game");
        return !isGood;
    });
}

const Json& Settings::operator[](std::string_view name) const {
    return m_own.Has(name) ? m_own[name] : m_shipped[name];
}
