#pragma once

#include "core/BigAmount.h"
#include "core/MineStat.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>

class InventoryDomainController;
class Mine;

// One of a mine's three stats, with what the next level brings and costs.
struct MineUpgradeableVectorRenderData {
    std::string nameKey;
    int level = 0;    // from 0
    BigAmount value, valueDelta;
    BigAmount upgradePrice;
    std::function<bool()> upgradeAvailable;    // whether the coins are there now
    bool maxReached = false;
    bool showTier = false;
    float tierProgress = 0;
    BigAmount valueNextTierDelta;    // by how much the next tier multiplies

    class Factory;
};

class MineUpgradeableVectorRenderData::Factory {
public:
    MineUpgradeableVectorRenderData Create(const Mine& mine, MineStat stat) const;
    // The load capacity as what the porter brings a second: for events.
    MineUpgradeableVectorRenderData CreateCargoRateRenderData(const Mine& mine) const;

private:
    Injected<InventoryDomainController> m_inventoryDC;
};
