#pragma once

#include "core/CooldownController.h"
#include "core/StatModifier.h"
#include "economy/mines/MineSetStatModData.h"
#include "engine/base/OrderedMap.h"
#include "engine/base/Services.h"

#include <memory>
#include <optional>
#include <utility>
#include <vector>

class GameDataDomainController;
class InventoryDomainController;
class MapModifierController;
class MineDomainController;
class StatModifierDomainController;

// The beacon: betters whole sets of mines for tokens that ads bring. It acts while it stands. Its levels
// outlive the camp and act again once the next beacon is built.
class BeaconDomainController {
public:
    static constexpr float refreshPeriod = 86400;
    static constexpr int refundCost = 25;    // gems

    void Initialize();
    void Reset();    // it doesn't stand any more

    const OrderedMap<int, MineSetStatModData>& Sets() const { return m_mineSetStatModData; }    // by set id
    const MineSetStatModData* GetSet(int setId) const { return m_mineSetStatModData.Find(setId); }
    // First and last mine; none without mines.
    std::optional<std::pair<int, int>> GetMineRange(int setId) const;
    bool IsUnlocked() const { return m_unlocked; }
    void UnlockBeackon();

    bool UpgradeAvailable(int setId) const;    // there is a next level, and the tokens for it
    bool Upgrade(int setId, MineStat stat);    // false, and nothing changes, if not
    BigAmount GetTokensSpent() const;
    // Gives back all tokens for gems. False, and nothing changes, if either is missing.
    bool Refund();

    // Tokens for those who own no-ads, once a day until local midnight. The screen pays them.
    bool NoAdsClaimed() const { return m_noAdsClaimed; }
    void SetNoAdsClaimed() { m_noAdsClaimed = true; }
    DateTime ResetTime() const { return m_cooldown->EndTime(); }    // UTC

    void OverrideMineSetStatMod(int setId, const std::vector<int>& levels);    // for loading

private:
    void AddMineSetStatMod(int setId);
    MineSetStatModData CreateSet() const;
    void ReassignStatMods();
    void UnregisterStatMods();

    Injected<GameDataDomainController> m_gameDataDC;
    Injected<MapModifierController> m_mapModController;
    Injected<MineDomainController> m_mineDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<CooldownController> m_cooldownController;

    OrderedMap<int, MineSetStatModData> m_mineSetStatModData;
    StatModifiers m_statMods;    // registered now
    bool m_unlocked = false;
    bool m_noAdsClaimed = false;

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_cooldown;
};
