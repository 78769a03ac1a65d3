#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

// Everything the game loads lies in one folder: views, models, pictures, sounds. A name is a path below it,
// with "/" and in its exact case: "ui/storageView.view".
class AssetFolder {
public:
    explicit AssetFolder(std::filesystem::path root) : m_root(std::move(root)) {}

    const std::filesystem::path& Root() const { return m_root; }
    std::optional<std::string> Read(std::string_view name) const;    // none if there is no such file
    bool Has(std::string_view name) const;
    // Names of all files below a folder that end so, in order: List("ui", ".view").
    std::vector<std::string> List(std::string_view folder, std::string_view ending) const;
    // Differs after every change; 0 if there is no such file.
    int64_t ChangedAt(std::string_view name) const;

private:
    std::filesystem::path m_root;
};
