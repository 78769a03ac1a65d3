/*
 * Carries out two boosts on the spot, one by running the simulation ahead, the other by adding
 * coins.
 */
#include "economy/boosts/InstantBoosts.h"

#include "core/SimulationController.h"
#include "data/InventoryDomainController.h"

ItemCollection BoostTime::ActivateBoost() {
    // A copy, because the fast-forward changes the live inventory it is compared with.
    const ItemCollection before = m_inventoryDC->Items().Clone();
    m_simulationController->FastForwardUnclamped(duration);
    return m_inventoryDC->Items().Subtract(before);
}

Currency BoostCoins::GetReward() const {
    return {CurrencyType::Coins, m_inventoryDC->GetGalaxyValue() * 0.1};
}

void BoostCoins::ActivateBoost() { m_inventoryDC->AddCurrency(GetReward()); }
