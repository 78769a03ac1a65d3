#pragma once

#include "core/DataRow.h"

#include <array>
#include <filesystem>
#include <string>
#include <vector>

// The languages of the texts, in the order of their columns.
inline constexpr std::array kTextLanguages = {"English", "German", "Russian"};

struct SourceText {
    std::string key;
    std::array<std::string, kTextLanguages.size()> texts;    // empty: not translated yet
    std::string place;                                       // "GameData/texts/texts.csv:12"
};

// All texts that the player reads: every .csv in the folder, with the columns key, English, German, Russian.
std::vector<SourceText> ReadTextSources(const std::filesystem::path& folder, DataErrors& errors);

// As the game's table of texts wants them, with English where a translation is missing.
std::string PackTexts(const std::vector<SourceText>& texts);
