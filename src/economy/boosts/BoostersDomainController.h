#pragma once

#include "economy/boosts/AdBoost.h"
#include "economy/boosts/BoostOrcCollection.h"
#include "economy/boosts/CurrencyGift.h"
#include "economy/boosts/InstantBoosts.h"
#include "engine/base/Json.h"

#include <array>
#include <optional>
#include <vector>

// For a mine, the smelter, the crafter.
ENUM(BoosterKind, Orc, Refinery, Production)

// All boosts and gifts of the game, and where boosters come from for free: a generator that adds one of each
// kind every quarter of an hour, ads, and a pack now and then for those who own no-ads. A day ends at local
// midnight.
class BoostersDomainController {
public:
    using Counts = std::array<int, EnumCount<BoosterKind>()>;    // in the order of BoosterKind

    void Initialize();
    void Reset();                                  // stops every running boost
    void EndOverdueBoosts();                       // before their timers notice
    std::vector<BoostStatMod*> BoostsOfMines();    // running or not

    CurrencyGift& CurrentCurrencyGift();    // of the current campaign, like the next
    AdBoost& CraftBoost();
    AdBoostMines& MineBoost() { return m_adBoostMine; }
    BoostCoinsOrGemsGift& CoinsOrGemsGift() { return m_coinsOrGemsGift; }
    BoostCoinsOrValorGift& CoinsOrValorGift() { return m_coinsOrValorGift; }
    BoostOrcCollection& OrcsBoost() { return m_orcsBoost; }
    BoostRefinery& RefineryBoost() { return m_refineryBoost; }
    BoostConstructor& ConstructorBoost() { return m_constructorBoost; }
    BoostTime& TimeBoost() { return m_timeBoost; }
    BoostCoins& CoinsBoost() { return m_coinsBoost; }

    // The generator. A claim fills the wallet up to its limit and leaves the rest; none if it is full.
    int BoostersGenerated(BoosterKind kind) const { return m_generated[static_cast<size_t>(kind)]; }
    int GeneratorCapacity(BoosterKind kind) const;
    int MaxInventoryCount(BoosterKind kind) const;
    bool AllGeneratorsCapReached() const;
    bool AnyGeneratorCapReached() const;
    TimeSpan NextGenerationIn() const { return m_cooldownController->TimeLeft(*m_generatorCooldown); }
    DateTime NextGenerationTime() const { return m_generatorCooldown->EndTime(); }    // UTC
    std::optional<Currency> ClaimBoosters(BoosterKind kind);

    // After an ad. The screens keep to the daily limits.
    int AdsViewed(BoosterKind kind) const { return m_adsViewed[static_cast<size_t>(kind)]; }
    int AdsDailyLimit(BoosterKind kind) const;
    Currency ClaimAdOrcBooster();
    std::vector<Currency> ClaimAdProductionBooster();

    // One booster of each kind for those who own no-ads. None while they have to wait.
    std::vector<Currency> ClaimDailyNoAdsBoosters();
    int DailyNoAdsBoostersClaimedCount() const { return m_dailyNoAdsBoostersClaimedCount; }
    bool DailyNoAdsBoostersAllClaimed() const;
    bool DailyNoAdsBoostersOnCooldown() const;
    TimeSpan DailyNoAdsBoostersIn() const { return m_nextNoAdsBoosters.TimeLeft(); }
    TimeSpan MidnightResetIn() const { return m_cooldownController->TimeLeft(*m_midnightResetCooldown); }

    void HandleCurrencyGiftCollected() {
        onCurrencyGiftCollected.Raise();
    }    // screens tell of ad boosts as well

    // For loading.
    void SetUpGenerator(const Counts& generated, DateTime nextGeneration);    // makes up for the time away
    void SetDailyAdViews(const Counts& viewed) { m_adsViewed = viewed; }
    void SetDailyNoAdsBoostersClaimed(int count) { m_dailyNoAdsBoostersClaimedCount = count; }
    Timer& NextNoAdsBoosters() { return m_nextNoAdsBoosters; }    // runs between two packs of a day
    // Those that were over when the game started, or run by a clock that has been put back, as they were
    // saved before. Once the clock is right, they go on.
    const Json& EndedBoosts() const { return m_endedBoosts; }
    void SetEndedBoosts(Json saved) { m_endedBoosts = std::move(saved); }
    void ResumeEndedBoosts();

    Event<> onMidnigtBoostersReset;
    Event<> onBoostersGeneratedAmountChanged;
    Event<> onDailyNoAdsBoostersRefreshed;
    Event<> onCurrencyGiftCollected;

private:
    void StartGenerator(DateTime firstInvoke);
    void GenerateBooster();
    void MidnightReset();
    Currency Add(BoosterKind kind, const BigAmount& count);

    Services& m_services = Services::Current();
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<CooldownController> m_cooldownController;
    Injected<TimeProvider> m_timeProvider;
    Injected<AdDomainController> m_adDC;
    Injected<CampaignDomainController> m_campaignDC;

    AdBoostMines m_adBoostMine;
    AdBoostCraft m_adBoostCraft;
    AdBoostValorCraft m_adBoostValorCraft;
    BoostCoinsOrGemsGift m_coinsOrGemsGift;
    BoostCoinsOrValorGift m_coinsOrValorGift;
    BoostOrcCollection m_orcsBoost;
    BoostRefinery m_refineryBoost;
    BoostConstructor m_constructorBoost;
    BoostTime m_timeBoost;
    BoostCoins m_coinsBoost;

    Counts m_generated{}, m_adsViewed{};    // the latter today
    int m_dailyNoAdsBoostersClaimedCount = 0;
    Json m_endedBoosts;

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_generatorCooldown, m_midnightResetCooldown;
    Timer m_nextNoAdsBoosters{[this] { onDailyNoAdsBoostersRefreshed.Raise(); }};
};
