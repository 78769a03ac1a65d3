/*
 * Turns JSON text into a tree of nodes and back, and lets callers read, convert and change that
 * tree. In ReadJson the library's reader sends events to JsonBuilder, which keeps the containers
 * still open on a stack and files each finished node into its parent. Const access answers from
 * shared empty objects and leaves a node alone, while non-const access converts the node to the
 * kind it needs. WriteJson walks the tree recursively through Append.
 */
#include "engine/base/Json.h"

#include "engine/base/ParseNumber.h"

#include <rapidjson/error/en.h>
#include <rapidjson/memorystream.h>
#include <rapidjson/reader.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <cstddef>
#include <limits>
#include <unordered_map>

namespace {
// The const lookups return references, so a miss needs something to refer to that outlives the
// call.
const Json kAbsent;
const Json::Items kNoItems;
const Json::Members kNoMembers;

// Shortest text that reads back as the same number.
void AppendNumber(std::string& text, double number) {
    if (!std::isfinite(number)) {
        text += "null";    // the format has no such numbers
        return;
    }
    if (number == 0 && std::signbit(number)) {
        text += "-0.0";    // a whole -0 would be read as 0
        return;
    }
    char buffer[32];
    // Below 1e17 the cast to int64_t can't overflow. Without this branch 100000 would come out as
    // "1e+05", which is shorter but no longer looks like a whole number.
    const bool isWhole = number == std::trunc(number) && std::abs(number) < 1e17;
    const auto end = isWhole ? std::to_chars(buffer, std::end(buffer), static_cast<int64_t>(number))
                             : std::to_chars(buffer, std::end(buffer), number);
    text.append(buffer, end.ptr);
}

// For int64_t the highest value, 2^63 - 1, has no exact double and kHigh becomes 2^63. Comparing
// with >= therefore matters: a number of exactly 2^63 would otherwise reach the cast, whose result
// is undefined there.
template <class Integer>
Integer Truncated(double number) {
    constexpr double kLow = static_cast<double>(std::numeric_limits<Integer>::min());
    constexpr double kHigh = static_cast<double>(std::numeric_limits<Integer>::max());
    if (!std::isfinite(number) || number <= kLow) return std::numeric_limits<Integer>::min();
    if (number >= kHigh) return std::numeric_limits<Integer>::max();
    return static_cast<Integer>(number);
}

void AppendText(std::string& out, std::string_view text) {
    constexpr char kHex[] = "0123456789abcdef";
    out += '"';
    for (const char c : text) {
        switch (c) {
            case '"':
                out += "\\\"";
                break;
            case '\\':
                out += "\\\\";
                break;
            case '\n':
                out += "\\n";
                break;
            case '\r':
                out += "\\r";
                break;
            case '\t':
                out += "\\t";
                break;
            default:
                if (static_cast<unsigned char>(c) < 0x20) {
                    out += "\\u00";
                    out += kHex[c >> 4];
                    out += kHex[c & 15];
                } else {
                    out += c;
                }
        }
    }
    out += '"';
}

// Calls itself for each level. A negative depth is handed down unchanged, which keeps breakLine
// silent all the way; otherwise items stand one level deeper than their brackets. An empty array
// or object stays "[]" or "{}". An absent item in an array is written as null, which keeps the
// places of those after it.
void Append(std::string& out, const Json& node, int depth) {    // depth < 0: all in one line
    const int inner = depth < 0 ? depth : depth + 1;
    const auto breakLine = [&](int to) {
        if (depth >= 0) out.append(1, '\n').append(static_cast<size_t>(to) * 4, ' ');
    };
    switch (node.GetKind()) {
        case Json::Kind::Absent:
        case Json::Kind::Null:
            out += "null";
            break;
        case Json::Kind::Bool:
            out += node.ToBool() ? "true" : "false";
            break;
        case Json::Kind::Number:
            AppendNumber(out, node.ToDouble());
            break;
        case Json::Kind::Text:
            AppendText(out, node.TextView());
            break;
        case Json::Kind::Array:
            out += '[';
            for (const Json& item : node.GetItems()) {
                if (&item != &node.GetItems().front()) out += ',';
                breakLine(inner);
                Append(out, item, inner);
            }
            if (node.Size() > 0) breakLine(depth);
            out += ']';
            break;
        case Json::Kind::Object: {
            out += '{';
            bool first = true;
            for (const auto& [key, value] : node.GetMembers()) {
                // Asking a non-const object for a missing key leaves an absent member behind;
                // skipping it here keeps it out of the text. That is also why commas follow a flag
                // and not the position: the first member may be one that is skipped.
                if (value.IsAbsent()) continue;
                if (!std::exchange(first, false)) out += ',';
                breakLine(inner);
                AppendText(out, key);
                out += depth < 0 ? ":" : ": ";
                Append(out, value, inner);
            }
            if (!first) breakLine(depth);
            out += '}';
            break;
        }
    }
}
}    // namespace

