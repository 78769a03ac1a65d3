/*
 * Gathers one snapshot of everything the orders panel shows, asking the order, campaign and desk
 * services and keeping no state of its own between calls. Create fills the chapter's part itself,
 * leaves titles to AddTitles and the day's part to AddDailyOrders, and both kinds of order pass
 * through CreateOrders. The values are fixed once built, except the reset countdown, which is a
 * function asked anew each time.
 */
#include "screens/economy/orders/OrdersViewRenderData.h"

#include "core/GameConstants.h"
#include "core/GameVariant.h"
#include "core/NumberFormatUtil.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "screens/economy/orders/OrderDesk.h"

namespace {
// The cast comes before the division, as whole numbers would turn 3 of 4 into 0 instead of 0.75.
// With no orders at all, 0 of 0 gives 0 and nothing is divided.
float Share(int part, int whole) {
    return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0;
}
}    // namespace

OrdersViewRenderData OrdersViewRenderData::Factory::Create(int tier) const {
    OrdersViewRenderData data;
    // Must be set before AddTitles, which reads it for the number in the subtitle.
    data.tierIndex = tier;
    AddTitles(data);
    data.areaOrders = CreateOrders(OrderType::Area);
    data.areaOrdersNotAvailable = m_orderDC->OrdersNotAvailable(OrderType::Area);
    data.areaOrdersDeliverAvailable = m_orderDC->DeliveryAvailable(OrderType::Area, tier);
    data.areaCompletedOrdersCount = m_orderDC->CompletedOrdersCount(OrderType::Area, tier);
    data.areaOrdersCount = m_orderDC->TierOrdersCount(OrderType::Area, tier);
    data.tierProgress = Share(data.areaCompletedOrdersCount, data.areaOrdersCount);
    data.isNextHallReady = m_orderDesk->IsNextHallReady();
    data.isLastHallReached = m_campaignDC->CurrentCampaign().IsLastAreaReached();
    data.fullReset = !m_variant->hasTribeMenu;
    data.worldMapAvailable = m_campaignDC->CurrentCampaign().WorldMapAvailable();
    // Only the tier being worked on can lead further. With a highest tier of 2 and current tier 1,
    // showing tier 1 gives true, while looking back at tier 0 gives false; at tier 2 nothing is
    // left to go to.
    data.nextTierAvailable = tier == m_campaignDC->CurrentCampaign().CurrentTierIndex() &&
                             tier < m_orderDC->GetMaxTier(OrderType::Area);
    data.isNextTierReady = data.nextTierAvailable && m_orderDC->AllTierOrdersCompleted(OrderType::Area, tier);
    AddDailyOrders(data);
    return data;
}

void OrdersViewRenderData::Factory::AddTitles(OrdersViewRenderData& data) const {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    const AreaDefinition& area = campaign.CurrentArea();
    const bool hasTiers = m_orderDC->GetMaxTier(OrderType::Area) != 0;
    data.subTitle = hasTiers ? area.tierNumber : area.areaNumber;
    // Indices count from zero but the player reads from one: tier index 0 is shown as 1.
    data.subtitleIndex = (hasTiers ? data.tierIndex : campaign.CurrentAreaIndex()) + 1;
    data.title = hasTiers ? area.tierName : area.areaName;
    data.areaIndex = campaign.CurrentAreaIndex();
    data.areaName = area.areaName;
    if (!campaign.IsLastAreaReached()) {
        // Looking one area ahead is allowed only because the last area has been ruled out.
        data.nextAreaName = campaign.Definition().areas[campaign.CurrentAreaIndex() + 1].areaName;
    } else if (!hasTiers) {    // on the way to no other chapter
        data.subTitle = "#ORDERS_SHIPMENT";
        data.subtitleIndex = campaign.CurrentAreaIndex();
    }
    data.progressLabelText = area.tierProgressName;
}

void OrdersViewRenderData::Factory::AddDailyOrders(OrdersViewRenderData& data) const {
    data.showToggles = m_orderDesk->AreDailyOrdersShown();
    data.dailyOrders = CreateOrders(OrderType::Daily);
    data.dailyOrdersDeliverAvailable = m_orderDC->DeliveryAvailable(OrderType::Daily, 0);
    data.dailyCompletedOrdersCount = m_orderDC->CompletedOrdersCount(OrderType::Daily, 0);
    // Counted over all daily orders, unlike the area count above, which is limited to one tier.
    data.dailyOrdersCount = m_orderDC->OrdersCount(OrderType::Daily);
    data.dailyProgress = Share(data.dailyCompletedOrdersCount, data.dailyOrdersCount);
    data.allDailyOrdersCompleted = m_orderDC->AllOrdersCompleted(OrderType::Daily);
    data.dailyOrdersRewardClaimed = m_orderDC->DailyOrdersRewardClaimed();
    data.dailyOrdersReward = m_gameConstants->dailyOrdersCompletedReward;
    data.dailyOrdersRefreshCost = m_gameConstants->dailyOrdersRefreshCost;
    // Captures the two services as plain pointers and not the factory, so it may outlive the
    // factory but not them.
    data.dailyResetInFunc = [orders = m_orderDC.get(), format = m_numberFormatUtil.get()] {
        return format->Format(orders->DailyOrdersResetIn());
    };
}

OrdersViewRenderData::Orders OrdersViewRenderData::Factory::CreateOrders(OrderType type) const {
    Orders orders;
    for (const Order& order : m_orderDC->Orders(type))
        orders.push_back(m_orderRenderDataFactory->Create(order));
    return orders;
}
