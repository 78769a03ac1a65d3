#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Whole files at once: none of ours is so large that it would pay to read it in pieces.
namespace Files {
std::optional<std::string> Read(const std::filesystem::path& path);    // none if it isn't there, or no file

// Writes beside the old file, waits until the disk has it, and only then puts it in its place: whatever
// happens at whatever moment, either the old file is whole or the new one. Makes missing folders. False, with
// an error line, when the disk refuses; the old file then stays as it is.
bool Write(const std::filesystem::path& path, std::string_view content);
}    // namespace Files
