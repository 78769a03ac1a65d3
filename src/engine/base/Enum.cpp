/*
 * Splits an enumeration's source text at its commas into names and values. The names are views
 * into that text, which must outlive them.
 */
#include "engine/base/Enum.h"

std::vector<EnumEntry> ParseEnumText(std::string_view text) {
    const auto trim = [](std::string_view part) {
        const size_t begin = part.find_first_not_of(" \n\t");
        return begin == part.npos ? std::string_view()
                                  : part.substr(begin, part.find_last_not_of(" \n\t") - begin + 1);
    };
    std::vector<EnumEntry> entries;
    int next = 0;
    while (!text.empty()) {
        const size_t comma = std::min(text.find(','), text.size());
        const std::string_view entry = text.substr(0, comma);
        text.remove_prefix(std::min(comma + 1, text.size()));
        const size_t equals = std::min(entry.find('='), entry.size());
        if (equals < entry.size()) {
            const std::string_view number = trim(entry.substr(equals + 1));
            // Text that is no number leaves the running count as it was. "Simple, Tiled = 4,
            // Sliced" gives 0, 4 and 5.
            std::from_chars(number.data(), number.data() + number.size(), next);
        }
        if (const std::string_view name = trim(entry.substr(0, equals)); !name.empty())
            entries.push_back({name, next++});
    }
    // EnumName searches by halves and needs this order. Being stable, the sort keeps the first of
    // several names for one value in front.
    std::stable_sort(entries.begin(), entries.end(),
                     [](const EnumEntry& a, const EnumEntry& b) { return a.value < b.value; });
    return entries;
}
