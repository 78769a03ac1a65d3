#pragma once

#include "engine/base/Json.h"

#include <string>
#include <string_view>

// A document in the compact form in which the game's tables are packed: one tag byte a node, then its
// content; everything little-endian; texts with their length before them.
std::string WriteBinaryJson(const Json& node);
JsonResult ReadBinaryJson(std::string_view bytes);    // errors name the byte
