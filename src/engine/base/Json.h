#pragma once

#include <concepts>
#include <cstdint>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

// A JSON document, or a part of one. Objects keep the order in which their keys were first set. Numbers are
// doubles and are written with 17 digits, so that times and amounts come back bit for bit.
//
// Reading never fails: a missing key is an absent node, which again has only absent nodes, and every node
// turns into whatever is asked for, by the rules beside each conversion.
class Json {
public:
    enum class Kind { Absent, Null, Bool, Number, Text, Array, Object };
    using Items = std::vector<Json>;
    using Member = std::pair<std::string, Json>;
    using Members = std::vector<Member>;

    Json() = default;    // absent
    Json(std::nullptr_t) : m_value(Nothing{}) {}
    Json(bool value) : m_value(value) {}
    template <class T>
    requires(std::integral<T> || std::floating_point<T>) Json(T value)
        : m_value(static_cast<double>(value)) {}
    Json(std::string value) : m_value(std::move(value)) {}
    Json(std::string_view value) : m_value(std::string(value)) {}
    Json(const char* value) : m_value(std::string(value)) {}

    static Json Array(Items items = {});
    static Json Object(Members members = {});

    Kind GetKind() const { return static_cast<Kind>(m_value.index()); }
    bool IsAbsent() const { return GetKind() == Kind::Absent; }
    bool IsNull() const { return GetKind() == Kind::Null; }
    bool IsNumber() const { return GetKind() == Kind::Number; }
    bool IsText() const { return GetKind() == Kind::Text; }
    bool IsArray() const { return GetKind() == Kind::Array; }
    bool IsObject() const { return GetKind() == Kind::Object; }

    // Of objects: the node under a key, absent if there is none. Of arrays: by place.
    const Json& operator[](std::string_view key) const;
    const Json& operator[](const char* key) const { return (*this)[std::string_view(key)]; }
    const Json& At(size_t index) const;
    bool Has(std::string_view key) const { return !(*this)[key].IsAbsent(); }
    bool HasNonNull(std::string_view key) const { return (*this)[key].GetKind() > Kind::Null; }
    size_t Size() const;    // of arrays and objects, else 0

    // The node to write to. An absent or null node becomes an object or array by being written to.
    Json& operator[](std::string_view key);
    Json& operator[](const char* key) { return (*this)[std::string_view(key)]; }
    void Add(Json item);
    bool Remove(std::string_view key);

    // "for (const Json& row : rows.GetItems())", "for (const auto& [key, value] : node.GetMembers())"; empty
    // for nodes of other kinds.
    const Items& GetItems() const;
    const Members& GetMembers() const;
    Items& GetItems();
    Members& GetMembers();

    // Text of a text; a number's shortest text that reads back the same; "" of anything else.
    std::string ToText() const;
    // The text without a copy; empty for anything but a text.
    std::string_view TextView() const;
    // A number; a text read as a decimal number with a point; else 0.
    double ToDouble() const;
    float ToFloat() const { return static_cast<float>(ToDouble()); }
    // Truncated toward zero, saturated at the ends; infinite and NaN give the lowest value.
    int32_t ToInt() const;
    int64_t ToInt64() const;
    uint32_t ToUint() const;    // a negative number wraps through int64_t
    // A flag; of a text whether it is "true" in any case; of a number whether it isn't 0.
    bool ToBool() const;

    int Line() const { return m_line; }    // in the file it was read from, from 1; 0 when made in code
    void SetLine(int line);                // here and in everything below: what one file takes from another

    bool operator==(const Json& other) const;

private:
    friend class JsonBuilder;
    struct Missing {
        bool operator==(const Missing&) const = default;
    };
    struct Nothing {
        bool operator==(const Nothing&) const = default;
    };
    struct Map {
        Members members;
        bool operator==(const Map& other) const;
    };

    std::variant<Missing, Nothing, bool, double, std::string, Items, Map> m_value;    // in the order of Kind
    int m_line = 0;
};

struct JsonResult {
    Json document;        // absent when the text could not be read
    std::string error;    // "line 12: Missing a comma"
    explicit operator bool() const { return error.empty(); }
};

// Comments and trailing commas are allowed: designers write such files by hand.
JsonResult ReadJson(std::string_view text);
// One line, or indented by four spaces for people.
std::string WriteJson(const Json& node, bool readable = false);
