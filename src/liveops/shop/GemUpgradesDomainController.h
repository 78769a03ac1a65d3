#pragma once

#include "economy/bonuses/StatModDesc.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"

#include <string>
#include <vector>

class CampaignTables;
class GameState;
class StatModifierDomainController;

// Four lasting bonuses that the shop sells level by level for gems. They act in the main campaign alone.
class GemUpgradesDomainController {
public:
    void Initialize();

    int GetUpgradesCount() const { return static_cast<int>(m_upgrades.size()); }
    const std::string& GetNameKey(int index) const { return m_upgrades[index].nameKey; }
    int GetLevel(int index) const { return Levels(index).Level(); }
    int GetMaxLevel(int index) const { return Levels(index).MaxLevel(); }
    bool IsMaxLevel(int index) const { return Levels(index).IsMaxLevel(); }
    float GetValue(int index) const { return Levels(index).Value(); }
    float GetNextLevelValue(int index) const { return Levels(index).NextLevelValue(); }
    int GetPrice(int index) const { return Levels(index).UpgradePrice(); }    // gems; 0 at the top

    void Upgrade(int index);    // the caller has taken the price

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);

private:
    const UpgradeableVector<float, int>& Levels(int index) const { return m_upgrades[index].upgradeable; }
    void ReApplyStatMods();

    Injected<StatModifierDomainController> m_statModDC;
    Injected<CampaignTables> m_tables;
    Injected<GameState> m_gameState;

    std::vector<StatModFactoryUpgradeable<int>> m_upgrades;
    StatModifiers m_registeredMods;
    Subscriptions m_subscriptions;
};
