#include "core/ReadablePath.h"

#include <cstdlib>

std::string ReadablePath(std::string_view path) {
    const std::string_view home = std::getenv("HOME") ? std::getenv("HOME") : "";
    const bool isAtHome = !home.empty() && path.starts_with(home);
    std::string readable(isAtHome ? 1 : 0, '~');
    for (const char letter : path.substr(isAtHome ? home.size() : 0)) {
        readable += letter;
        if (letter == '/') readable += "\u200B";    // a gap without a width
        if (letter == '.') readable += "\u2060";    // no gap either: "camp-1.2" holds no decimal number
    }
    return readable;
}
