#pragma once

#include "core/BigAmount.h"
#include "core/Currency.h"
#include "core/ItemType.h"
#include "core/ManagerKinds.h"

#include <memory>
#include <string>
#include <string_view>

class DataRow;

// Something that a feature promises and grants later. Never changes, so tables and screens share it.
class Reward {
public:
    class Factory;

    virtual ~Reward() = default;
    virtual std::string_view Name() const = 0;
    virtual std::string ToString() const;    // for logs: "Currency Coins 100"

    const BigAmount quantity;    // how much; of chests and relics their id, of incomes seconds

protected:
    explicit Reward(const BigAmount& amount) : quantity(amount) {}
};

using RewardPtr = std::shared_ptr<const Reward>;

class CurrencyReward : public Reward {
public:
    CurrencyReward(CurrencyType currency, const BigAmount& amount) : Reward(amount), type(currency) {}
    std::string_view Name() const override { return "Currency"; }
    std::string ToString() const override;
    const CurrencyType type;
};

class ItemReward : public Reward {
public:
    ItemReward(ItemType item, const BigAmount& amount) : Reward(amount), type(item) {}
    std::string_view Name() const override { return "Item"; }
    std::string ToString() const override;
    const ItemType type;
};

class LootboxReward : public Reward {
public:
    explicit LootboxReward(int lootboxId) : Reward(lootboxId) {}
    std::string_view Name() const override { return "Lootbox"; }
};

class RelicReward : public Reward {
public:
    explicit RelicReward(int relic) : Reward(relic), relicId(relic) {}
    std::string_view Name() const override { return "Relic"; }
    const int relicId;
};

// Seconds of income, worth what the camp earns when they are paid.
class CoinsPerSeconds : public Reward {
public:
    explicit CoinsPerSeconds(const BigAmount& seconds) : Reward(seconds) {}
    std::string_view Name() const override { return "Coins Per Seconds"; }
    std::string ToString() const override;
};

class ValorPerSeconds : public Reward {
public:
    explicit ValorPerSeconds(const BigAmount& seconds) : Reward(seconds) {}
    std::string_view Name() const override { return "Valor Per Seconds"; }
    std::string ToString() const override;
};

class OreValuePerSeconds : public Reward {
public:
    explicit OreValuePerSeconds(const BigAmount& seconds) : Reward(seconds) {}
    std::string_view Name() const override { return "Ore Value Per Seconds"; }
    std::string ToString() const override;
};

class ManagerReward : public Reward {
public:
    ManagerReward(ManagerRarity managerRarity, const BigAmount& count)
        : Reward(count), rarity(managerRarity) {}
    std::string_view Name() const override { return "Manager"; }
    std::string ToString() const override;
    const ManagerRarity rarity;
};

class ConcreteManagerReward : public Reward {
public:
    ConcreteManagerReward(int manager, const BigAmount& count) : Reward(count), managerId(manager) {}
    std::string_view Name() const override { return "Manager"; }
    std::string ToString() const override;
    const int managerId;
};

// What was promised and what it came to.
struct GrantedReward {
    RewardPtr reward;
    BigAmount grantedValue;
};

class Reward::Factory {
public:
    // What a row pays by its "rewardType" and "rewardQty"; none without a type.
    static RewardPtr Create(const DataRow& row);
    // From a currency's or an item's exact name; none if it is neither.
    static RewardPtr Create(std::string_view type, std::string_view quantity);
    static RewardPtr Create(ItemType type, const BigAmount& quantity);
    static RewardPtr Create(CurrencyType type, const BigAmount& quantity);
    static RewardPtr Create(int managerId, int quantity);
    static RewardPtr Create(ManagerRarity rarity, int quantity);
    static RewardPtr Create(int lootboxId);
    static RewardPtr CreateRelic(int relicId);
};
