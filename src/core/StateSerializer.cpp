#include "core/StateSerializer.h"

#include "core/DataRow.h"
#include "core/SessionPrefs.h"

#include <ranges>

namespace {
auto Sections(bool isCommon) {
    return SaveSection::All() | std::views::filter([isCommon](const SaveSection* section) {
               return (section->lives == Lives::ForGood) == isCommon;
           });
}
}    // namespace

Json StateSerializer::Write(bool isCommon, Json previous) const {
    Json node = Json::Object();
    for (const SaveSection* section : Sections(isCommon)) {
        section->save(m_services, node);
        for (const std::string_view key : section->keys) previous.Remove(key);
    }
    if (previous.IsObject())
        for (auto& [key, value] : previous.GetMembers()) node[key] = std::move(value);
    return node;
}

std::string StateSerializer::Read(bool isCommon, const Json& node) const {
    DataErrors errors;
    for (const SaveSection* section : Sections(isCommon)) {
        section->load(m_services, DataRow(node, EnumName(section->order), errors));
        if (!errors.Empty()) return errors.Messages().front();
    }
    return {};
}

void StateSerializer::Forget(Lives ended) const {
    const auto isOver = [ended](const SaveSection* section) { return section->lives >= ended; };
    for (const SaveSection* section : SaveSection::All() | std::views::reverse | std::views::filter(isOver))
        if (section->forget) section->forget(m_services);
    for (const SaveSection* section : SaveSection::All() | std::views::filter(isOver))
        if (section->begin) section->begin(m_services);
    m_services.Get<SessionPrefs>().Reset();
}
