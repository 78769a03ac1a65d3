/*
 * Splits a name at its dots into type, package and asset, and turns the full name into a folder
 * path.
 */
#include "presentation/resources/ResourceName.h"

#include <algorithm>
#include <vector>

ResourceName ResourceName::Parse(std::string_view name) {
    std::vector<std::string> parts(1);
    for (const char letter : name)
        if (letter == '.')
            parts.emplace_back();
        else
            parts.back() += letter;
    // The type stays empty, which leaves a leading dot: "coin" becomes ".coin.coin".
    if (parts.size() == 1) return {"." + parts[0] + "." + parts[0], "", parts[0], parts[0]};
    if (parts.size() == 2) return {std::string(name), parts[0], parts[1], parts[1]};
    return {parts[0] + "." + parts[1] + "." + parts[2], parts[0], parts[1], parts[2]};
}

std::string ResourceName::Path() const {
    std::string path = fullName;
    std::replace(path.begin(), path.end(), '.', '/');
    return path;
}
