#include "engine/base/AssetFolder.h"

#include <algorithm>
#include <fstream>
#include <iterator>

namespace fs = std::filesystem;

std::optional<std::string> AssetFolder::Read(std::string_view name) const {
    std::ifstream file(m_root / name, std::ios::binary);
    if (!Has(name) || !file) return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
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
    std::sort(names.begin(), names.end());
    return names;
}

int64_t AssetFolder::ChangedAt(std::string_view name) const {
    std::error_code error;
    const auto time = fs::last_write_time(m_root / name, error);
    return error ? 0 : static_cast<int64_t>(time.time_since_epoch().count());
}