bool Json::Map::operator==(const Map& other) const { return members == other.members; }
// Lines don't count, so a node read from a file can equal one made in code. Members are compared
// in order: the same keys in another order make a different object.
bool Json::operator==(const Json& other) const { return m_value == other.m_value; }

Json Json::Array(Items items) {
    Json node;
    node.m_value = std::move(items);
    return node;
}

Json Json::Object(Members members) {
    Json node;
    node.m_value = Map{std::move(members)};
    return node;
}

// Searches from the front, so the cost grows with the number of members. A node that isn't an
// object has no members here and gives kAbsent, which is why chains such as node["a"]["b"] need no
// checks between the steps.
const Json& Json::operator[](std::string_view key) const {
    for (const Member& member : GetMembers())
        if (member.first == key) return member.second;
    return kAbsent;
}

const Json& Json::At(size_t index) const {
    const Items& items = GetItems();
    return index < items.size() ? items[index] : kAbsent;
}

size_t Json::Size() const { return IsObject() ? GetMembers().size() : GetItems().size(); }

// Whatever a node of another kind held is dropped, be it a text or an array. The reference lasts
// until the next key is added, since the vector may then move its members.
Json& Json::operator[](std::string_view key) {
    if (!IsObject()) m_value = Map{};
    Members& members = std::get<Map>(m_value).members;
    for (Member& member : members)
        if (member.first == key) return member.second;
    return members.emplace_back(std::string(key), Json()).second;
}

void Json::Add(Json item) {
    if (!IsArray()) m_value = Items{};
    std::get<Items>(m_value).push_back(std::move(item));
}

// The kind must be checked before each loop: the non-const getters would turn a number or a text
// into an empty container.
void Json::SetLine(int line) {
    m_line = line;
    if (IsArray())
        for (Json& item : GetItems()) item.SetLine(line);
    if (IsObject())
        for (Member& member : GetMembers()) member.second.SetLine(line);
}

bool Json::Remove(std::string_view key) {
    Map* map = std::get_if<Map>(&m_value);
    return map && std::erase_if(map->members, [&](const Member& member) { return member.first == key; }) > 0;
}

const Json::Items& Json::GetItems() const {
    const Items* items = std::get_if<Items>(&m_value);
    return items ? *items : kNoItems;
}

const Json::Members& Json::GetMembers() const {
    const Map* map = std::get_if<Map>(&m_value);
    return map ? map->members : kNoMembers;
}

// Unlike the const version, this one replaces the content of a node that isn't an array, even if
// the caller only wants to loop over it. Read through a const reference to leave the node as it
// is.
Json::Items& Json::GetItems() {
    if (!IsArray()) m_value = Items{};
    return std::get<Items>(m_value);
}

Json::Members& Json::GetMembers() {
    if (!IsObject()) m_value = Map{};
    return std::get<Map>(m_value).members;
}

std::string Json::ToText() const {
    if (!IsNumber()) return std::string(TextView());
    std::string text;
    AppendNumber(text, ToDouble());
    return text;
}

// The view points into this node and is good only until its value changes or the node goes away.
std::string_view Json::TextView() const {
    const std::string* text = std::get_if<std::string>(&m_value);
    return text ? std::string_view(*text) : std::string_view();
}

double Json::ToDouble() const {
    if (const double* number = std::get_if<double>(&m_value)) return *number;
    std::string_view text = TextView();
    if (text.starts_with('+')) text.remove_prefix(1);
    return ParseNumber<double>(text).value_or(0);
}

int32_t Json::ToInt() const { return Truncated<int32_t>(ToDouble()); }
int64_t Json::ToInt64() const { return Truncated<int64_t>(ToDouble()); }
// Doesn't saturate at the ends of uint32_t: -1 gives 4294967295, and 4294967297 gives 1.
uint32_t Json::ToUint() const { return static_cast<uint32_t>(ToInt64()); }

bool Json::ToBool() const {
    if (const bool* flag = std::get_if<bool>(&m_value)) return *flag;
    if (IsNumber()) return ToDouble() != 0;
    const std::string_view text = TextView();
    constexpr std::string_view kTrue = "true";
    // The form with four iterators also compares lengths, so "tru" and "true " are false. Setting
    // bit 0x20 turns 'T' into 't'. A text "1" is false, though the number 1 is true.
    return std::equal(text.begin(), text.end(), kTrue.begin(), kTrue.end(),
                      [](char a, char b) { return (a | 0x20) == b; });
}

// Receives the reader's events. Kept out of the header, which knows nothing of the library.
class JsonBuilder {
public:
    // Keeps a view and a reference, so both text and stream must outlive the builder.
    JsonBuilder(std::string_view text, const rapidjson::MemoryStream& stream)
        : m_text(text), m_stream(stream) {}

