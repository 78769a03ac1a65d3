#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <string_view>

class FileWriter;
class GameFolders;

// What this device remembers beside the saved game: language, music, sounds. Reading never fails: a value
// that is missing or of another kind is the caller's default. Values are written to disk when a caller says
// so (save), and when the game ends; the game never waits for the disk.
class LocalPrefs {
public:
    int GetInt(std::string_view key, int defaultValue) const;
    void SetInt(std::string_view key, int value, bool save);
    float GetFloat(std::string_view key, float defaultValue) const;
    void SetFloat(std::string_view key, float value, bool save);
    bool GetBool(std::string_view key, bool defaultValue) const;    // true only if 1 is stored
    void SetBool(std::string_view key, bool value, bool save);      // is always saved at once

    template <NamedEnum T>
    T GetEnum(std::string_view key, T defaultValue) const {
        return EnumFromName<T>(GetText(key)).value_or(defaultValue);
    }
    template <NamedEnum T>
    void SetEnum(std::string_view key, T value, bool save) {
        Set(key, EnumName(value), save);
    }

    bool HasKey(std::string_view key) const { return Values().Has(key); }
    void Save();

private:
    const Json& Values() const;    // read from disk at first use
    std::string_view GetText(std::string_view key) const { return Values()[key].TextView(); }
    void Set(std::string_view key, Json value, bool save);

    Injected<FileWriter> m_fileWriter;
    Injected<GameFolders> m_folders;
    mutable Json m_values;
    bool m_isChanged = false;
};
