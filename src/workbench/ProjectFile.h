#pragma once

#include <filesystem>
#include <string>
#include <string_view>

// Writes a file of the project, which everybody may read who may read the others. A game that starts
// meanwhile finds the old one or the new one, whole, and builds may run side by side. Answers what went
// wrong, with the file's name, or "".
std::string WriteProjectFile(const std::filesystem::path& path, std::string_view content);
