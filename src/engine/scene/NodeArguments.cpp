/*
 * Copies a value and replaces the braces in its texts. FillIn goes down through lists and objects
 * and gives texts to FillInText, which looks up plain names itself and leaves other expressions to
 * Sum. All of them share one error text, which keeps the first fault while the work goes on, so
 * that there is a result in any case.
 */
#include "engine/scene/NodeArguments.h"

#include <fmt/core.h>

#include <algorithm>
#include <cctype>
#include <charconv>

namespace {
bool IsNameStart(char c) { return std::isalpha(static_cast<unsigned char>(c)) || c == '_'; }

// Sums, products and brackets over numbers and arguments.
class Sum {
public:
    Sum(std::string_view text, const NodeArguments& arguments, std::string& error)
        : m_text(text), m_arguments(arguments), m_error(error) {}

    // What is left over is a fault: "2 3" reads 2 and stops before the 3.
    double Read() {
        const double result = ReadSum();
        if (!AtEnd()) Fail("cannot be worked out");
        return result;
    }

private:
    // Moves past spaces before it looks, so that Take and ReadFactor start at a character that
    // matters.
    bool AtEnd() {
        while (m_at < m_text.size() && m_text[m_at] == ' ') ++m_at;
        return m_at >= m_text.size();
    }
    bool Take(char c) {
        if (AtEnd() || m_text[m_at] != c) return false;
        ++m_at;
        return true;
    }
    // Going to the end stops the loops of all callers, and Read then finds nothing left to
    // complain about.
    void Fail(std::string_view why) {
        if (m_error.empty()) m_error = fmt::format("\"{{{}}}\" {}", m_text, why);
        m_at = m_text.size();
    }

    // Works from left to right, so 10-4-3 is 3. Products are read whole before they are added:
    // with i = 2, "i*216+20" is 432+20 = 452.
    double ReadSum() {
        double sum = ReadProduct();
        for (;;) {
            if (Take('+'))
                sum += ReadProduct();
            else if (Take('-'))
                sum -= ReadProduct();
            else
                return sum;
        }
    }

    double ReadProduct() {
        double product = ReadFactor();
        for (;;) {
            if (Take('*'))
                product *= ReadFactor();
            else if (Take('/'))
                product /= ReadFactor();
            else
                return product;
        }
    }

    double ReadFactor() {
        // Binds to the next factor alone and may repeat: "2*-3" is -6.
        if (Take('-')) return -ReadFactor();
        if (Take('(')) {
            const double inner = ReadSum();
            if (!Take(')')) Fail("lacks a bracket");
            return inner;
        }
        if (AtEnd()) return Fail("ends too early"), 0;
        const size_t begin = m_at;
        if (IsNameStart(m_text[m_at])) {
            while (m_at < m_text.size() && (IsNameStart(m_text[m_at]) || std::isdigit(m_text[m_at]))) ++m_at;
            const std::string_view name = m_text.substr(begin, m_at - begin);
            const Json* value = m_arguments.Find(name);
            if (!value) return Fail(fmt::format("names no argument: {}", name)), 0;
            return value->ToDouble();
        }
        double number = 0;
        // Needs no terminator, which matters as the text is a view into a longer one. It stops
        // after the number and leaves the rest to the callers.
        const auto [end, error] =
            std::from_chars(m_text.data() + m_at, m_text.data() + m_text.size(), number);
        if (error != std::errc()) return Fail("cannot be worked out"), 0;
        m_at = end - m_text.data();
        return number;
    }

    std::string_view m_text;
    const NodeArguments& m_arguments;
    std::string& m_error;
    size_t m_at = 0;
};
}    // namespace

void NodeArguments::Set(std::string name, Json value) {
    for (auto& [known, old] : m_values)
        if (known == name) {
            old = std::move(value);
            return;
        }
    m_values.emplace_back(std::move(name), std::move(value));
}

// The pointer holds until the next Set, which may move the values.
const Json* NodeArguments::Find(std::string_view name) const {
    for (const auto& [known, value] : m_values)
        if (known == name) return &value;
    return nullptr;
}

Json NodeArguments::FillIn(const Json& value, std::string& error) const {
    if (value.IsText()) {
        if (value.TextView().find('{') == std::string_view::npos) return value;
        Json filled = FillInText(value.TextView(), error);
        // The new text or argument takes the line of the text it replaces, so that later errors
        // point at the place of use.
        filled.SetLine(value.Line());
        return filled;
    }
    if (!value.IsArray() && !value.IsObject()) return value;

    Json filled = value.IsArray() ? Json::Array() : Json::Object();
    filled.SetLine(value.Line());
    for (const Json& item : value.GetItems()) filled.Add(FillIn(item, error));
    // A member that becomes null by filling in is left out, as if it had not been written; one
    // written as null stays.
    for (const auto& [key, member] : value.GetMembers())
        if (Json inner = FillIn(member, error); !inner.IsNull() || member.IsNull())
            filled[key] = std::move(inner);
    return filled;
}

Json NodeArguments::FillInText(std::string_view text, std::string& error) const {
    std::string filled;
    for (size_t at = 0; at < text.size();) {
        const size_t open = text.find('{', at);
        const size_t close = open == std::string_view::npos ? open : text.find('}', open);
        if (close == std::string_view::npos) {
            // A brace that is never closed is ordinary text, as is all after it.
            filled += text.substr(at);
            break;
        }
        filled += text.substr(at, open - at);
        // Must come before the branches below, which go straight on to the next round.
        at = close + 1;

        const std::string_view inside = text.substr(open + 1, close - open - 1);
        const bool isPlain = std::all_of(inside.begin(), inside.end(),
                                         [](unsigned char c) { return std::isalnum(c) || c == '_'; });
        if (inside.empty() || (isPlain && !IsNameStart(inside.front()))) {    // "{0}" is the text's own
            filled += text.substr(open, close - open + 1);
            continue;
        }
        // Only a text that is one pair of braces keeps the argument's kind: a list stays a list in
        // "{look}", but becomes part of a text in "row {look}".
        const bool isAll = open == 0 && close + 1 == text.size();
        if (isPlain) {
            const Json* value = Find(inside);
            if (!value && error.empty()) error = fmt::format("There is no argument \"{}\"", inside);
            if (isAll) return value ? *value : Json(nullptr);
            filled += value ? value->ToText() : "";
            continue;
        }
        const double result = Sum(inside, *this, error).Read();
        if (isAll) return result;
        filled += Json(result).ToText();
    }
    return filled;
}
