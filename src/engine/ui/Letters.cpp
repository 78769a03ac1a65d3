/*
 * Reads and writes UTF-8 one code point at a time and builds capitals on top of that: ToUpper
 * takes letters with Next, maps them with UpperOf and writes them with Append. Next reads broken
 * input as U+FFFD and still moves on, so loops over a text come to an end.
 */
#include "engine/ui/Letters.h"

namespace {
constexpr char32_t kBroken = 0xFFFD;

char32_t UpperOf(char32_t c) {
    if (c < 0x80) return c >= 'a' && c <= 'z' ? c - 32 : c;
    if (c >= 0xE0 && c <= 0xFE && c != 0xF7) return c - 32;
    if (c == 0xFF) return 0x178;
    // In these blocks capital and small letter are neighbours. Here the capital is even, so
    // clearing the lowest bit finds it; from 0x139 and 0x179 it is odd.
    if (c >= 0x100 && c <= 0x137 && c != 0x131) return c & ~1u;
    if (c == 0x131) return 'I';
    if (c >= 0x139 && c <= 0x148) return c & 1 ? c : c - 1;
    if (c >= 0x14A && c <= 0x177) return c & ~1u;
    if (c >= 0x179 && c <= 0x17E) return c & 1 ? c : c - 1;
    if (c >= 0x218 && c <= 0x21B) return c & ~1u;
    if (c >= 0x430 && c <= 0x44F) return c - 32;
    if (c >= 0x450 && c <= 0x45F) return c - 80;
    if (c >= 0x460 && c <= 0x481) return c & ~1u;
    if (c >= 0x48A && c <= 0x4BF) return c & ~1u;
    return c;
}
}    // namespace

char32_t letters::Next(std::string_view text, size_t& at) {
    // The place must lie within the text.
    const auto first = static_cast<unsigned char>(text[at++]);
    if (first < 0x80) return first;
    // C3 A9 has more = 1: 0xC3 & 0x1F is 3, and 3 << 6 | 0x29 gives 0xE9. Bytes 0x80 to 0xC1 can't
    // begin a letter and get 0.
    const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
    char32_t letter = first & (0x3F >> more);
    if (more == 0 || first > 0xF4) return kBroken;
    for (int i = 0; i < more; ++i) {
        // The byte that doesn't fit is not consumed, so the next call begins with it.
        if (at >= text.size() || (text[at] & 0xC0) != 0x80) return kBroken;
        letter = letter << 6 | (text[at++] & 0x3F);
    }
    return letter;
}

void letters::Append(std::string& text, char32_t letter) {
    if (letter < 0x80) {
        text += static_cast<char>(letter);
    } else if (letter < 0x800) {
        text += static_cast<char>(0xC0 | letter >> 6);
        text += static_cast<char>(0x80 | (letter & 0x3F));
    } else if (letter < 0x10000) {
        text += static_cast<char>(0xE0 | letter >> 12);
        text += static_cast<char>(0x80 | (letter >> 6 & 0x3F));
        text += static_cast<char>(0x80 | (letter & 0x3F));
    } else {
        text += static_cast<char>(0xF0 | letter >> 18);
        text += static_cast<char>(0x80 | (letter >> 12 & 0x3F));
        text += static_cast<char>(0x80 | (letter >> 6 & 0x3F));
        text += static_cast<char>(0x80 | (letter & 0x3F));
    }
}

std::string letters::ToUpper(std::string_view text) {
    std::string upper;
    upper.reserve(text.size());
    for (size_t at = 0; at < text.size();) {
        const char32_t letter = Next(text, at);
        if (letter == 0xDF)
            upper += "SS";
        else
            Append(upper, UpperOf(letter));
    }
    return upper;
}
