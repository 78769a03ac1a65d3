/*
 * Builds arrays from lists of texts, and extends arrays and objects in place.
 */
#include "core/JSONUtils.h"

Json JSONUtils::StringArrayAsJSONArray(const std::vector<std::string>& list, bool skipEmptyItems) {
    Json array = Json::Array();
    for (const std::string& text : list)
        if (!text.empty() || !skipEmptyItems) array.Add(text);
    return array;
}

// Leaving out empty texts shifts what follows: "1", "", "3" gives two numbers, so positions need
// not match the list.
Json JSONUtils::StringArrayToJSONNumberJSONArray(const std::vector<std::string>& list) {
    Json array = Json::Array();
    for (const std::string& text : list)
        if (!text.empty()) array.Add(Json(text).ToDouble());
    return array;
}

void JSONUtils::AddRange(Json& array, const Json& more) {
    for (const Json& item : Json::Items(more.GetItems())) array.Add(item);    // it may be the same array
}

// Overriding values win, and a nested object is replaced whole, not merged.
void JSONUtils::Concat(Json& node, const Json& overriding) {
    for (const auto& [key, value] : overriding.GetMembers()) node[key] = value;
}
