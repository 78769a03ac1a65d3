#pragma once

#include <concepts>
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <variant>

class BigAmount;

// Numbers as players read them: decimal digits, halves rounded away from zero. Patterns:
//
//     "0", "0."    a whole number            2.5 -> 3
//     "0.#"        at most one decimal       2.25 -> 2.3, 2 -> 2
//     "0.00"       exactly two decimals      0.5 -> 0.50
//     "00"         at least two digits       7 -> 07
//     "F1"         the same as "0.0"
//     ""           as many digits as it takes
std::string FormatNumber(double number, std::string_view pattern);
std::string FormatNumber(float number, std::string_view pattern);    // looks no further than 7 digits

// What fills a place in a text: a number or another text.
class TextArgument {
public:
    template <std::integral T>
    TextArgument(T value) : m_value(static_cast<int64_t>(value)) {}
    TextArgument(float value) : m_value(value) {}
    TextArgument(double value) : m_value(value) {}
    TextArgument(std::string value) : m_value(std::move(value)) {}
    TextArgument(std::string_view value) : m_value(std::string(value)) {}
    TextArgument(const char* value) : m_value(std::string(value)) {}
    TextArgument(const BigAmount& value);    // as files write it; players want ToIdleString()

    const std::string* Text() const { return std::get_if<std::string>(&m_value); }    // none for a number
    std::string Format(std::string_view pattern) const;    // a text has no use for the pattern

private:
    std::variant<int64_t, float, double, std::string> m_value;
};

// Fills "{0}" and "{1:00}" with arguments; "{{" is a brace. None if the text is malformed or names an
// argument that isn't there.
std::optional<std::string> FormatText(std::string_view format, std::span<const TextArgument> arguments);
