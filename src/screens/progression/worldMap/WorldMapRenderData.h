#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"

#include <cstdint>
#include <string>
#include <vector>

class CampaignDomainController;
class GameConstants;
class InventoryDomainController;
class OrderDesk;
class PrestigeRewardCalculator;

// Where the tribe has come to, what the camp is made of, and what it would bring.
struct WorldMapRenderData {
    int currentAreaIndex = 0;
    bool lastAreaReached = false;
    bool isNextAreaReady = false;          // all orders of this chapter are delivered
    std::vector<std::string> areaNames;    // text keys of all chapters

    // They make up the total value.
    BigAmount campValue, minesValue, cashValue, oreValue, refinedValue, itemsValue;
    BigAmount totalValue;

    BigAmount resetThreshold;    // total value from which the camp can be sold
    float resetThresholdRate = 0;
    bool isResetThresholdReached = false;
    int64_t reward = 0;    // Prestige

    class Factory;
};

class WorldMapRenderData::Factory {
public:
    WorldMapRenderData Create() const;

private:
    void AddValues(WorldMapRenderData& data) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OrderDesk> m_orderDesk;
    Injected<PrestigeRewardCalculator> m_prestigeRewardCalculator;
};