    bool Null() { return Put(Json(nullptr)); }
    bool Bool(bool value) { return Put(Json(value)); }
    bool Int(int value) { return Put(Json(value)); }
    bool Uint(unsigned value) { return Put(Json(value)); }
    bool Int64(int64_t value) { return Put(Json(value)); }
    // Numbers are kept as doubles, so whole ones beyond 2^53 can lose their last digits:
    // 9007199254740993 becomes 9007199254740992.
    bool Uint64(uint64_t value) { return Put(Json(value)); }
    bool Double(double value) { return Put(Json(value)); }
    bool RawNumber(const char*, rapidjson::SizeType, bool) { return false; }    // never asked for
    bool String(const char* text, rapidjson::SizeType length, bool) {
        return Put(Json(std::string_view(text, length)));
    }
    // Held until the value arrives; Put then files the value under it.
    bool Key(const char* text, rapidjson::SizeType length, bool) {
        m_key.assign(text, length);
        return true;
    }
    bool StartObject() { return Open(Json::Object()); }
    bool EndObject(rapidjson::SizeType) { return Close(); }
    bool StartArray() { return Open(Json::Array()); }
    bool EndArray(rapidjson::SizeType) { return Close(); }

    Json TakeRoot() { return std::move(m_root); }

private:
    struct OpenNode {
        Json node;
        std::string key;                                   // under which it will stand in its object
        std::unordered_map<std::string, size_t> places;    // of its own members: there may be a million
    };
    static constexpr size_t kMostLevels = 200;    // a damaged file can nest as deep as it is long

    // A container already has the line of its opening bracket from Open, so only plain values get
    // theirs here. With nothing open, the node is the root.
    bool Put(Json node) {
        if (node.m_line == 0) node.m_line = LineNow();
        if (m_open.empty()) {
            m_root = std::move(node);
        } else if (Json& parent = m_open.back().node; parent.IsArray()) {
            parent.GetItems().push_back(std::move(node));
        } else {
            Json::Members& members = parent.GetMembers();
            // Looks the key up by hash, as a search through the members for each new one would
            // take quadratic time. Indexes stay right when the vector grows, where pointers would
            // not. Of {"a":1,"b":2,"a":3} the second "a" finds place 0, so the result is a = 3,
            // then b = 2.
            const auto [place, isNew] = m_open.back().places.try_emplace(m_key, members.size());
            if (isNew) members.emplace_back(m_key, Json());
            members[place->second].second = std::move(node);    // if a key stands twice, the last one counts
        }
        return true;
    }

    // Puts the container's own key aside, since the keys inside it overwrite m_key. In
    // {"a":{"b":1}} "a" waits in the OpenNode while "b" is read, and Close brings it back.
    bool Open(Json node) {
        node.m_line = LineNow();
        m_open.push_back({std::move(node), std::move(m_key), {}});
        // False makes the reader stop with an error, so level 201 fails the whole document.
        // Append, SetLine and the destruction of a tree recurse once per level, and the limit
        // bounds them for whatever was read.
        return m_open.size() <= kMostLevels;
    }

    // The node must leave the stack before Put, which takes the last open one as the parent.
    bool Close() {
        OpenNode closed = std::move(m_open.back());
        m_open.pop_back();
        m_key = std::move(closed.key);
        return Put(std::move(closed.node));
    }

    // Counts only the line breaks passed since the last call, so a whole document costs one pass
    // over its text.
    int LineNow() {
        const size_t now = std::min(m_stream.Tell(), m_text.size());
        m_line += static_cast<int>(std::count(m_text.data() + m_counted, m_text.data() + now, '\n'));
        m_counted = now;
        return m_line;
    }

    std::string_view m_text;
    const rapidjson::MemoryStream& m_stream;
    size_t m_counted = 0;    // up to where lines have been counted
    int m_line = 1;
    Json m_root;
    std::vector<OpenNode> m_open;
    std::string m_key;
};

JsonResult ReadJson(std::string_view text) {
    rapidjson::MemoryStream stream(text.data(), text.size());
    JsonBuilder builder(text, stream);
    rapidjson::Reader reader;
    // The iterative parser keeps its stack on the heap: a damaged file can nest as deep as it likes.
    constexpr unsigned kFlags = rapidjson::kParseCommentsFlag | rapidjson::kParseTrailingCommasFlag |
                                rapidjson::kParseFullPrecisionFlag | rapidjson::kParseIterativeFlag |
                                rapidjson::kParseValidateEncodingFlag;
    const rapidjson::ParseResult result = reader.Parse<kFlags>(stream, builder);
    if (!result) {
        const size_t offset = std::min(result.Offset(), text.size());
        const auto line =
            1 + std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(offset), '\n');
        return {Json(), "line " + std::to_string(line) + ": " + rapidjson::GetParseError_En(result.Code())};
    }
    return {builder.TakeRoot(), ""};
}

std::string WriteJson(const Json& node, bool readable) {
    std::string text;
    Append(text, node, readable ? 0 : -1);
    if (readable) text += '\n';
    return text;
}
