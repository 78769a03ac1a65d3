#pragma once

#include "core/BigAmount.h"
#include "core/SimulationController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

class GameConstants;
class InventoryDomainController;
class StatModifierDomainController;

// The drum in which valor gathers while the camp works, until it is full or emptied. It also says what so
// many seconds of its beat are worth, for rewards that are counted in time.
class ValorGeneratorDomainController {
public:
    void Initialize();
    void Reset();    // a new campaign finds it full

    BigAmount ValorGenerated() const { return m_valorGenerated.Truncate(); }    // what can be claimed
    float ValorGenerationRateSeconds() const;                                   // valor a second
    BigAmount ValorGenerationCap() const;
    bool CapReached() const { return m_valorGenerated == ValorGenerationCap(); }

    BigAmount ClaimValor();    // all whole tokens, into the wallet; the fraction stays
    BigAmount ResolveReward(const BigAmount& seconds) const;

    void SetGeneratedValor(const BigAmount& amount) { m_valorGenerated = amount; }    // for loading

    Event<BigAmount> onValorCollected;    // also when there was nothing yet

private:
    void GenerateValor(float deltaSeconds);

    Injected<InventoryDomainController> m_inventoryDC;
    Injected<GameConstants> m_gameConstants;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<SimulationController> m_simulationController;

    BigAmount m_valorGenerated;
    SimulationListener m_simulationListener;
};
