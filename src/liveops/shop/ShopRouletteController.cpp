#include "liveops/shop/ShopRouletteController.h"

#include "core/Random.h"
#include "data/InventoryDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"

#include <algorithm>

namespace {
constexpr float kFreeSpinSeconds = 21600, kAdSpinSeconds = 3600;
}

const ShopRouletteController::Prizes& ShopRouletteController::RouletteContent() {
    using enum CurrencyType;
    static const Prizes kPrizes = {
        {{Premium, 200}, 10}, {{ValorPerMinutes, 120}, 100}, {{OrcBooster, 1}, 60},
        {{Premium, 40}, 40},  {{ValorPerMinutes, 360}, 13},  {{RefineryBooster, 1}, 60},
        {{Premium, 30}, 190}, {{ValorPerMinutes, 60}, 340},  {{ProductionBooster, 1}, 60},
    };
    return kPrizes;
}

void ShopRouletteController::FreeSpinClaimed() {
    CreateFreeSpinCooldown(kFreeSpinSeconds);
    onRouletteSpinned.Raise();
}

void ShopRouletteController::AdsSpinClaimed() {
    m_adSpinAvailable = false;
    CreateAdSpinCooldown(kAdSpinSeconds);
    onRouletteSpinned.Raise();
}

ShopRouletteController::Win ShopRouletteController::DrawAndPay() {
    std::vector<float> weights;
    for (const auto& [prize, weight] : RouletteContent()) weights.push_back(weight);
    const int place = m_random->TakeWeightedRandomIndex(weights);
    Currency prize = RouletteContent()[place].first;
    if (prize.type == CurrencyType::ValorPerMinutes)
        prize = {CurrencyType::ValorToken, m_valorGeneratorDC->ResolveReward(prize.quantity * 60)};
    m_inventoryDC->AddCurrency(prize);
    return {place, prize};
}

void ShopRouletteController::CreateFreeSpinCooldown(float seconds) {
    Start(m_freeCooldown, std::min(seconds, kFreeSpinSeconds), onFreeSpinAvailable);
}
void ShopRouletteController::CreateAdSpinCooldown(float seconds) {
    Start(m_adSpinCooldown, std::min(seconds, kAdSpinSeconds), onAdSpinAvailable);
}

void ShopRouletteController::Start(std::shared_ptr<Cooldown>& cooldown, float seconds, Event<>& onAvailable) {
    m_cooldownController->CancelCooldown(cooldown);
    const auto expire = [&cooldown, &onAvailable] {
        cooldown = nullptr;
        onAvailable.Raise();
    };
    cooldown = m_subscriptions.Hold(m_cooldownController->CreateCooldown(seconds, expire, true));
}

void ShopRouletteController::Reset() {
    for (std::shared_ptr<Cooldown>* cooldown : {&m_freeCooldown, &m_adSpinCooldown}) {
        m_cooldownController->CancelCooldown(*cooldown);
        *cooldown = nullptr;
    }
}

DateTime ShopRouletteController::EndOf(const std::shared_ptr<Cooldown>& cooldown) const {
    return cooldown ? cooldown->EndTime() : m_cooldownController->Now();
}
TimeSpan ShopRouletteController::LeftOf(const std::shared_ptr<Cooldown>& cooldown) const {
    return cooldown ? m_cooldownController->TimeLeft(*cooldown) : TimeSpan();
}
