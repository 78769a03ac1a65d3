#pragma once

#include <array>
#include <compare>
#include <functional>
#include <optional>
#include <string>
#include <string_view>

// A cell of the skill trees, in axial coordinates. Saves and data name skills by its text "q,r".
struct HexCoord {
    int q = 0, r = 0;

    // On screen: up, up-left, down-left, down, down-right, up-right.
    static const std::array<HexCoord, 6> directions;

    HexCoord Neighbor(int direction) const { return *this + directions.at(direction); }
    HexCoord operator+(HexCoord other) const { return {q + other.q, r + other.r}; }
    HexCoord operator-(HexCoord other) const { return {q - other.q, r - other.r}; }
    auto operator<=>(const HexCoord&) const = default;

    std::string ToString() const;            // "3,-2"
    std::string ToReadableString() const;    // "Hex position q:3, r:-2"
    // Blanks and quotation marks around the numbers are fine; none if it isn't two whole numbers.
    static std::optional<HexCoord> Parse(std::string_view text);
};

template <>
struct std::hash<HexCoord> {
    size_t operator()(HexCoord cell) const noexcept {
        return static_cast<size_t>(static_cast<unsigned>(cell.q)) * 0x9E3779B97F4A7C15u ^
               static_cast<unsigned>(cell.r);
    }
};
