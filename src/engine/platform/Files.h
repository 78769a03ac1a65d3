#pragma once

#include <filesystem>
#include <optional>
#include <string>
#include <string_view>

// Whole files at once: none of ours is so large that it would pay to read it in pieces.
namespace Files {
std::optional<std::string> Read(const std::filesystem::path& path);    // none if it isn't there, or no file

// Writes beside the old file, waits until the disk has it, and only then puts it in its place: whatever
// happens at whatever moment, either the old file is whole or the new one. Makes missing folders. Answers
// what went wrong, with the file's name, or "". A disk takes ten milliseconds and more: what is large or
// frequent is written by another thread.
std::string Replace(const std::filesystem::path& path, std::string_view content);
// The same; tells it as an error line.
bool Write(const std::filesystem::path& path, std::string_view content);
}    // namespace Files
