#pragma once

#include "core/BigAmount.h"
#include "engine/base/Services.h"

#include <array>
#include <cstdint>

class CampaignDomainController;
class GameConstants;
class InventoryDomainController;
class OrderDomainController;
class PrestigeRewardCalculator;

// What the camp is worth, what that would bring, and how far it is to one EXP more.
struct PrestigeViewRenderData {
    BigAmount campValue, stockValue, totalValue;

    // Three marks: so much value for so many points.
    std::array<BigAmount, 3> scaleCoinsValue;
    std::array<int64_t, 3> scaleRewardsValue{};
    float scaleSliderValue = 0;    // 0 to 1: between the last two marks, or the first two if nobody buys yet

    bool nextAreaAvailable = false;    // the next hall comes first
    bool resetAvailable = false;       // somebody would buy the camp
    int64_t prestigePoints = 0, doublePoints = 0;
    BigAmount premiumResetCost;    // gems, for the double points

    class Factory;
};

class PrestigeViewRenderData::Factory {
public:
    PrestigeViewRenderData Create() const;

private:
    void FillScale(PrestigeViewRenderData& data) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OrderDomainController> m_orderDC;
    Injected<PrestigeRewardCalculator> m_prestigeController;
};
