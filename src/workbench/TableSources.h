#pragma once

#include "core/DataRow.h"
#include "engine/base/Json.h"

#include <filesystem>
#include <string>

// The game's tables as people write them: one file a section in the folder GameData, whose README.md explains
// them. Answers them as the game reads them, with every formula worked out.
Json ReadTableSources(const std::filesystem::path& folder, DataErrors& errors);
