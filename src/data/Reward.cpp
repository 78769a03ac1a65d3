/*
 * Makes rewards and their log texts. A data row passes through three Create overloads: the first
 * checks the row, the second finds out whether the name is a currency or an item, and the third
 * allocates the reward. Code that already has a type, an id or a rarity calls the matching
 * overload directly.
 */
#include "data/Reward.h"

#include "core/DataRow.h"

#include <fmt/core.h>

std::string Reward::ToString() const { return std::string(Name()) + " " + quantity.ToText(); }

std::string CurrencyReward::ToString() const {
    return std::string(Name()) + " " + EnumName(type) + " " + quantity.ToText();
}

std::string ItemReward::ToString() const {
    return std::string(Name()) + " " + EnumName(type) + " " + quantity.ToText();
}

std::string CoinsPerSeconds::ToString() const { return "Coins " + quantity.ToText() + "sec"; }

std::string ValorPerSeconds::ToString() const { return "Valor " + quantity.ToText() + "sec"; }

std::string OreValuePerSeconds::ToString() const { return "Ore Value " + quantity.ToText() + "sec"; }

std::string ManagerReward::ToString() const { return Reward::ToString() + " " + EnumName(rarity); }

std::string ConcreteManagerReward::ToString() const {
    return Reward::ToString() + " manager id: " + std::to_string(managerId);
}

RewardPtr Reward::Factory::Create(const DataRow& row) {
    // A row without a type is no error; callers must be ready for null.
    if (!row.Has("rewardType")) return nullptr;
    row.Amount("rewardQty");    // says so if it is none
    RewardPtr reward = Create(row.Text("rewardType"), row.Text("rewardQty"));
    if (!reward) row.Fail(fmt::format("\"rewardType\" can't be \"{}\"", row.Text("rewardType")));
    return reward;
}

RewardPtr Reward::Factory::Create(std::string_view type, std::string_view quantity) {
    // Text that isn't an amount counts as 0 here without a word, which is why the row overload
    // calls Amount first.
    const BigAmount amount = BigAmount::Parse(quantity).value_or(0);
    // Currencies come first, so a name that both enums had would give a currency.
    if (const auto currency = EnumFromName<CurrencyType>(type)) return Create(*currency, amount);
    if (const auto item = EnumFromName<ItemType>(type)) return Create(*item, amount);
    return nullptr;
}

RewardPtr Reward::Factory::Create(ItemType type, const BigAmount& quantity) {
    return std::make_shared<ItemReward>(type, quantity);
}

RewardPtr Reward::Factory::Create(CurrencyType type, const BigAmount& quantity) {
    return std::make_shared<CurrencyReward>(type, quantity);
}

RewardPtr Reward::Factory::Create(int managerId, int quantity) {
    return std::make_shared<ConcreteManagerReward>(managerId, quantity);
}

RewardPtr Reward::Factory::Create(ManagerRarity rarity, int quantity) {
    return std::make_shared<ManagerReward>(rarity, quantity);
}

RewardPtr Reward::Factory::Create(int lootboxId) { return std::make_shared<LootboxReward>(lootboxId); }

// Needs its own name, since Create with a single int already makes a lootbox.
RewardPtr Reward::Factory::CreateRelic(int relicId) { return std::make_shared<RelicReward>(relicId); }
