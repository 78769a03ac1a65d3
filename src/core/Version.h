#pragma once

#include <compare>
#include <string>
#include <string_view>

// A version of the game: two to four whole numbers, "1.0.0". Parts that aren't given count as less than 0.
struct Version {
    int major = 0, minor = 0, build = -1, revision = -1;

    auto operator<=>(const Version&) const = default;
    std::string ToText() const;
    static Version Parse(std::string_view text);    // what is no number ends the text
};

constexpr Version kGameVersion{1, 0, 0};
