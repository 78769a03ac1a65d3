#pragma once

#include "core/BigAmount.h"
#include "core/DateTime.h"
#include "data/BattlePassRewardTable.h"
#include "data/RewardTable.h"
#include "data/definitions/TournamentReward.h"
#include "economy/bonuses/StatModDesc.h"
#include "economy/boosts/RedRockSpinCounterBonus.h"
#include "engine/base/Enum.h"
#include "engine/base/Event.h"
#include "engine/base/Json.h"
#include "engine/base/Services.h"
#include "liveops/shop/ShopPacks.h"

#include <array>
#include <cstdint>
#include <deque>
#include <memory>
#include <string_view>
#include <vector>

class DataRow;
class GameDataDomainController;
class InventoryDomainController;
class MineDomainController;
class PiggyBankController;
class Random;
class SeasonDomainController;
class ShopDomainController;
class StatModifierDomainController;
class TelemetryDispatch;
class TimeProvider;
class TimedEventsController;
struct CampaignDefinition;

ENUM(CustomUpgradeType, Mines, ValorRate, Ore1VP, Ore2VP, Ore3VP, MinesGroup1, MinesGroup2, MinesGroup3)

// What an event adds to its camp. It ends at a certain time. Until then every Coin earned is a victory point
// as well, and victory points climb a track of rewards. Its mines pay valor, and science tokens buy upgrades
// that are gone with the event.
class CustomCampaignController {
public:
    explicit CustomCampaignController(const CampaignDefinition& definition);
    void Initialize();
    void LateInitialize();    // once the event's mines stand
    void Shutdown();

    DateTime CampaignStartTime() const;    // UTC
    DateTime CampaignEndTime() const { return m_campaignEndTime; }
    TimeSpan TimeLeft() const;    // nothing once it is over
    bool IsOver() const { return TimeLeft() == TimeSpan(); }
    float Progress() const;                // 0 to 1
    int Seed() const { return m_seed; }    // of the rivals in its ranking
    const std::shared_ptr<BattlePassRewardTable>& GetRewardTable() const { return m_rewardTable; }
    const RewardTable<TournamentReward>& GetPVPRewardTable() const { return m_pvpRewardTable; }
    static constexpr bool unlockAllManagersOnInit = true;    // chiefs that travel are there from the start
    RedRockSpinCounterBonus& SpinBonus() { return m_redRockSpinScienceBonus; }

    // The caller takes the price, in science tokens, and then upgrades.
    void Upgrade(CustomUpgradeType type);
    float GetValue(CustomUpgradeType type) const { return Levels(type).Value(); }
    int64_t GetUpgradePrice(CustomUpgradeType type) const { return Levels(type).UpgradePrice(); }
    int GetLevel(CustomUpgradeType type) const { return Levels(type).Level(); }
    bool MaxLevelReached(CustomUpgradeType type) const { return Levels(type).IsMaxLevel(); }
    bool UpgradeAvailable(CustomUpgradeType type) const;         // there is one, and the player can pay it
    std::array<CustomUpgradeType, 5> OfferedUpgrades() const;    // of this event
    bool AnyUpgradeAvailable() const;                            // of those

    BigAmount GetValorGenerationRate() const;    // a second, of all mines
    // For gems. Their valor is hours of what the mines pay now; science tokens are sold while they buy
    // something.
    std::vector<CurrencyPack> GetCustomShopPacks() const;
    void NotifyRouletteSpinned(int count) { onRouletteSpinned.Raise(count); }

    void DebugAddTimeSpanToEndTime(TimeSpan span) { m_campaignEndTime = m_campaignEndTime + span; }

    Json GetCustomJSON() const;
    void PopulateCustomJSON(const DataRow& saved);

    Event<int> onTierReached;
    Event<int> onRouletteSpinned;    // so many times

private:
    using LevelTable = UpgradeableDefinition<float, int64_t>;

    void CreateUpgrades();
    void AddUpgrade(CustomUpgradeType type, std::vector<float> values, std::vector<StatModProvider> bonuses);
    std::vector<float> EventRow(std::string_view row) const;
    const UpgradeableVector<float, int64_t>& Levels(CustomUpgradeType type) const;
    void RegisterStatMod();
    void UnregisterStatMod();
    void HandleCurrencyAdded(CurrencyType type, const BigAmount& amount);
    int CurrentTier() const;
    void AddCurrencyToMine(int mineId);

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<MineDomainController> m_mineDC;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TimeProvider> m_timeProvider;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<Random> m_random;
    Injected<PiggyBankController> m_piggyBankController;
    Injected<ShopDomainController> m_shopDC;
    Injected<SeasonDomainController> m_seasonDC;

    const CampaignDefinition& m_campaignDefinition;
    std::shared_ptr<BattlePassRewardTable> m_rewardTable;
    RewardTable<TournamentReward> m_pvpRewardTable;
    std::deque<LevelTable> m_levelTables;                          // the upgrades point to them
    std::vector<StatModFactoryUpgradeable<int64_t>> m_upgrades;    // by CustomUpgradeType
    StatModifiers m_registeredMods;
    RedRockSpinCounterBonus m_redRockSpinScienceBonus;
    DateTime m_campaignEndTime;
    int m_scienceTokenPackPurchasesLeft = 3;
    int m_seed = 0;
    Subscriptions m_subscriptions;
};
