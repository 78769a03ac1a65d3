#pragma once

#include <algorithm>
#include <cctype>
#include <charconv>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// An enumeration whose names are known at run time; data, saves and preferences store them by name:
//     ENUM(CampaignType, Undefined, Main, Desert, Rocks, Cliffs)
//     NESTED_ENUM(Kind, Simple, Tiled = 4)        // inside a class
// Values count up from 0, or from the last one that is given as a plain number.
#define ENUM(Name, ...)              \
    enum class Name { __VA_ARGS__ }; \
    constexpr std::string_view EnumText(Name) { return #__VA_ARGS__; }

#define NESTED_ENUM(Name, ...)       \
    enum class Name { __VA_ARGS__ }; \
    friend constexpr std::string_view EnumText(Name) { return #__VA_ARGS__; }

template <class T>
concept NamedEnum = std::is_enum_v<T> && requires(T value) {
    EnumText(value);
};

// How many names there are: "static_assert(std::size(kLooks) == EnumCount<CurrencyType>())".
template <NamedEnum T>
constexpr size_t EnumCount() {
    constexpr std::string_view text = EnumText(T{});
    return 1 + std::count(text.begin(), text.end(), ',');
}

struct EnumEntry {
    std::string_view name;
    int value;
};

// "Undefined, Simple = 3, Tiled" as entries, ascending by value.
std::vector<EnumEntry> ParseEnumText(std::string_view text);

template <NamedEnum T>
const std::vector<EnumEntry>& EnumEntries() {
    static const std::vector<EnumEntry> entries = ParseEnumText(EnumText(T{}));
    return entries;
}

// The value's name, or its number as decimal text where it has none.
template <NamedEnum T>
std::string EnumName(T value) {
    const std::vector<EnumEntry>& entries = EnumEntries<T>();
    const int number = static_cast<int>(value);
    const auto found =
        std::lower_bound(entries.begin(), entries.end(), number,
                         [](const EnumEntry& entry, int wanted) { return entry.value < wanted; });
    return found != entries.end() && found->value == number ? std::string(found->name)
                                                            : std::to_string(number);
}

template <NamedEnum T>
std::optional<T> EnumFromName(std::string_view name) {
    for (const EnumEntry& entry : EnumEntries<T>())
        if (entry.name == name) return static_cast<T>(entry.value);
    return std::nullopt;
}

template <NamedEnum T>
std::optional<T> EnumFromNameIgnoringCase(std::string_view name) {
    const auto same = [](unsigned char a, unsigned char b) { return std::tolower(a) == std::tolower(b); };
    for (const EnumEntry& entry : EnumEntries<T>())
        if (std::equal(entry.name.begin(), entry.name.end(), name.begin(), name.end(), same))
            return static_cast<T>(entry.value);
    return std::nullopt;
}
