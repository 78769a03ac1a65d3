/*
 * Fills a store of valor from simulation ticks and empties it into the inventory on a claim. Each
 * tick adds rate times elapsed seconds up to the cap, with both read through stat modifiers at
 * that moment. Nothing gathers before Initialize, which registers the listener.
 */
#include "liveops/shop/ValorGeneratorDomainController.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"

void ValorGeneratorDomainController::Initialize() {
    m_simulationListener.callback = [this](TimeSpan, float deltaSeconds) { GenerateValor(deltaSeconds); };
    m_simulationController->RegisterListener(m_simulationListener);
    Reset();
}

void ValorGeneratorDomainController::Reset() { m_valorGenerated = m_gameConstants->valorGenerationCap; }

float ValorGeneratorDomainController::ValorGenerationRateSeconds() const {
    return m_gameConstants->valorGenerationRateSeconds *
           m_statModDC->GetGlobalModifiedValue(ModifiableStat::ValorGenerationRate, 1);
}

// A whole number, as a claim pays: 100 with a factor of 1.255 gives 125.
BigAmount ValorGeneratorDomainController::ValorGenerationCap() const {
    const float factor = m_statModDC->GetGlobalModifiedValue(ModifiableStat::ValorGenerationCap, 1);
    return BigAmount(m_gameConstants->valorGenerationCap * factor).Truncate();
}

void ValorGeneratorDomainController::GenerateValor(float deltaSeconds) {
    const BigAmount cap = ValorGenerationCap();
    if (m_valorGenerated == cap) return;
    // Min returns the cap itself, so the equality tests here and in CapReached hold exactly; it
    // also pulls the amount down when the cap has shrunk.
    m_valorGenerated = BigAmount::Min(m_valorGenerated + ValorGenerationRateSeconds() * deltaSeconds, cap);
}

BigAmount ValorGeneratorDomainController::ClaimValor() {
    // 12.7 pays 12 and keeps 0.7.
    const BigAmount whole = ValorGenerated();
    m_valorGenerated -= whole;    // before anybody hears of it
    m_inventoryDC->AddCurrency(CurrencyType::ValorToken, whole);
    onValorCollected.Raise(whole);
    return whole;
}

BigAmount ValorGeneratorDomainController::ResolveReward(const BigAmount& seconds) const {
    return (seconds * ValorGenerationRateSeconds()).Round();
}
