#pragma once

#include "core/LocalizationLoader.h"

#include <filesystem>
#include <optional>

// The table of texts, as the workbench needs it: one language at a time, without a game around it.
class ViewTexts {
public:
    explicit ViewTexts(const std::filesystem::path& game);
    bool Choose(std::string_view language);    // "German"; false if the table has no such column
    std::optional<std::string> Find(std::string_view key) const;

private:
    LocalizationTable m_table;
    const LocalizedTexts* m_texts = nullptr;
};
