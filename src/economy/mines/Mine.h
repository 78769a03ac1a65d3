#pragma once

#include "core/MineStat.h"
#include "core/ModifiableStat.h"
#include "data/ItemCollection.h"
#include "data/UpgradeableVector.h"
#include "data/definitions/MineDefinition.h"
#include "economy/mines/MineCurrencyGenerator.h"

#include <optional>
#include <vector>

class StatModifierDomainController;

// A built mine: its levels, the ore it digs, and the heap that waits for the porter. Skills may change what
// it digs. All it tells of its stats includes every bonus.
class Mine : public StatTargetOf<Mine> {
public:
    using MinableItem = MineDefinition::MinableItem;
    using Levels = UpgradeableVectorTiered<float, BigAmount>;

    // The definition and the registry of bonuses must outlive the mine.
    Mine(const MineDefinition& definition, ItemCollection storage,
         const StatModifierDomainController& bonuses);

    int Id() const { return m_definition->id; }
    const std::string& NameKey() const { return m_definition->nameKey; }
    float Distance() const { return m_definition->distance; }
    const std::vector<MinableItem>& MinableItems() const { return m_minableItems; }
    const ItemCollection& Storage() const { return m_storage; }
    bool IsItemMinable(ItemType type) const;

    float GetStat(MineStat stat) const;
    float GetNextLevelStat(MineStat stat) const;    // the same at the top level
    float GetMiningRate() const { return GetStat(MineStat::MiningRate); }
    float GetShippingSpeed() const { return GetStat(MineStat::ShippingSpeed); }
    float GetLoadCapacity() const;        // whole units
    float RoundTravelTime() const;        // seconds there and back
    BigAmount GetShippingRate() const;    // units a second
    BigAmount GetNextShippingRate() const;
    // Adds what the porter delivers a second of each ore.
    void GetItemRatesPerSecond(ItemCollection& result) const;

    int GetLevel(MineStat stat) const { return LevelsOf(stat).Level(); }
    bool IsMaxLevel(MineStat stat) const { return LevelsOf(stat).IsMaxLevel(); }
    BigAmount GetUpgradeCost(MineStat stat) const;    // Coins; 0 at the top level
    bool UpgradeTiersAvailable(MineStat stat) const { return LevelsOf(stat).GetTotalTierCount() > 2; }
    float CurrentUpgradeTierProgress(MineStat stat) const { return LevelsOf(stat).GetTierPercentage(); }
    float GetNextTierValueMultiplier(MineStat stat) const;    // by how much the next tier jumps
    void SetLevel(MineStat stat, int level) { LevelsOf(stat).SetLevel(level); }
    void Upgrade(MineStat stat) { LevelsOf(stat).Upgrade(); }

    void AddItem(ItemType type, float amount) { m_storage.AddItem(type, amount); }
    void Dig(float seconds);
    // Loads whole units up to the capacity, the most advanced ore first.
    void TransferItemsToShip(ItemCollection& cargo);

    void AddCurrencyGenerator(std::optional<MineCurrencyGenerator> generator) {    // none removes it
        m_currencyGenerator = std::move(generator);
    }
    bool CurrencyGeneratorAvailable() const { return m_currencyGenerator.has_value(); }
    Currency GetCurrencyGenerationRate() const;    // a second; only of a mine with a generator
    Currency GetCurrencyGenerated(float seconds) const;

    // What skills do to a mine. Neither leaves it without ore: then nothing changes.
    void ReplaceMinableItem(ItemType oldType, ItemType newType);    // the heap turns as well
    void RemoveMinableItem(ItemType type);                          // the others share its yield
    void UndoMineModification() { m_minableItems = m_definition->minableItems; }

private:
    static ModifiableStat Translate(MineStat stat);
    const Levels& LevelsOf(MineStat stat) const;
    Levels& LevelsOf(MineStat stat) { return const_cast<Levels&>(std::as_const(*this).LevelsOf(stat)); }
    BigAmount ShippingRateOf(float loadCapacity) const;

    const MineDefinition* m_definition;
    const StatModifierDomainController* m_statModifierDC;
    Levels m_miningRate, m_shippingSpeed, m_loadCapacity;
    std::vector<MinableItem> m_minableItems;
    ItemCollection m_storage;    // without bound
    std::optional<MineCurrencyGenerator> m_currencyGenerator;
};
