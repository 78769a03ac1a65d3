#pragma once

#include "screens/economy/orders/OrderRenderData.h"

#include <vector>

class CampaignDomainController;
class GameConstants;
class NumberFormatUtil;
class OrderDesk;
struct GameVariant;

// All orders as one tier of the chapter shows them.
struct OrdersViewRenderData {
    using Orders = std::vector<std::shared_ptr<OrderRenderData>>;

    std::string title, subTitle;    // text keys; the latter takes the number
    int subtitleIndex = 0;
    int areaIndex = 0;
    std::string areaName, nextAreaName;    // text keys; the latter is empty at the last hall
    int tierIndex = 0;

    Orders areaOrders;    // of all tiers
    bool areaOrdersNotAvailable = false;
    bool areaOrdersDeliverAvailable = false;                  // some can be delivered now
    int areaCompletedOrdersCount = 0, areaOrdersCount = 0;    // of the tier
    float tierProgress = 0;                                   // 0 to 1
    std::string progressLabelText;                            // text key
    bool isNextHallReady = false;
    bool isLastHallReached = false;    // nothing follows
    bool fullReset = false;            // the next chapter begins with a new camp
    bool worldMapAvailable = false;
    bool nextTierAvailable = false;    // there is another tier behind the one that is worked on
    bool isNextTierReady = false;      // and everything is delivered that it takes

    bool showToggles = false;
    Orders dailyOrders;
    bool dailyOrdersDeliverAvailable = false;
    int dailyCompletedOrdersCount = 0, dailyOrdersCount = 0;
    float dailyProgress = 0;
    bool allDailyOrdersCompleted = false, dailyOrdersRewardClaimed = false;
    int dailyOrdersReward = 0, dailyOrdersRefreshCost = 0;    // gems
    std::function<std::string()> dailyResetInFunc;

    class Factory;
};

class OrdersViewRenderData::Factory {
public:
    OrdersViewRenderData Create(int tier) const;

private:
    Orders CreateOrders(OrderType type) const;
    void AddTitles(OrdersViewRenderData& data) const;
    void AddDailyOrders(OrdersViewRenderData& data) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<GameVariant> m_variant;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<OrderDesk> m_orderDesk;
    Injected<OrderDomainController> m_orderDC;
    Injected<OrderRenderData::Factory> m_orderRenderDataFactory;
};
