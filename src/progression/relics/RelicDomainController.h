#pragma once

#include "core/StatModifier.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"
#include "progression/relics/RelicDefinition.h"

#include <vector>

class CampaignTables;
class GameState;
class StatModifierDomainController;

// The shelf of relics. What stands on it stays for good, and acts in the main campaign alone.
class RelicDomainController {
public:
    void Initialize();

    const std::vector<RelicDefinition>& Relics() const { return m_relics; }
    const RelicDefinition* GetRelic(int id) const;    // none if there is no such relic
    int UnlockedCount() const { return static_cast<int>(m_unlockedIds.size()); }
    bool IsUnlocked(int id) const;
    bool IsHidden(int id) const;
    bool IsVisible(int id) const;    // to be shown, locked or not

    void UnlockRelic(int id);     // one that is there already, or unknown, changes nothing
    void ForceVisible(int id);    // shows a hidden one before it is unlocked
    void UnlockAllRelics();       // developers only

    // What all unlocked relics of a kind come to.
    OrderedMap<ConfigStatModType, float> GetModTypeValueMap() const;

    Json GetJSON() const;
    void PopulateJSON(const Json& saved);

private:
    void ReApplyStatMods();
    StatModifiers GetStatMods() const;

    Injected<StatModifierDomainController> m_statModDC;
    Injected<CampaignTables> m_tables;
    Injected<GameState> m_gameState;

    std::vector<RelicDefinition> m_relics;
    std::vector<int> m_unlockedIds;    // in the order of unlocking
    std::vector<int> m_visibleIds;     // hidden ones that are shown nevertheless
    StatModifiers m_statMods;          // registered now
    Subscriptions m_subscriptions;
};
