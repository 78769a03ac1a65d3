#pragma once

#include "core/BigAmount.h"
#include "engine/base/Enum.h"
#include "engine/base/Json.h"

#include <string>
#include <string_view>
#include <vector>

// What is wrong with the game's tables: "items, row 12 (CopperBar): ...".
class DataErrors {
public:
    void Add(std::string message) { m_messages.push_back(std::move(message)); }
    bool Empty() const { return m_messages.empty(); }
    const std::vector<std::string>& Messages() const { return m_messages; }

private:
    std::vector<std::string> m_messages;
};

// One row of the game's tables while it is read. A field that is missing or misspelled is noted with the
// row's place and answered with a default, so that readers need not care; the load then stops after the row.
class DataRow {
public:
    DataRow(const Json& json, std::string place, DataErrors& errors)
        : m_json(&json), m_place(std::move(place)), m_errors(&errors) {}

    bool Has(std::string_view key) const { return m_json->HasNonNull(key); }
    std::string Text(std::string_view key) const { return (*m_json)[key].ToText(); }    // "" when missing
    int Int(std::string_view key, int missing = 0) const;
    float Float(std::string_view key, float missing = 0) const;
    bool Bool(std::string_view key) const { return (*m_json)[key].ToBool(); }    // false when missing

    // These must be there.
    int RequiredInt(std::string_view key) const;
    float RequiredFloat(std::string_view key) const;
    BigAmount Amount(std::string_view key) const;
    std::vector<int> Ints(std::string_view key) const;
    std::vector<float> Floats(std::string_view key) const;
    std::vector<BigAmount> Amounts(std::string_view key) const;
    template <NamedEnum T>
    T Name(std::string_view key) const {    // of an enumeration, in any case
        const Json& value = (*m_json)[key];
        const std::optional<T> found = EnumFromNameIgnoringCase<T>(value.TextView());
        if (!found) FailName(key);
        return found.value_or(T{});
    }

    DataRow Inner(std::string_view key) const {    // an object inside the row
        return DataRow((*m_json)[key], m_place + ", " + std::string(key), *m_errors);
    }
    // The same row, if messages shall tell of another place.
    DataRow Named(std::string place) const { return DataRow(*m_json, std::move(place), *m_errors); }
    // The objects of a list; empty when it is missing.
    std::vector<DataRow> Rows(std::string_view key) const;
    // A table of levels has one price fewer than values, and at least one value.
    void ExpectLevels(size_t values, size_t prices) const;

    const Json& GetJson() const { return *m_json; }
    const std::string& Place() const { return m_place; }
    void Fail(std::string_view message) const;

private:
    void FailName(std::string_view key) const;
    const Json& NumberAt(std::string_view key) const;
    const Json& ArrayAt(std::string_view key) const;

    const Json* m_json;
    std::string m_place;
    DataErrors* m_errors;
};
