#include "liveops/shop/FreebieController.h"

#include "core/Random.h"

namespace {
constexpr float kRefillSeconds = 600;
}    // namespace

DateTime FreebieController::NextFreebieTime() const {
    return m_freebieCooldown ? m_freebieCooldown->EndTime() : m_cooldownController->Now();
}
TimeSpan FreebieController::NextFreebieIn() const {
    return m_freebieCooldown ? m_cooldownController->TimeLeft(*m_freebieCooldown) : TimeSpan();
}

std::vector<Currency> FreebieController::ClaimFreebie() {
    if (m_freebieCount == 0) return {};
    --m_freebieCount;
    if (!m_freebieCooldown) StartFreebieCooldown();
    return GetFreebie();
}

std::vector<Currency> FreebieController::GetFreebie() {
    std::vector<Currency> freebie = {{CurrencyType::Premium, m_random->Next(gemsMin, gemsMax + 1)}};
    for (const CurrencyType token : {CurrencyType::PerkToken, CurrencyType::SkillToken})
        if (m_random->NextDouble() < tokenChance) freebie.push_back({token, 1});
    return freebie;
}

void FreebieController::StartFreebieCooldown() {
    m_freebieCooldown = m_subscriptions.Hold(m_cooldownController->CreateCooldown(
        kRefillSeconds, [this] { AddFreebie(); }, true));
}

void FreebieController::AddFreebie() {
    m_freebieCooldown = nullptr;
    if (FreebieFull()) return;
    ++m_freebieCount;
    if (!FreebieFull()) StartFreebieCooldown();
    onFreebieCountIncreased.Raise();
}
