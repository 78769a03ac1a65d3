#pragma once

#include "core/CooldownController.h"
#include "core/ItemType.h"
#include "core/StatModifier.h"
#include "data/definitions/MapFeature.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <initializer_list>
#include <optional>
#include <span>

class FeatureLockController;
class GameConstants;
class GameDataDomainController;
class ItemProductionDomainController;
class MapModifierController;
class MineDomainController;
class Random;
class StatModifierDomainController;
class TimeProvider;

// Makes some items dearer and some cheaper for eight hours, until 00:00, 08:00 or 16:00. The next market is
// known beforehand; once a period the player may call it early. Skills bring better odds.
class MarketDomainController {
public:
    using Market = OrderedMap<ItemType, float>;    // factor of what an item is worth

    void Initialize();
    void Reset();    // until another mine set is opened

    bool MarketGenerated() const { return m_marketGenerated; }
    const Market& RawMarketData() const { return m_marketData; }
    const Market& RawNextMarketData() const { return m_nextMarketData; }
    std::optional<float> TryGetMarketBonus(ItemType type) const;
    std::optional<float> TryGetNextMarketBonus(ItemType type) const;

    bool IsForceRefreshAvailable() const;
    void ForceRefreshMarket();                                               // nothing if it isn't available
    int ResetCounter() const { return m_marketResetCounter; }                // forced ones in this period
    DateTime DailyResetDateTime() const { return m_cooldown->EndTime(); }    // UTC
    TimeSpan TimeToReset() const;

    // Restores what was saved, or what has become of it since.
    void SetMarket(DateTime nextResetTime, int resetCounter, Market market, Market nextMarket);

    // Each factor with its chance.
    static OrderedMap<float, float> GetBonusTable(int chanceUpgradeLevel, int multiplierUpgradeLevel);
    OrderedMap<float, float> GetBonusTable() const;    // with the skills there are

private:
    void TryToUnlockMarket();
    void RefreshMarket();
    void ActivateNextMarket();
    void UpdateMods();
    Market GetRandomMarket() const;
    void AddBonusFor(std::span<const ItemType> group, Market& market) const;
    int CountUnlocked(std::initializer_list<MapFeature> features) const;

    Injected<StatModifierDomainController> m_statModsDC;
    Injected<CooldownController> m_cooldownController;
    Injected<MineDomainController> m_mineDC;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<GameConstants> m_gameConstants;
    Injected<FeatureLockController> m_featureLockController;
    Injected<MapModifierController> m_mapModController;
    Injected<TimeProvider> m_timeProvider;
    Injected<Random> m_random;

    bool m_marketGenerated = false;
    int m_marketResetCounter = 0;
    Market m_marketData, m_nextMarketData;
    StatModifiers m_statMods;    // of the current market

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_cooldown;    // every period
};
