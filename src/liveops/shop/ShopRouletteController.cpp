/*
 * Holds the weighted prizes of the roulette, draws and pays them, and starts the waits between
 * spins. Claiming and drawing are separate calls: a claim only starts a timer and raises the
 * event, while DrawAndPay checks neither timer nor price, so the caller has to see to both.
 */
#include "liveops/shop/ShopRouletteController.h"

#include "core/Random.h"
#include "data/InventoryDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"

const ShopRouletteController::Prizes& ShopRouletteController::RouletteContent() {
    using enum CurrencyType;
    // The weights add up to 873, not 100: 200 gems with weight 10 come about once in 87 spins.
    static const Prizes kPrizes = {
        {{Premium, 200}, 10}, {{ValorPerMinutes, 120}, 100}, {{OrcBooster, 1}, 60},
        {{Premium, 40}, 40},  {{ValorPerMinutes, 360}, 13},  {{RefineryBooster, 1}, 60},
        {{Premium, 30}, 190}, {{ValorPerMinutes, 60}, 340},  {{ProductionBooster, 1}, 60},
    };
    return kPrizes;
}

void ShopRouletteController::FreeSpinClaimed() {
    m_freeSpin.Start(freeSpinSeconds);
    onRouletteSpinned.Raise();
}

void ShopRouletteController::AdsSpinClaimed() {
    m_adSpinAvailable = false;
    m_adSpin.Start(adSpinSeconds);
    onRouletteSpinned.Raise();
}

ShopRouletteController::Win ShopRouletteController::DrawAndPay() {
    std::vector<float> weights;
    for (const auto& [prize, weight] : RouletteContent()) weights.push_back(weight);
    const int place = m_random->TakeWeightedRandomIndex(weights);
    Currency prize = RouletteContent()[place].first;
    // Works on a copy, so the table keeps its minutes: 120 of them are passed on as 7200.
    if (prize.type == CurrencyType::ValorPerMinutes)
        prize = {CurrencyType::ValorToken, m_valorGeneratorDC->ResolveReward(prize.quantity * 60)};
    m_inventoryDC->AddCurrency(prize);
    return {place, prize};
}

void ShopRouletteController::Reset() {
    m_freeSpin.Stop();
    m_adSpin.Stop();
}
