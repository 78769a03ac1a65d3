#pragma once

#include "core/BigAmount.h"
#include "engine/base/Enum.h"
#include "engine/base/Json.h"

#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <vector>

// Between documents and lists of values. Enumerations are written by name, numbers are read by the document's
// own rules.
namespace JSONUtils {
inline bool HasNonNullKey(const Json& node, std::string_view key) { return node.HasNonNull(key); }

// A path of keys, with nothing missing, null or plain on the way.
inline bool HasNonNullKeys(const Json& node, std::initializer_list<std::string_view> keys) {
    const Json* current = &node;
    for (const std::string_view key : keys) {
        if (!current->HasNonNull(key)) return false;
        current = &(*current)[key];
    }
    return true;
}

template <class T, class Convert>
std::vector<T> ToArray(const Json& arrayJson, Convert convert) {
    std::vector<T> values;
    values.reserve(arrayJson.Size());
    for (const Json& item : arrayJson.GetItems()) values.push_back(convert(item));
    return values;
}
inline std::vector<int> ToIntArray(const Json& arrayJson) {
    return ToArray<int>(arrayJson, std::mem_fn(&Json::ToInt));
}
inline std::vector<uint32_t> ToUintArray(const Json& arrayJson) {
    return ToArray<uint32_t>(arrayJson, std::mem_fn(&Json::ToUint));
}
inline std::vector<float> ToFloatArray(const Json& arrayJson) {
    return ToArray<float>(arrayJson, std::mem_fn(&Json::ToFloat));
}

// None as soon as one of them can't be read.
template <class T, class Read>
std::optional<std::vector<T>> ReadArray(const Json& arrayJson, Read read) {
    std::vector<T> values;
    for (const Json& item : arrayJson.GetItems()) {
        const std::optional<T> value = read(item.ToText());
        if (!value) return std::nullopt;
        values.push_back(*value);
    }
    return values;
}
inline std::optional<std::vector<BigAmount>> ToBigAmountArray(const Json& arrayJson) {
    return ReadArray<BigAmount>(arrayJson, [](const std::string& text) { return BigAmount::Parse(text); });
}
template <NamedEnum T>
std::optional<std::vector<T>> ToEnumArray(const Json& arrayJson) {    // names in any case
    return ReadArray<T>(arrayJson, [](const std::string& text) { return EnumFromNameIgnoringCase<T>(text); });
}

template <class List, class Convert>
Json ToJSONArray(const List& list, Convert convert) {
    Json array = Json::Array();
    for (const auto& value : list) array.Add(convert(value));
    return array;
}
template <class List>
Json IntArrayToJSONArray(const List& list) {
    return ToJSONArray(list, [](int value) { return Json(value); });
}
template <class List>
Json FloatArrayToJSONArray(const List& list) {
    return ToJSONArray(list, [](float value) { return Json(value); });
}
template <class List>
Json EnumArrayToJSONArray(const List& list) {
    return ToJSONArray(list, [](auto value) { return Json(EnumName(value)); });
}

// Texts as they are, or read as numbers. The second form leaves empty texts out.
Json StringArrayAsJSONArray(const std::vector<std::string>& list, bool skipEmptyItems);
Json StringArrayToJSONNumberJSONArray(const std::vector<std::string>& list);

void AddRange(Json& array, const Json& more);
void Concat(Json& node, const Json& overriding);    // key by key
}    // namespace JSONUtils
