/*
 * Keeps the preferences as one JSON object in memory, filled from the user's folder at first use.
 * Getters read from it and fall back to the caller's default. Setters go through Set, which marks
 * the object as changed, and Save writes it out whole.
 */
#include "core/LocalPrefs.h"

#include "core/GameFolders.h"
#include "engine/base/Log.h"
#include "engine/platform/FileWriter.h"

#include <utility>

namespace {
constexpr const char* kFile = "preferences.json";
}

const Json& LocalPrefs::Values() const {
    if (!m_values.IsAbsent()) return m_values;
    // Set before the read, so a missing or unreadable file leaves an empty object and isn't tried
    // again at each access.
    m_values = Json::Object();
    if (const std::optional<std::string> file = m_folders->ReadUserFile(kFile)) {
        JsonResult read = ReadJson(*file);
        if (read && read.document.IsObject())
            m_values = std::move(read.document);
        else
            LogWarning(this, "{} is unreadable, so the defaults hold: {}", kFile, read.error);
    }
    return m_values;
}

int LocalPrefs::GetInt(std::string_view key, int defaultValue) const {
    const Json& value = Values()[key];
    // A number with a fraction, such as 2.5, never equals its int and gives the default.
    return value.IsNumber() && value.ToInt() == value.ToDouble() ? value.ToInt() : defaultValue;
}

float LocalPrefs::GetFloat(std::string_view key, float defaultValue) const {
    const Json& value = Values()[key];
    return value.IsNumber() ? value.ToFloat() : defaultValue;
}

bool LocalPrefs::GetBool(std::string_view key, bool defaultValue) const {
    // The default goes in as 0 or 1. A stored 2 is false, even if the default is true.
    return GetInt(key, defaultValue) == 1;
}
void LocalPrefs::SetInt(std::string_view key, int value, bool save) { Set(key, value, save); }
void LocalPrefs::SetFloat(std::string_view key, float value, bool save) { Set(key, value, save); }
void LocalPrefs::SetBool(std::string_view key, bool value, bool) { Set(key, static_cast<int>(value), true); }

void LocalPrefs::Set(std::string_view key, Json value, bool save) {
    // Loads the file first. Otherwise the next save would replace it with this one key.
    Values();
    m_values[key] = std::move(value);
    m_isChanged = true;
    if (save) Save();
}

void LocalPrefs::Save() {
    // Clears the mark along with the test, so a second Save without a change writes nothing.
    if (std::exchange(m_isChanged, false))
        m_fileWriter->Write(m_folders->User() / kFile, WriteJson(m_values, true));
}
