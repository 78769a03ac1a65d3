#pragma once

#include <string_view>

enum class ItemTier;
enum class ManagerRarity;
enum class ManagerStat;
enum class ManagerType;

// Keys of texts that name the values of an enumeration. Empty for values without a name.
namespace LocalizationKeys {
std::string_view GetItemTier(ItemTier tier);
std::string_view GetManagerStatName(ManagerStat stat);
std::string_view GetManagerTypeName(ManagerType type);
std::string_view GetManagerRarityName(ManagerRarity rarity);
}    // namespace LocalizationKeys
