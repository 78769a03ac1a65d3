/*
 * Draws, pays and paces the gifts offered for ads. GenerateReward stores a draw in m_reward and
 * ActivateBoost pays exactly that, so the draw has to come first. The caller then starts a pause,
 * and listeners hear false when it begins and true when it runs out.
 */
#include "economy/boosts/CurrencyGift.h"

#include "core/GameConstants.h"
#include "core/Random.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>

namespace {
constexpr float kValorGiftSeconds = 600;    // of income
}

CurrencyGift::CurrencyGift(const Waits& waits) : m_waits(waits) {}

// Starts the timer directly and not through StartPause, so no listener is told that the gift went
// away.
void CurrencyGift::Initialize() { m_pause.Start(m_gameConstants->adOnBootDelaySeconds); }

Currency CurrencyGift::GenerateReward() { return m_reward = DrawReward(); }

void CurrencyGift::ActivateBoost() {
    m_inventoryDC->AddCurrency(m_reward);
    onCurrencyGiftCollected.Raise();
}

void CurrencyGift::SetAdCooldown() {
    StartPause(m_adDC->NoAdsEnabled() ? m_waits.withNoAds : m_waits.afterAd);
}
void CurrencyGift::SetDismissedCooldown() {
    StartPause(m_adDC->NoAdsEnabled() ? m_waits.withNoAds : m_waits.dismissed);
}

void CurrencyGift::StartPause(float seconds) {
    m_pause.Start(seconds);
    onAdAvailabilityStateChanged.Raise(false);
}

// The longer of the two full waits goes along as the limit, 300 or 210 seconds for the gifts
// below; the 15 seconds after a refusal fit within it.
void CurrencyGift::LoadPause(const Json& node, std::string_view key) {
    if (m_pause.Load(node, key, std::max(m_waits.afterAd, m_waits.withNoAds)))
        onAdAvailabilityStateChanged.Raise(false);
}

BigAmount CurrencyGift::OreValuePerSecond() const {
    return m_itemInfo->GetItemCollectionValue(m_mineDC->GetItemAcquisitionRatesPerSecond());
}

BoostCoinsOrGemsGift::BoostCoinsOrGemsGift() : CurrencyGift({240, 300, 15}) {}

void BoostCoinsOrGemsGift::Initialize() {
    CurrencyGift::Initialize();
    m_hardRewardLimitationResetCooldown = m_subscriptions.Hold(
        m_cooldownController->CreateDailyCooldown([this] { m_accumulatedHardReward = 0; }));
}

// Before Initialize there is no cooldown yet, and the current time is returned instead.
DateTime BoostCoinsOrGemsGift::HardRewardLimitationResetTime() const {
    return m_hardRewardLimitationResetCooldown ? m_hardRewardLimitationResetCooldown->EndTime()
                                               : m_timeProvider->ClientUTCTime();
}

Currency BoostCoinsOrGemsGift::DrawReward() {
    const GameConstants& constants = *m_gameConstants;
    // Share of the gem limit that is left. With a limit of 100 and 25 paid it is 0.75, so a coin
    // probability of 0.8 gives gems a chance of 0.2 * 0.75 = 0.15. The clamp matters because the
    // last gift may overshoot the limit.
    const float left = std::clamp(1 - static_cast<float>(m_accumulatedHardReward) /
                                          static_cast<float>(constants.adHardCurrencyRewardLimitation),
                                  0.0f, 1.0f);
    if (m_random->Range(0, 1) < (1 - constants.adSoftCurrencyRewardProbability) * left)
        return {CurrencyType::Premium, m_random->TakeRandom(constants.adHardCurrencyReward)};

    const float seconds = m_random->TakeRandom(constants.adSoftCurrencyTimeRewardDurationSeconds);
    // The share of the galaxy value is a floor for players whose mines deliver little at the
    // moment.
    BigAmount coins = BigAmount::Max(m_inventoryDC->GetGalaxyValue() * constants.adSoftCurrencyGVRewardRate,
                                     OreValuePerSecond() * seconds);
    if (m_adDC->NoAdsEnabled()) coins *= constants.adSoftCurrencyRewardNoAdsScale;
    return {CurrencyType::Coins, coins};
}

// Gems count when they are paid, not when drawn, so a declined offer does not make them rarer.
void BoostCoinsOrGemsGift::ActivateBoost() {
    CurrencyGift::ActivateBoost();
    if (Reward().type == CurrencyType::Premium)
        m_accumulatedHardReward += static_cast<int>(Reward().quantity.ToInt64());
}

BoostCoinsOrValorGift::BoostCoinsOrValorGift() : CurrencyGift({150, 210, 15}) {}

Currency BoostCoinsOrValorGift::DrawReward() {
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    const bool isValor = m_random->Range(0, 1) < 0.5f;
    BigAmount income = isValor ? 0 : OreValuePerSecond();
    // In an event the income is at least 1 per second, so that even idle mines give 1 * 600 = 600
    // coins.
    if (event) income = BigAmount::Max(isValor ? event->GetValorGenerationRate() : income, 1);
    return {isValor ? CurrencyType::ValorToken : CurrencyType::Coins, income * kValorGiftSeconds};
}
