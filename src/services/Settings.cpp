#include "services/Settings.h"

#include "core/GameFolders.h"
#include "engine/base/Log.h"

#include <utility>

namespace {
Json Read(const Settings* self, const std::optional<std::string>& text, std::string_view name) {
    if (!text) return {};
    JsonResult result = ReadJson(*text);
    if (!result) LogError(self, "{}: {}", name, result.error);
    return std::move(result.document);
}
}    // namespace

Settings::Settings(Services& services)
    : m_own(Read(this, services.Get<GameFolders>().ReadUserFile("settings.json"), "settings.json")),
      m_shipped(Read(this, services.Get<GameFolders>().ReadGameFile("assets/settings.json"),
                     "assets/settings.json")) {}

const Json& Settings::operator[](std::string_view name) const {
    return m_own.Has(name) ? m_own[name] : m_shipped[name];
}
