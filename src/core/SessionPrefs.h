#pragma once

#include "engine/base/Enum.h"

#include <string>
#include <string_view>
#include <unordered_map>

// What screens remember while the game runs: the last selection, tab or scroll position. Selling the camp and
// changing the campaign clear it, since a selection of one economy means nothing in another. Numbers, decimal
// numbers and texts have keys of their own; a flag is a number, an enumeration a text.
class SessionPrefs {
public:
    int GetInt(const std::string& key, int defaultValue) const { return Find(m_intMap, key, defaultValue); }
    void SetInt(const std::string& key, int value) { m_intMap[key] = value; }
    float GetFloat(const std::string& key, float defaultValue) const {
        return Find(m_floatMap, key, defaultValue);
    }
    void SetFloat(const std::string& key, float value) { m_floatMap[key] = value; }
    std::string GetString(const std::string& key, const std::string& defaultValue) const {
        return Find(m_stringMap, key, defaultValue);
    }
    void SetString(const std::string& key, std::string value) { m_stringMap[key] = std::move(value); }

    bool GetBool(const std::string& key, bool defaultValue) const { return GetInt(key, defaultValue) == 1; }
    void SetBool(const std::string& key, bool value) { SetInt(key, value); }
    template <NamedEnum T>
    T GetEnum(const std::string& key, T defaultValue) const {
        return EnumFromName<T>(GetString(key, "")).value_or(defaultValue);
    }
    template <NamedEnum T>
    void SetEnum(const std::string& key, T value) {
        SetString(key, EnumName(value));
    }

    bool HasKey(const std::string& key) const {
        return m_intMap.contains(key) || m_stringMap.contains(key) || m_floatMap.contains(key);
    }
    void DeleteKey(const std::string& key) {    // of all three kinds
        m_intMap.erase(key);
        m_floatMap.erase(key);
        m_stringMap.erase(key);
    }
    void Reset() { *this = SessionPrefs(); }

private:
    template <class T>
    using Map = std::unordered_map<std::string, T>;

    template <class T>
    static T Find(const Map<T>& map, const std::string& key, const T& defaultValue) {
        const auto found = map.find(key);
        return found == map.end() ? defaultValue : found->second;
    }

    Map<float> m_floatMap;
    Map<int> m_intMap;
    Map<std::string> m_stringMap;
};
