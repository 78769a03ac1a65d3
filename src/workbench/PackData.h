#pragma once

#include "core/DataRow.h"

#include <filesystem>
#include <span>
#include <string>

// Turns the tables and texts in the folder GameData into the two files that the game loads, gameData.bytes
// and localization.csv beside them. With errors it leaves the old files in place.
void PackGameData(const std::filesystem::path& folder, DataErrors& errors);

// The workbench's commands.
int PackData(std::span<const std::string> arguments);
int ShowPackedData(std::span<const std::string> arguments);    // what the game will read, plans and all
