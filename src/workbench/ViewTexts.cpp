/*
 * Looks up texts in the packed table of GameData, one chosen language at a time. Without the file
 * the table stays empty, no language can be chosen, and Find answers nothing for every key.
 */
#include "workbench/ViewTexts.h"

#include "engine/base/Log.h"
#include "engine/platform/Files.h"

#include <algorithm>

ViewTexts::ViewTexts(const std::filesystem::path& game) {
    const std::filesystem::path file = game / "GameData/localization.csv";
    if (const std::optional<std::string> text = Files::Read(file))
        LocalizationLoader().Load(*text, m_table);
    else
        LogError(this, "There is no {}: \"workbench pack\" makes it", file.string());
    Choose("English");
}

bool ViewTexts::Choose(std::string_view language) {
    const std::optional<Language> wanted = EnumFromNameIgnoringCase<Language>(language);
    // An unknown name leaves wanted empty, which equals no language, so it ends like a missing
    // column: the former choice stays.
    const auto found = std::find_if(m_table.begin(), m_table.end(),
                                    [&](const auto& texts) { return texts.first == wanted; });
    if (found == m_table.end()) return false;
    // Points into m_table, which therefore must not change afterwards.
    m_texts = &found->second;
    return true;
}

std::optional<std::string> ViewTexts::Find(std::string_view key) const {
    if (!m_texts) return std::nullopt;
    const auto found = m_texts->find(key);
    return found == m_texts->end() ? std::nullopt : std::optional(found->second);
}
