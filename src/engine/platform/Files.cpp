/*
 * Reads whole files, and writes them by way of a neighbour. Write calls Replace and logs its
 * error; Replace has WriteBeside fill and sync the neighbour, renames it over the old file and
 * then syncs the folder. The order matters: a rename before the sync could leave the new name with
 * content that the disk doesn't have yet.
 */
#include "engine/platform/Files.h"

#include "engine/base/Log.h"

#include <fcntl.h>
#include <unistd.h>

#include <cerrno>
#include <cstring>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

namespace {
bool WriteAll(int file, std::string_view content) {
    while (!content.empty()) {
        const ssize_t written = write(file, content.data(), content.size());
        // A signal came before anything was written. A short write is no error either: the rest
        // goes in the next round.
        if (written < 0 && errno == EINTR) continue;
        if (written <= 0) return false;
        content.remove_prefix(static_cast<size_t>(written));
    }
    return fsync(file) == 0;
}

// Without this the new name may be lost with the power, though the content is safe.
void SyncFolder(const fs::path& folder) {
    const int file = open(folder.c_str(), O_RDONLY | O_DIRECTORY | O_CLOEXEC);
    if (file < 0) return;
    fsync(file);
    close(file);
}

bool WriteBeside(const fs::path& beside, std::string_view content) {
    const int file = open(beside.c_str(), O_WRONLY | O_CREAT | O_TRUNC | O_CLOEXEC, 0600);
    if (file < 0) return false;
    const bool isWritten = WriteAll(file, content);
    // Closing may overwrite errno, and Replace reports the first failure from it.
    const int error = errno;
    const bool isClosed = close(file) == 0;
    if (!isWritten) errno = error;
    return isWritten && isClosed;
}
}    // namespace

std::optional<std::string> Files::Read(const fs::path& path) {
    std::error_code error;
    if (!fs::is_regular_file(path, error)) return std::nullopt;
    std::ifstream file(path, std::ios::binary);
    std::string content(std::istreambuf_iterator<char>(file), {});
    if (!file.good() && !file.eof()) return std::nullopt;
    return content;
}

std::string Files::Replace(const fs::path& path, std::string_view content) {
    std::error_code ignored;
    const fs::path folder = fs::absolute(path, ignored).parent_path();
    fs::create_directories(folder, ignored);
    // In the same folder, because rename can't cross file systems: camp.json is written as
    // camp.json.new.
    fs::path beside = path;
    beside += ".new";
    if (WriteBeside(beside, content) && rename(beside.c_str(), path.c_str()) == 0) {
        SyncFolder(folder);
        return "";
    }
    // Put together before the removal, which may change errno.
    const std::string error = path.string() + ": " + std::strerror(errno);
    fs::remove(beside, ignored);
    return error;
}

bool Files::Write(const fs::path& path, std::string_view content) {
    const std::string error = Replace(path, content);
    if (!error.empty()) Log::Write(LogLevel::Error, "Files", error);
    return error.empty();
}
