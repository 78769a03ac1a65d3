/*
 * Writes numbers by patterns such as "0.0#" or "F2", and fills arguments into places like "{0:00}"
 * of a format. FormatText cuts out each place and asks its argument, which chooses by the kind of
 * its value. Numbers with a pattern go through Format, which rounds their decimal digits in Digits
 * and builds the text from these, without regard to the locale.
 */
#include "core/TextFormat.h"

#include "core/BigAmount.h"
#include "engine/base/ParseNumber.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace {
struct Pattern {
    int wholeDigits = 1;    // at least
    int decimals = 0;       // always shown
    int mostDecimals = 0;
};

// "00.0##" reads as two whole digits, one fixed decimal and three at most. A "0" behind a "#", or
// anything but zeros before the point, is refused.
std::optional<Pattern> ReadPattern(std::string_view text) {
    const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
    if (text.size() == 2 && (text[0] == 'F' || text[0] == 'f') && isDigit(text[1]))
        return Pattern{1, text[1] - '0', text[1] - '0'};
    // Without a point this is the length of the text, which leaves the decimals empty.
    const size_t point = std::min(text.find('.'), text.size());
    const std::string_view whole = text.substr(0, point);
    const std::string_view decimals = text.substr(std::min(point + 1, text.size()));
    const size_t zeros = std::min(decimals.find_first_not_of('0'), decimals.size());
    if (whole.empty() || whole.find_first_not_of('0') != whole.npos ||
        decimals.find_first_not_of('#', zeros) != decimals.npos)
        return std::nullopt;
    return Pattern{static_cast<int>(whole.size()), static_cast<int>(zeros),
                   static_cast<int>(decimals.size())};
}

// The shortest text that reads back as the same number; a very large one may come with an
// exponent.
std::string WithoutPattern(auto number) {
    char text[400];
    const auto end = std::to_chars(text, std::end(text), number).ptr;
    return std::string(text, end);
}

// The decimal digits of a number, and how many of them stand before the point (0 or less for fractions).
struct Digits {
    std::string digits;
    int whole = 0;

    // 1234.5 with 7 significant digits is written as "1.234500e+03": the digits are 1234500, and
    // whole is 4. The size must not be negative, and at least 2 digits are needed, or there is no
    // point to skip.
    Digits(double size, int significant) {
        char text[64];
        const auto end =
            std::to_chars(text, std::end(text), size, std::chars_format::scientific, significant - 1).ptr;
        char* power = std::find(text, end, 'e');    // "1.2345e+03"
        digits.assign(1, text[0]);
        digits.append(text + 2, power);
        // from_chars accepts a minus but no plus, so the plus is stepped over.
        std::from_chars(power[1] == '+' ? power + 2 : power + 1, end, whole);
        ++whole;
    }

    // Cuts behind so many decimals, halves up.
    void Round(int decimals) {
        const int kept = whole + decimals;
        if (kept >= static_cast<int>(digits.size())) return;
        // With kept at 0 the first digit still decides: 0.6 without decimals becomes 1. Below 0
        // the number is too small to round up.
        const bool up = kept >= 0 && digits[kept] >= '5';
        digits.resize(std::max(kept, 0));
        if (!up) return;
        size_t place = digits.size();
        while (place > 0 && digits[place - 1] == '9') digits[--place] = '0';
        if (place > 0) {
            ++digits[place - 1];
        } else {
            // All the digits were nines: 9.96 with one decimal goes from "99" to "00" to "100",
            // and whole grows to 2, which gives 10.0.
            digits.insert(digits.begin(), '1');
            ++whole;
        }
    }

    // Places outside the digits read as 0, which pads the number on both sides.
    char At(int place) const {    // counted from the point
        const int index = whole + place;
        return index >= 0 && index < static_cast<int>(digits.size()) ? digits[index] : '0';
    }
};

std::string Format(double number, std::string_view text, int significantDigits) {
    if (std::isnan(number)) return "NaN";
    if (std::isinf(number)) return number > 0 ? "Infinity" : "-Infinity";
    const Pattern pattern = ReadPattern(text).value_or(Pattern());
    Digits digits(std::abs(number), significantDigits);
    digits.Round(pattern.mostDecimals);

    std::string out;
    for (int place = -std::max(digits.whole, pattern.wholeDigits); place < 0; ++place)
        out += digits.At(place);
    // Optional zeros at the end are dropped: 1.5 under "0.0##" stays 1.5.
    int decimals = pattern.mostDecimals;
    while (decimals > pattern.decimals && digits.At(decimals - 1) == '0') --decimals;
    if (decimals > 0) out += '.';
    for (int place = 0; place < decimals; ++place) out += digits.At(place);
    // What rounds to zero loses its minus: -0.04 with one decimal is 0.0.
    const bool isZero = out.find_first_not_of("0.") == out.npos;
    return number < 0 && !isZero ? "-" + out : out;
}
}    // namespace

std::string FormatNumber(double number, std::string_view pattern) {
    // Infinity and NaN go to Format even without a pattern, for its spelling of them.
    return pattern.empty() && std::isfinite(number) ? WithoutPattern(number) : Format(number, pattern, 15);
}

std::string FormatNumber(float number, std::string_view pattern) {
    return pattern.empty() && std::isfinite(number) ? WithoutPattern(number) : Format(number, pattern, 7);
}

// Already text from here on, so a pattern no longer changes it.
TextArgument::TextArgument(const BigAmount& value) : m_value(value.ToText()) {}

std::string TextArgument::Format(std::string_view pattern) const {
    if (const std::string* text = Text()) return *text;
    if (const int64_t* whole = std::get_if<int64_t>(&m_value))
        return pattern.empty() ? std::to_string(*whole) : FormatNumber(static_cast<double>(*whole), pattern);
    if (const float* number = std::get_if<float>(&m_value)) return FormatNumber(*number, pattern);
    return FormatNumber(std::get<double>(m_value), pattern);
}

std::optional<std::string> FormatText(std::string_view format, std::span<const TextArgument> arguments) {
    std::string out;
    while (!format.empty()) {
        const size_t brace = format.find_first_of("{}");
        out += format.substr(0, brace);
        if (brace == format.npos) break;
        format.remove_prefix(brace);
        // Doubled braces stand for one, and are tested before places: "{{0}}" gives "{0}".
        if (format.size() > 1 && format[1] == format[0]) {
            out += format[0];
            format.remove_prefix(2);
            continue;
        }
        const size_t end = format.find('}');
        if (format[0] == '}' || end == format.npos) return std::nullopt;
        const std::string_view place = format.substr(1, end - 1);    // "1:00"
        format.remove_prefix(end + 1);

        const size_t colon = std::min(place.find(':'), place.size());
        const std::optional<size_t> index = ParseNumber<size_t>(place.substr(0, colon));
        const std::string_view pattern = place.substr(std::min(colon + 1, place.size()));
        // Format would fall back to a plain whole number for an unreadable pattern; checked here,
        // it fails the whole text instead.
        if (!index || *index >= arguments.size() || (!pattern.empty() && !ReadPattern(pattern)))
            return std::nullopt;
        out += arguments[*index].Format(pattern);
    }
    return out;
}
