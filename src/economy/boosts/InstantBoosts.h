#pragma once

#include "core/Currency.h"
#include "data/ItemCollection.h"
#include "engine/base/Services.h"

class InventoryDomainController;
class SimulationController;

// An hour of work at once.
class BoostTime {
public:
    static constexpr float duration = 3600;    // seconds

    ItemCollection ActivateBoost();    // answers what it brought

private:
    Injected<SimulationController> m_simulationController;
    Injected<InventoryDomainController> m_inventoryDC;
};

// A tenth of what the camp is worth, in Coins.
class BoostCoins {
public:
    Currency GetReward() const;
    void ActivateBoost();

private:
    Injected<InventoryDomainController> m_inventoryDC;
};
