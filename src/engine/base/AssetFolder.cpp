/*
 * Reads, finds and lists files below the root folder, reporting failures as an empty result, false
 * or 0.
 */
#include "engine/base/AssetFolder.h"

#include <algorithm>
#include <fstream>
#include <utility>

namespace fs = std::filesystem;

std::optional<std::string> AssetFolder::Read(std::string_view name) const {
    std::ifstream file(m_root / name, std::ios::binary | std::ios::ate);
    // On some platforms a folder can be opened like a file, so Has must confirm a regular file
    // before the size is trusted.
    if (!Has(name) || !file) return std::nullopt;
    // The file was opened at its end, so the position is its size. A read that comes up short then
    // fails the stream and gives none.
    std::string content(static_cast<size_t>(file.tellg()), 0);
    file.seekg(0).read(content.data(), static_cast<std::streamsize>(content.size()));
    return file ? std::optional(std::move(content)) : std::nullopt;
}

bool AssetFolder::Has(std::string_view name) const {
    std::error_code error;
    return fs::is_regular_file(m_root / name, error);
}

std::vector<std::string> AssetFolder::List(std::string_view folder, std::string_view ending) const {
    std::vector<std::string> names;
    std::error_code error;
    for (fs::recursive_directory_iterator entry(m_root / folder, error), end; !error && entry != end;
         entry.increment(error))
        if (std::string name = entry->path().lexically_relative(m_root).generic_string();
            name.ends_with(ending) && entry->is_regular_file(error))
            names.push_back(std::move(name));
    // Directories are walked in no particular order; sorting makes the list the same everywhere.
    std::sort(names.begin(), names.end());
    return names;
}

int64_t AssetFolder::ChangedAt(std::string_view name) const {
    std::error_code error;
    const auto time = fs::last_write_time(m_root / name, error);
    return error ? 0 : static_cast<int64_t>(time.time_since_epoch().count());
}
