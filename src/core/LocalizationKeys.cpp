/*
 * Turns values of enumerations into text keys by using the value as a place in a list. A new
 * enumerator in the middle therefore needs its key at the same place.
 */
#include "core/LocalizationKeys.h"

#include "core/ItemType.h"
#include "core/ManagerKinds.h"

#include <iterator>

namespace {
template <class T, size_t N>
std::string_view Find(T value, const std::string_view (&keys)[N]) {
    // A negative value becomes a huge size_t and so fails the range check too.
    const auto place = static_cast<size_t>(value);
    // The list is a temporary of the caller, but the view points at a string literal and outlives
    // it.
    return place < N ? keys[place] : std::string_view();
}
}    // namespace

// Each list is in the order of its enumeration.
std::string_view LocalizationKeys::GetItemTier(ItemTier tier) {
    return Find(tier, {"", "#ITEM_COMMON", "#ITEM_RARE", "#ITEM_PRECIOUS", "#ITEM_LEGENDARY", "#ITEM_WEAPON",
                       "#ITEM_BOOTS", "#ITEM_ARMOR", "#ITEM_SHIELD", "#ITEM_GLOVES"});
}

std::string_view LocalizationKeys::GetManagerStatName(ManagerStat stat) {
    // The three sell prices share one text. AllMinesUpgradePrice and those behind it lie past the
    // end and give an empty key.
    return Find(
        stat, {"", "#MANAGERS_SELLPRICE", "#MANAGERS_SELLPRICE", "#MANAGERS_SELLPRICE",
               "#MANAGERS_SMELTSPEED", "#MANAGERS_CRAFTSPEED", "#MANAGERS_MINESPEED", "#MANAGERS_MINECARGO"});
}

std::string_view LocalizationKeys::GetManagerTypeName(ManagerType type) {
    return Find(type, {"", "#MANAGERS_MASTER", "#MANAGERS_TRADER"});
}

std::string_view LocalizationKeys::GetManagerRarityName(ManagerRarity rarity) {
    return Find(rarity, {"", "#MANAGERS_COMMON", "#MANAGERS_RARE"});
}
