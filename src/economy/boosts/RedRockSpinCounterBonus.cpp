/*
 * Counts spins from the spin tokens that leave the wallet while the effect runs, and turns full
 * groups of them into science tokens on claim.
 */
#include "economy/boosts/RedRockSpinCounterBonus.h"

#include "core/GameConstants.h"

void RedRockSpinCounterBonus::OnStarted() {
    m_subscriptions.Listen(m_inventoryDC->onCurrencyRemoved,
                           [this](CurrencyType type, const BigAmount& amount, CurrencySpendReason) {
                               if (type == CurrencyType::SpinToken)
                                   m_bonusSpinCounter += static_cast<int>(
                                       (amount / m_gameConstants->EventsSingleSpinCost).ToInt64());
                           });
}

Currency RedRockSpinCounterBonus::ClaimBonus() {
    // 12 counted spins give 2 tokens and leave 2 spins towards the next.
    const int tokens = m_bonusSpinCounter / bonusEverySpins;
    m_bonusSpinCounter %= bonusEverySpins;
    return {CurrencyType::ScienceToken, tokens};
}
