/*
 * Writes the content under a temporary name and renames it into place once its size on disk proves
 * right.
 */
#include "workbench/ProjectFile.h"

#include <fmt/core.h>

#include <unistd.h>

#include <fstream>

namespace fs = std::filesystem;

std::string WriteProjectFile(const fs::path& path, std::string_view content) {
    std::error_code error;
    // The process id keeps builds that run side by side from writing to the same temporary file.
    // Being in the same folder keeps the rename within one file system.
    const fs::path beside = fmt::format("{}.{}", path.string(), getpid());
    std::ofstream(beside, std::ios::binary) << content;
    // The stream above is closed at the end of its statement, so the size counts all that reached
    // the disk. A full disk shows here as a file that is too short.
    if (fs::file_size(beside, error) == content.size() && !error)
        fs::rename(beside, path, error);
    else if (!error)
        error = std::make_error_code(std::errc::io_error);
    if (!error) return "";
    std::error_code ignored;
    fs::remove(beside, ignored);
    return fmt::format("{}: can't be written, {}", path.string(), error.message());
}
