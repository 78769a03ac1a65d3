/*
 * Packs a Json tree into bytes and unpacks it, both by recursion. Writer and Reader mirror each
 * other, so a change to the layout of a node has to be made in both. Reader doesn't stop at once
 * on bad input: it notes the first error and jumps to the end, whereupon the loops run out and
 * ReadBinaryJson drops the partial result. Texts are checked for valid UTF-8 on reading, not on
 * writing.
 */
#include "data/BinaryJson.h"

#include <fmt/core.h>

#include <bit>
#include <cstring>

static_assert(std::endian::native == std::endian::little, "numbers are copied as they lie in memory");

namespace {
// These values are stored in the files, so existing ones must keep their numbers. 0 is left free:
// it is what Take returns when the bytes run out.
enum Tag : uint8_t { kArray = 1, kObject, kText, kNumber, kNull, kFlag };
constexpr int kDeepest = 200;    // a damaged file must not exhaust the stack

class Writer {
public:
    // An array holding just true becomes 01, 01 00 00 00, 06 01: tag, count in four bytes, then
    // the item's tag and value.
    void Write(const Json& node) {
        switch (node.GetKind()) {
            case Json::Kind::Array:
                Put(kArray);
                Put(static_cast<int32_t>(node.Size()));
                for (const Json& item : node.GetItems()) Write(item);
                break;
            case Json::Kind::Object:
                Put(kObject);
                Put(static_cast<int32_t>(node.Size()));
                for (const auto& [key, value] : node.GetMembers()) {
                    PutText(key);
                    Write(value);
                }
                break;
            case Json::Kind::Text:
                Put(kText);
                PutText(node.TextView());
                break;
            case Json::Kind::Number:
                Put(kNumber);
                Put(node.ToDouble());
                break;
            case Json::Kind::Bool:
                Put(kFlag);
                Put(static_cast<uint8_t>(node.ToBool()));
                break;
            default:
                Put(kNull);
        }
    }

    std::string bytes;

private:
    // The type of the argument decides how many bytes are written, hence the casts at the calls.
    // It has to match the type that Reader takes at the same place.
    template <class T>
    void Put(T value) {
        bytes.append(reinterpret_cast<const char*>(&value), sizeof value);
    }
    // The length goes seven bits a byte, lowest first, with the top bit set while more follow: 300
    // becomes AC 02.
    void PutText(std::string_view text) {
        size_t length = text.size();
        for (; length >= 0x80; length >>= 7) bytes += static_cast<char>(length | 0x80);
        bytes += static_cast<char>(length);
        bytes += text;
    }
};

// How many bytes the character at the beginning takes; 0 if it is no valid UTF-8.
size_t CharacterLength(std::string_view text) {
    // Past the end this gives 0, which is no continuation byte, so a character cut short is
    // invalid.
    const auto at = [&](size_t i) { return i < text.size() ? static_cast<uint8_t>(text[i]) : 0; };
    const auto follows = [&](size_t i, int lowest = 0x80, int highest = 0xBF) {
        return at(i) >= lowest && at(i) <= highest;
    };
    const int first = at(0);
    if (first < 0x80) return 1;
    if (first >= 0xC2 && first <= 0xDF) return follows(1) ? 2 : 0;
    // The narrower bounds for the second byte keep out overlong forms (after E0 and F0),
    // surrogates (after ED) and values above U+10FFFF (after F4).
    if (first >= 0xE0 && first <= 0xEF)
        return follows(1, first == 0xE0 ? 0xA0 : 0x80, first == 0xED ? 0x9F : 0xBF) && follows(2) ? 3 : 0;
    if (first >= 0xF0 && first <= 0xF4)
        return follows(1, first == 0xF0 ? 0x90 : 0x80, first == 0xF4 ? 0x8F : 0xBF) && follows(2) &&
                       follows(3)
                   ? 4
                   : 0;
    return 0;
}

// Puts a replacement character for each bad byte and goes on with the next one, so a three-byte
// character that lost its last byte becomes two of them.
std::string ValidText(std::string_view text) {
    std::string valid;
    valid.reserve(text.size());
    while (!text.empty()) {
        const size_t length = CharacterLength(text);
        valid += length > 0 ? text.substr(0, length) : std::string_view("\uFFFD");
        text.remove_prefix(std::max<size_t>(length, 1));
    }
    return valid;
}

class Reader {
public:
    explicit Reader(std::string_view bytes) : m_bytes(bytes) {}

