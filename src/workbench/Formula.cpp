/*
 * Works out a formula while reading it, without building a tree. Sum calls Product, Product calls
 * Power and Power calls Atom, so what binds tighter is worked out deeper down; brackets and
 * function arguments lead back to Sum. The methods share the reading position and the first error.
 * After an error the position stands at the end, so the open calls return without reading on.
 */
#include "workbench/Formula.h"

#include <fmt/core.h>

#include <cctype>
#include <charconv>
#include <cmath>
#include <cstdlib>

namespace {
class Parser {
public:
    Parser(std::string_view text, const FormulaNames& names) : m_text(text), m_names(names) {}

    FormulaResult Run() {
        const double value = Sum();
        // A formula must be used up: "2 3" and "2L" stop after the 2 and fail here, as nothing
        // multiplies unless "*" is written.
        if (m_error.empty() && !Peek("")) Fail("what follows makes no sense");
        // Division by zero isn't checked where it happens; the infinity or NaN that comes of it is
        // caught here.
        if (m_error.empty() && !std::isfinite(value)) m_error = "the result is no number";
        // With an error the value means nothing: "1 +" gives 1 and an error.
        return {value, m_error.empty() ? "" : fmt::format("{} in \"{}\"", m_error, m_text)};
    }

private:
    // Works from left to right: "10 - 4 - 3" is 3, not 9.
    double Sum() {
        double value = Product();
        for (;;) {
            if (Take('+'))
                value += Product();
            else if (Take('-'))
                value -= Product();
            else
                return value;
        }
    }

    double Product() {
        double value = Power();
        for (;;) {
            if (Take('*'))
                value *= Power();
            else if (Take('/'))
                value /= Power();
            else
                return value;
        }
    }

    // The minus takes in the whole power, so "-2 ^ 2" is -4. The exponent is read by Power again,
    // which makes "2 ^ 3 ^ 2" equal 2 ^ 9 = 512 and allows "2 ^ -1".
    double Power() {
        if (Take('-')) return -Power();
        const double base = Atom();
        return Take('^') ? std::pow(base, Power()) : base;
    }

    double Atom() {
        if (Take('(')) return Closed(Sum());
        SkipBlanks();
        const char* begin = m_text.data() + m_position;
        const char* end = m_text.data() + m_text.size();
        double number = 0;
        // Tried before names, so a name can't begin with a digit.
        if (const auto [rest, error] = std::from_chars(begin, end, number); error == std::errc()) {
            m_position = rest - m_text.data();
            return number;
        }
        size_t length = 0;
        while (begin + length < end && std::isalnum(static_cast<unsigned char>(begin[length]))) ++length;
        const std::string_view name(begin, length);
        m_position += length;
        if (name.empty()) return Fail("a number is missing");
        if (Take('(')) return Function(name);
        const std::optional<double> value = m_names(name);
        return value ? *value : Fail(fmt::format("\"{}\" means nothing here", name));
    }

    // The opening bracket is already taken. Closed takes the one at the end, so a surplus argument
    // is reported as an open bracket.
    double Function(std::string_view name) {
        const double first = Sum();
        if (name == "floor") return Closed(std::floor(first));
        if (!Take(',')) return Fail("a comma is missing");
        const double second = Sum();
        if (name == "min") return Closed(std::min(first, second));
        if (name == "max") return Closed(std::max(first, second));
        if (name == "digits") return Closed(KeepDigits(first, static_cast<int>(second)));
        return Fail(fmt::format("there is no function \"{}\"", name));
    }

    double Closed(double value) { return Take(')') ? value : Fail("a bracket stays open"); }

    void SkipBlanks() {
        while (m_position < m_text.size() && m_text[m_position] == ' ') ++m_position;
    }
    // Skips blanks even when the answer is no. An empty text asks whether the formula is at its
    // end.
    bool Peek(std::string_view next) {
        SkipBlanks();
        return next.empty() ? m_position == m_text.size() : m_text.substr(m_position).starts_with(next);
    }
    bool Take(char sign) {
        if (!Peek(std::string_view(&sign, 1))) return false;
        ++m_position;
        return true;
    }
    // Keeps the first error, since later ones merely follow from it. The 0 lets callers return the
    // failure as a value.
    double Fail(std::string_view message) {
        if (m_error.empty()) m_error = message;
        m_position = m_text.size();
        return 0;
    }

    std::string_view m_text;
    const FormulaNames& m_names;
    size_t m_position = 0;
    std::string m_error;
};
}    // namespace

FormulaResult WorkOut(std::string_view formula, const FormulaNames& names) {
    return Parser(formula, names).Run();
}

// Rounds by writing the number in scientific form and reading it back: 1234.5 with 2 digits
// becomes "1.2e+03", which is 1200. Fewer than 1 digit counts as 1.
double KeepDigits(double value, int digits) {
    return std::strtod(fmt::format("{:.{}e}", value, std::max(digits, 1) - 1).c_str(), nullptr);
}
