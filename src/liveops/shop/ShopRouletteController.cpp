#include "liveops/shop/ShopRouletteController.h"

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

void ShopRouletteController::CreateFreeSpinCooldown(float seconds) {
    Start(m_freeCooldown, seconds, onFreeSpinAvailable);
}
void ShopRouletteController::CreateAdSpinCooldown(float seconds) {
    Start(m_adSpinCooldown, seconds, onAdSpinAvailable);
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
