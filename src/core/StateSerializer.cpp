/*
 * Walks the table of save sections to write, restore and forget the state of the game. Sections
 * that live for good make up one node and the rest another, with the same split for writing and
 * reading. Write carries over what no section claims, and Read stops at the first section that
 * notes an error.
 */
#include "core/StateSerializer.h"

#include "core/DataRow.h"
#include "core/SessionPrefs.h"

#include <algorithm>
#include <ranges>
#include <utility>

namespace {
auto Sections(bool isCommon) {
    return SaveSection::All() | std::views::filter([isCommon](const SaveSection* section) {
               return (section->lives == Lives::ForGood) == isCommon;
           });
}

// As messages tell what can't be restored: by these names, or else by the section's own.
std::string NameOf(SaveOrder section) {
    // Names may repeat, as Cooldowns does for three sections, so a message doesn't always tell
    // which one failed.
    static constexpr std::pair<SaveOrder, std::string_view> kOtherNames[] = {
        {SaveOrder::Purchases, "Purchased"},
        {SaveOrder::Sessions, "C TimeMetrics"},
        {SaveOrder::TimedEvents, "Timed Events"},
        {SaveOrder::PermanentWallet, "Permanent Inventory"},
        {SaveOrder::Rating, "Rateus"},
        {SaveOrder::Season, "SeaPass"},
        {SaveOrder::GemUpgrades, "Gem Upgrades"},
        {SaveOrder::Times, "timeMetrics"},
        {SaveOrder::Chapter, "currentArea & lastResetTime"},
        {SaveOrder::Wallet, "Inventory"},
        {SaveOrder::ValorDrum, "Spendings"},
        {SaveOrder::Production, "Producers"},
        {SaveOrder::ShopTimers, "Cooldowns"},
        {SaveOrder::OreOrb, "Cooldowns"},
        {SaveOrder::OldChiefs, "Old Managers"},
        {SaveOrder::Chiefs, "Managers20"},
        {SaveOrder::Trees, "Skill Tree"},
        {SaveOrder::Boosts, "Cooldowns"},
        {SaveOrder::Chests, "Lootbox"},
        {SaveOrder::Tutorial, "Tut"},
    };
    const auto* other =
        std::ranges::find(kOtherNames, section, &std::pair<SaveOrder, std::string_view>::first);
    return other == std::end(kOtherNames) ? EnumName(section) : std::string(other->second);
}
}    // namespace

Json StateSerializer::Write(bool isCommon, Json previous) const {
    Json node = Json::Object();
    for (const SaveSection* section : Sections(isCommon)) {
        section->save(m_services, node);
        // Own keys leave the old node even if the section wrote nothing this time: otherwise a
        // value that is gone would come back from the last save.
        for (const std::string_view key : section->keys) previous.Remove(key);
    }
    if (previous.IsObject())
        for (auto& [key, value] : previous.GetMembers())
            if (!node.Has(key)) node[key] = std::move(value);
    return node;
}

std::string StateSerializer::Read(bool isCommon, const Json& node) const {
    DataErrors errors;
    for (const SaveSection* section : Sections(isCommon)) {
        section->load(m_services, DataRow(node, NameOf(section->order), errors));
        // Later sections build on earlier ones, so nothing more is loaded after an error. An empty
        // answer means that all was read.
        if (!errors.Empty()) return errors.Messages().front();
    }
    return {};
}

void StateSerializer::Forget(Lives ended) const {
    // Relies on the order of the values in Lives, from the longest to the shortest: the end of a
    // campaign also ends what belongs to the camp, while the sale of a camp leaves the campaign's
    // sections alone.
    const auto isOver = [ended](const SaveSection* section) { return section->lives >= ended; };
    for (const SaveSection* section : SaveSection::All() | std::views::reverse | std::views::filter(isOver))
        if (section->forget) section->forget(m_services);
    for (const SaveSection* section : SaveSection::All() | std::views::filter(isOver))
        if (section->begin) section->begin(m_services);
    m_services.Get<SessionPrefs>().Reset();
}
