#pragma once

#include "core/CooldownController.h"
#include "core/Currency.h"
#include "core/Timer.h"
#include "data/Item.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <string_view>

class AdDomainController;
class CampaignDomainController;
class GameConstants;
class InventoryDomainController;
class MineDomainController;
class Random;
class TimeProvider;

// What the home screen offers for an ad now and then. Taken or declined, it stays away for a while; those who
// own no-ads simply take it and wait a little longer.
class CurrencyGift {
public:
    struct Waits {    // seconds
        float afterAd, withNoAds, dismissed;
    };

    virtual ~CurrencyGift() = default;
    virtual void Initialize();
    virtual std::string_view Name() const = 0;

    Currency GenerateReward();    // draws what the next ActivateBoost pays
    virtual void ActivateBoost();
    void SetAdCooldown();           // after it was taken
    void SetDismissedCooldown();    // after it was declined, or the ad failed
    bool IsCooldown() const { return m_pause.IsRunning(); }
    const Timer& Pause() const { return m_pause; }
    void LoadPause(const Json& node, std::string_view key);

    Event<bool> onAdAvailabilityStateChanged;
    Event<> onCurrencyGiftCollected;

protected:
    explicit CurrencyGift(const Waits& waits);
    virtual Currency DrawReward() = 0;
    BigAmount OreValuePerSecond() const;    // of what all mines deliver
    const Currency& Reward() const { return m_reward; }

    Injected<AdDomainController> m_adDC;
    Injected<TimeProvider> m_timeProvider;
    Injected<CooldownController> m_cooldownController;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<Item::Info> m_itemInfo;
    Injected<MineDomainController> m_mineDC;
    Injected<Random> m_random;
    Subscriptions m_subscriptions;

private:
    void StartPause(float seconds);

    const Waits m_waits;
    Currency m_reward;
    Timer m_pause{[this] { onAdAvailabilityStateChanged.Raise(true); }};
};

// Of the main campaign. The more gems it has paid since midnight, the rarer they get.
class BoostCoinsOrGemsGift : public CurrencyGift {
public:
    BoostCoinsOrGemsGift();
    void Initialize() override;
    std::string_view Name() const override { return "Coins Or Gems"; }
    void ActivateBoost() override;

    int AccumulatedHardReward() const { return m_accumulatedHardReward; }    // gems since midnight
    void SetAccumulatedHardReward(int gems) { m_accumulatedHardReward = gems; }
    DateTime HardRewardLimitationResetTime() const;    // UTC

protected:
    Currency DrawReward() override;

private:
    int m_accumulatedHardReward = 0;
    std::shared_ptr<Cooldown> m_hardRewardLimitationResetCooldown;
};

// Of the events.
class BoostCoinsOrValorGift : public CurrencyGift {
public:
    BoostCoinsOrValorGift();
    std::string_view Name() const override { return "Coins Or Valor"; }

protected:
    Currency DrawReward() override;

private:
    Injected<CampaignDomainController> m_campaignDC;
};
