#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// UTF-8 texts, letter by letter.
namespace letters {
// The letter that begins at this place, which moves behind it. A broken one reads as U+FFFD.
char32_t Next(std::string_view text, size_t& at);
void Append(std::string& text, char32_t letter);

// Capitals of Latin and Cyrillic letters; one letter may become two.
std::string ToUpper(std::string_view text);

// A space without width, for long words: a line may end there.
constexpr char32_t kSeam = 0x200B;

inline bool IsSpace(char32_t letter) {
    return letter == ' ' || letter == 0xA0 || letter == 0x202F || letter == 0x2009 || letter == kSeam;
}
// A line may end at it: not at the spaces within "12 400".
inline bool IsBreakingSpace(char32_t letter) { return letter == ' ' || letter == 0x2009 || letter == kSeam; }
}    // namespace letters
