#pragma once

#include "data/BigAmount.h"
#include "economy/MineStat.h"
#include "engine/base/Services.h"

#include <functional>
#include <string>
#include <vector>

class GameDataDomainController;
class InventoryDomainController;
class CampaignDomainController;
class Mine;

// One ore of a mine, as its panel lists it.
struct MinableItemRenderData {
    std::string nameKey, iconKey;
    float quantity = 0;      // in stock at the camp
    float yield = 0;         // share of what is dug, 0 to 1
    float miningRate = 0;    // a second
};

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
    explicit Factory(Services& services);
    MineUpgradeableVectorRenderData Create(const Mine& mine, MineStat stat) const;
    std::vector<MinableItemRenderData> CreateItems(const Mine& mine) const;

private:
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
};
