#pragma once

#include <string>
#include <string_view>

// A path, or a message that begins with one, as players read it: "~/.local/share/copperfang". It is one long
// word, so lines may end behind its slashes.
std::string ReadablePath(std::string_view path);