    Json Read(int depth = 0) {
        const size_t begin = m_position;
        switch (const auto tag = Take<uint8_t>(); tag) {
            case kArray: {
                Json::Items items;
                // Nothing is reserved for the count, which may be wrong in a damaged file. The
                // check of `error` ends the loop at the first failure.
                for (int32_t left = TakeCount(depth); left > 0 && error.empty(); --left)
                    items.push_back(Read(depth + 1));
                return Json::Array(std::move(items));
            }
            case kObject: {
                Json::Members members;
                for (int32_t left = TakeCount(depth); left > 0 && error.empty(); --left) {
                    // Needs a statement of its own: as arguments of one call, key and value could
                    // be read in either order.
                    std::string key = TakeText();
                    members.emplace_back(std::move(key), Read(depth + 1));
                }
                return Json::Object(std::move(members));
            }
            case kText:
                return TakeText();
            case kNumber:
                return Take<double>();
            case kNull:
                return nullptr;
            case kFlag:
                return Take<uint8_t>() != 0;
            default:
                Fail(begin, fmt::format("there is no node of kind {}", tag));
                return {};
        }
    }

    std::string error;

private:
    // Later errors only follow from the first, so that one is kept. With the position at the end,
    // any further Take fails too and returns 0.
    void Fail(size_t position, std::string_view message) {
        if (error.empty()) error = fmt::format("byte {}: {}", position, message);
        m_position = m_bytes.size();
    }

    template <class T>
    T Take() {
        T value{};
        if (m_bytes.size() - m_position < sizeof value)
            Fail(m_bytes.size(), "the file ends too early");
        else
            std::memcpy(&value, m_bytes.data() + std::exchange(m_position, m_position + sizeof value),
                        sizeof value);
        return value;
    }

    // The outermost node has depth 0, so 200 containers may nest. After a failure here the count
    // comes out as 0 and the recursion stops.
    int32_t TakeCount(int depth) {
        if (depth >= kDeepest) Fail(m_position, "nodes lie too deep in one another");
        return Take<int32_t>();
    }

    std::string TakeText() {
        const size_t begin = m_position;
        uint64_t length = 0;
        uint8_t part = 0x80;
        for (int shift = 0; part & 0x80; shift += 7) {
            part = Take<uint8_t>();
            // Five bytes of length, with shifts 0 to 28, are the most that is accepted.
            if (shift > 28) return Fail(begin, "a text is too long"), "";
            length |= static_cast<uint64_t>(part & 0x7F) << shift;
        }
        // Compares with what is left instead of adding to the position, so a huge length can't
        // overflow.
        if (length > m_bytes.size() - m_position) return Fail(begin, "a text goes on beyond the end"), "";
        const std::string_view text = m_bytes.substr(m_position, length);
        m_position += length;
        return ValidText(text);
    }

    std::string_view m_bytes;
    size_t m_position = 0;
};
}    // namespace

std::string WriteBinaryJson(const Json& node) {
    Writer writer;
    writer.Write(node);
    // A member isn't moved by a plain return; without std::move the whole buffer would be copied.
    return std::move(writer.bytes);
}

JsonResult ReadBinaryJson(std::string_view bytes) {
    Reader reader(bytes);
    Json document = reader.Read();
    if (!reader.error.empty()) return {{}, reader.error};
    return {std::move(document), ""};
}
