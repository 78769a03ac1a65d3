#include "core/GameFolders.h"

#include "engine/base/Log.h"

#include <fstream>
#include <iterator>

namespace {
std::optional<std::string> ReadWhole(const std::filesystem::path& path) {
    std::error_code error;
    if (!std::filesystem::is_regular_file(path, error)) return std::nullopt;
    std::ifstream file(path, std::ios::binary);
    if (!file) return std::nullopt;
    return std::string(std::istreambuf_iterator<char>(file), {});
}
}    // namespace

std::optional<std::string> GameFolders::ReadGameFile(std::string_view name) const {
    return ReadWhole(m_game / name);
}
std::optional<std::string> GameFolders::ReadUserFile(std::string_view name) const {
    return ReadWhole(m_user / name);
}

bool GameFolders::WriteUserFile(std::string_view name, std::string_view content) const {
    const std::filesystem::path path = m_user / name;
    std::filesystem::path beside = path;
    beside += ".new";
    std::error_code error;
    std::filesystem::create_directories(path.parent_path(), error);
    std::ofstream file(beside, std::ios::binary | std::ios::trunc);
    file.write(content.data(), static_cast<std::streamsize>(content.size()));
    file.close();
    if (file) std::filesystem::rename(beside, path, error);
    if (file && !error) return true;
    LogError(this, "{} can't be written", path.string());
    return false;
}
