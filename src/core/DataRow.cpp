/*
 * Reads typed fields from one JSON object and notes what is wrong with them in the shared
 * DataErrors. Fail only records a message and returns, so each reader goes on and still gives a
 * value. Numbers pass through NumberAt and most lists through ArrayAt, which check the kind before
 * the conversion.
 */
#include "core/DataRow.h"

#include <fmt/core.h>

// The default stands in only for an absent or null field. One that is there but is no number still
// goes through NumberAt and is noted.
int DataRow::Int(std::string_view key, int missing) const { return Has(key) ? RequiredInt(key) : missing; }

float DataRow::Float(std::string_view key, float missing) const {
    return Has(key) ? RequiredFloat(key) : missing;
}

int DataRow::RequiredInt(std::string_view key) const { return NumberAt(key).ToInt(); }

float DataRow::RequiredFloat(std::string_view key) const { return NumberAt(key).ToFloat(); }

BigAmount DataRow::Amount(std::string_view key) const {
    // Taken as text, so that an amount beyond the range of machine numbers, such as "1.5E+21",
    // comes through the same parser as a small one.
    const std::string text = Text(key);
    const std::optional<BigAmount> amount = BigAmount::Parse(text);
    if (!amount) Fail(fmt::format("\"{}\" must be an amount, not \"{}\"", key, text));
    return amount.value_or(0);
}

std::vector<int> DataRow::Ints(std::string_view key) const {
    std::vector<int> numbers;
    for (const Json& item : ArrayAt(key).GetItems()) numbers.push_back(item.ToInt());
    return numbers;
}

std::vector<float> DataRow::Floats(std::string_view key) const {
    std::vector<float> numbers;
    numbers.reserve((*m_json)[key].Size());
    for (const Json& item : ArrayAt(key).GetItems()) numbers.push_back(item.ToFloat());
    return numbers;
}

std::vector<BigAmount> DataRow::Amounts(std::string_view key) const {
    std::vector<BigAmount> amounts;
    amounts.reserve((*m_json)[key].Size());
    for (const Json& item : ArrayAt(key).GetItems()) {
        const std::optional<BigAmount> amount = BigAmount::Parse(item.ToText());
        if (!amount) Fail(fmt::format("\"{}\" must hold amounts, not \"{}\"", key, item.ToText()));
        // A bad entry becomes 0 instead of being left out, so the later ones keep their index and
        // the length still suits ExpectLevels.
        amounts.push_back(amount.value_or(0));
    }
    return amounts;
}

std::vector<DataRow> DataRow::Rows(std::string_view key) const {
    std::vector<DataRow> rows;
    // Places count from 0: the first of "prices" in "items, row 12" is "items, row 12, prices 0".
    // Each new row points into this JSON and to the same errors, so both must outlive it.
    for (const Json& item : (*m_json)[key].GetItems())
        rows.emplace_back(item, fmt::format("{}, {} {}", m_place, key, rows.size()), *m_errors);
    return rows;
}

void DataRow::ExpectLevels(size_t values, size_t prices) const {
    // Five values need four prices. Adding 1 to the prices avoids 0 - 1, which would wrap around
    // in size_t, and makes an empty table fail too.
    if (values != prices + 1) Fail(fmt::format("{} levels can't have {} prices", values, prices));
}

void DataRow::Fail(std::string_view message) const { m_errors->Add(fmt::format("{}: {}", m_place, message)); }

void DataRow::FailName(std::string_view key) const {
    Fail(Has(key) ? fmt::format("\"{}\" can't be \"{}\"", key, Text(key))
                  : fmt::format("\"{}\" is missing", key));
}

const Json& DataRow::NumberAt(std::string_view key) const {
    const Json& value = (*m_json)[key];
    // Text counts as a number when BigAmount can parse it, so "12" in quotes passes.
    const bool isNumber = value.IsNumber() || (value.IsText() && BigAmount::Parse(value.TextView()));
    if (!isNumber) Fail(fmt::format("\"{}\" must be a number", key));
    return value;
}

const Json& DataRow::ArrayAt(std::string_view key) const {
    const Json& value = (*m_json)[key];
    if (!value.IsArray()) Fail(fmt::format("\"{}\" must be a list", key));
    return value;
}
