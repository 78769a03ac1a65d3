/*
 * Hands out freebies from a small stock that a timer refills one at a time.
 */
#include "liveops/shop/FreebieController.h"

#include "core/Random.h"

namespace {
constexpr float kRefillSeconds = 600;
}    // namespace

std::vector<Currency> FreebieController::ClaimFreebie() {
    if (m_freebieCount == 0) return {};
    --m_freebieCount;
    // A running timer is left alone, so a second claim doesn't delay the first refill: claims at 0
    // and 300 seconds are made good at 600 and 1200.
    if (!m_refill.IsRunning()) m_refill.Start(kRefillSeconds);
    return GetFreebie();
}

std::vector<Currency> FreebieController::GetFreebie() {
    std::vector<Currency> freebie = {{CurrencyType::Premium, m_random->Next(gemsMin, gemsMax + 1)}};
    for (const CurrencyType token : {CurrencyType::PerkToken, CurrencyType::SkillToken})
        if (m_random->NextDouble() < tokenChance) freebie.push_back({token, 1});
    return freebie;
}

void FreebieController::AddFreebie() {
    if (FreebieFull()) return;
    ++m_freebieCount;
    if (!FreebieFull()) m_refill.Start(kRefillSeconds);
    onFreebieCountIncreased.Raise();
}
