/*
 * Delivers the first area's orders and checks when the camp starts asking for a rating, that it
 * asks in the main camp and not at the Rocks, and that an answer ends it, even after loading a
 * save.
 */
#include "economy/Camp.h"
#include "economy/camp/GameState.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/shop/RateUsDomainController.h"

#include <gtest/gtest.h>

TEST(RateUs, AsksOnceTheFirstOrdersAreNearlyDone) {
    Camp camp;
    auto& orders = camp.Get<OrderDomainController>();
    auto& rateUs = camp.Get<RateUsDomainController>();
    auto& state = camp.Get<GameState>();
    std::vector<int> openWhenTold;
    Subscriptions listening;
    listening.Listen(rateUs.onRateUsAvailabilityChanged, [&](bool isAvailable) {
        // Notes how many orders were open when the question became available, and -1 when it was
        // withdrawn.
        openWhenTold.push_back(isAvailable ? orders.UncompletedOrdersCount(OrderType::Area, 0) : -1);
    });
    for (const Order& order : orders.Orders(OrderType::Area)) {
        if (order.tier != 0) continue;
        camp.Give(order.itemType, order.quantity);
        EXPECT_TRUE(orders.Deliver(order));
    }
    // Listeners are told with one order left and again with none.
    EXPECT_EQ(openWhenTold, (std::vector{1, 0}));
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_FALSE(rateUs.RateUsAvailable());
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    EXPECT_TRUE(rateUs.RateUsAvailable());

    rateUs.SetGameWasRated(0);    // the lowest is an answer as well
    EXPECT_EQ(openWhenTold.back(), -1);
    // Started before login, so the state comes from the save and not from a camp already in play.
    Camp later(Camp::Start::BeforeLogin);
    ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(state.GetJSON(12)), "");
    EXPECT_FALSE(later.Get<RateUsDomainController>().RateUsAvailable());
    EXPECT_EQ(later.Get<RateUsDomainController>().UserRating(), 0);
}
