/*
 * Merges two JSON files into one set of settings: the shipped one and the player's own, which wins
 * line by line. The constructor reads both and then strikes from the player's file whatever the
 * shipped one doesn't know or the game couldn't follow, so lookups need no further checks. A
 * damaged file ends up in m_error, a mere slip in the log.
 */
#include "services/Settings.h"

#include "core/GameFolders.h"
#include "engine/base/Contains.h"
#include "engine/base/Log.h"

#include <algorithm>

namespace {
// What a text must be, where not every one will do.
constexpr std::pair<std::string_view, std::string_view> kWords[] = {
    {"ads", "play"},   {"ads", "unloadable"}, {"ads", "unplayable"},
    {"ads", "silent"}, {"store", "free"},     {"store", "shells"},
};
constexpr std::string_view kAddresses[] = {"timeServer",          "timeServerProxy", "remoteConfig",
                                           "communityAddress",    "privacyAddress",  "storeAddress",
                                           "focusLossTestAddress"};

// What is wrong with one of the player's own settings; nothing if the game can follow it.
std::string_view Slip(std::string_view name, const Json& value, const Json& shipped) {
    // The order matters: a name must be known before kinds can be compared, and the checks on text
    // below count on the kinds being equal.
    if (shipped.IsAbsent()) return "is no setting of the game";
    if (value.GetKind() != shipped.GetKind()) return "needs a value like the one of assets/settings.json";
    const std::string_view text = value.TextView();
    if (Contains(kAddresses, name) && !text.empty() && !text.starts_with("https://") &&
        !text.starts_with("http://"))
        return "must begin with https://";
    // Names without an entry in kWords take any text. For the others the whole pair must match:
    // "ads" with "silent" passes, "ads" with "free" doesn't.
    const auto isAbout = [name](const auto& word) { return word.first == name; };
    if (std::ranges::any_of(kWords, isAbout) && !Contains(kWords, std::pair(name, text)))
        return "needs one of the words that assets/settings.json lists";
    return {};
}
}    // namespace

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
    // A missing file is tested first, as it was parsed like an empty text and would otherwise show
    // up as a parse error. If both files fail, the message about the player's own, read second,
    // remains.
    m_error = std::string(file) + ": " +
              (!text    ? "it isn't there"
               : result ? "it is no list of settings"
                        : result.error);
    return {};
}

// A slip of the pen changes nothing, but it is told.
void Settings::CheckOwn() {
    // After a failed Read there is nothing to compare, and m_error already tells why.
    if (!m_own.IsObject() || !m_shipped.IsObject()) return;
    std::erase_if(m_own.GetMembers(), [this](const Json::Member& member) {
        const auto& [name, value] = member;
        const std::string_view slip = Slip(name, value, std::as_const(m_shipped)[name]);
        if (!slip.empty())
            LogWarning(this, "your own settings.json, line {}: \"{}\" {}, so it changes nothing",
                       value.Line(), name, slip);
        return !slip.empty();
    });
}

// What CheckOwn has struck out is no longer in m_own, so the shipped value answers for it.
const Json& Settings::operator[](std::string_view name) const {
    return m_own.Has(name) ? m_own[name] : m_shipped[name];
}
