/*
 * Holds the six neighbour steps of a cell and turns cells into text and back, with Parse splitting
 * at the first comma.
 */
#include "core/HexCoord.h"

#include "engine/base/ParseNumber.h"

#include <fmt/core.h>

// Neighbor picks a step by index, so the order counts. Opposite steps lie three apart: 0 is {0,
// -1}, 3 is {0, 1}.
const std::array<HexCoord, 6> HexCoord::directions = {{{0, -1}, {-1, 0}, {-1, 1}, {0, 1}, {1, 0}, {1, -1}}};

std::string HexCoord::ToString() const { return fmt::format("{},{}", q, r); }

std::string HexCoord::ToReadableString() const { return fmt::format("Hex position q:{}, r:{}", q, r); }

namespace {
std::optional<int> ParseTrimmed(std::string_view text) {
    const size_t begin = text.find_first_not_of(" \t\r\n");
    if (begin == std::string_view::npos) return std::nullopt;
    text = text.substr(begin, text.find_last_not_of(" \t\r\n") - begin + 1);
    // "+3" goes on as "3", but "+-3" keeps its plus, or it would go on as "-3".
    if (text.starts_with('+') && !text.starts_with("+-")) text.remove_prefix(1);
    return ParseNumber<int>(text);
}
}    // namespace

std::optional<HexCoord> HexCoord::Parse(std::string_view text) {
    std::string plain(text);
    std::erase(plain, '"');
    const size_t comma = plain.find(',');
    if (comma == std::string::npos) return std::nullopt;
    const std::optional<int> q = ParseTrimmed(std::string_view(plain).substr(0, comma));
    const std::optional<int> r = ParseTrimmed(std::string_view(plain).substr(comma + 1));
    if (!q || !r) return std::nullopt;
    return HexCoord{*q, *r};
}
