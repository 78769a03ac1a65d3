/*
 * Turns a version into text and back, leaving out the parts that aren't given.
 */
#include "core/Version.h"

#include <charconv>

std::string Version::ToText() const {
    std::string text = std::to_string(major) + "." + std::to_string(minor);
    if (build >= 0) text += "." + std::to_string(build);
    if (build >= 0 && revision >= 0) text += "." + std::to_string(revision);
    return text;
}

Version Version::Parse(std::string_view text) {
    Version version;
    const char* at = text.data();
    const char* end = at + text.size();
    for (int* part : {&version.major, &version.minor, &version.build, &version.revision}) {
        // from_chars leaves the part alone if it finds no number, so the default stays: "1.2"
        // gives 1, 2, -1, -1.
        const auto [next, error] = std::from_chars(at, end, *part);
        if (error != std::errc() || next == end || *next != '.') break;
        at = next + 1;
    }
    return version;
}
