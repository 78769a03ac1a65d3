/*
 * Runs market, orders and ore orb inside a Camp and checks their effect on item values, holdings
 * and currency. A test fetches its controllers from one camp, so what one of them changes shows in
 * the answers of another: a market alters what Item::Info says an item is worth, and a delivery
 * alters what the camp holds. Time passes through camp.Frame, given in seconds, usually one second
 * more than a controller says is left until its reset.
 */
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/mines/OreOrbDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/FeatureLockController.h"

#include <gtest/gtest.h>

#include <numeric>

TEST(Market, ChangesWhatItemsAreWorthForItsPeriod) {
    Camp camp;
    auto& market = camp.Get<MarketDomainController>();
    // Both figures are taken before any market is set by hand: the number of modifiers to find
    // leftovers at the end, the usual value as the base for each factor.
    const size_t bonuses = camp.Get<StatModifierDomainController>().All().size();
    const BigAmount usual = camp.Get<Item::Info>().GetItemValue(ItemType::Copper);
    const DateTime next = market.DailyResetDateTime();

    // The first figure says how long ago the market should have changed. At -1 the change is still
    // an hour away, so 2 holds and 3 is announced. At 2 it is overdue once, so the announced 3 now
    // holds and a new one is drawn to follow it. At 26 more than one eight-hour period has gone
    // by, so both are drawn and neither can be foretold.
    const struct {
        double hoursLate;
        float now, soon;    // 0: drawn anew
    } kCases[] = {{-1, 2, 3}, {2, 3, 0}, {26, 0, 0}};
    for (const auto& reopened : kCases) {
        market.SetMarket(camp.Get<TimeProvider>().ClientUTCTime() - TimeSpan::FromHours(reopened.hoursLate),
                         1, {{ItemType::Copper, 2}}, {{ItemType::Copper, 3}});
        if (reopened.now > 0) {
            EXPECT_EQ(camp.Get<Item::Info>().GetItemValue(ItemType::Copper), usual * BigAmount(reopened.now));
        }
        if (reopened.soon > 0) {
            EXPECT_EQ(market.TryGetNextMarketBonus(ItemType::Copper), reopened.soon);
        }
        // The counter given as 1 survives only while its market still runs; an overdue change sets
        // it back to 0.
        EXPECT_EQ(market.ResetCounter(), reopened.hoursLate < 0 ? 1 : 0);
        EXPECT_EQ(market.DailyResetDateTime(), next) << "the grid of the day holds";
    }
    market.Reset();
    // The market acts through stat modifiers, so a reset must take out as many as it put in,
    // whichever case came last.
    EXPECT_EQ(camp.Get<StatModifierDomainController>().All().size(), bonuses);
}

TEST(Market, OpensWithTheThirdMineSetAndChangesEveryEightHours) {
    Camp camp;
    auto& market = camp.Get<MarketDomainController>();
    camp.BuildMines(8, 0);
    // Mine sets count from 0: index 1 is the second set and opens nothing, index 2 is the third.
    camp.Get<MineDomainController>().UnlockMineSet(1);
    EXPECT_FALSE(market.MarketGenerated());
    camp.Get<MineDomainController>().UnlockMineSet(2);
    ASSERT_TRUE(market.MarketGenerated());

    // A copy, because the frame below replaces the market that comes next.
    const MarketDomainController::Market announced = market.RawNextMarketData();
    camp.Frame(market.TimeToReset().TotalSeconds() + 1);
    EXPECT_EQ(market.RawMarketData(), announced);
    // The tolerance of 0.01 hours is 36 seconds, which covers the one second run past the reset.
    EXPECT_NEAR(market.TimeToReset().TotalHours(), 8, 0.01);
    market.ForceRefreshMarket();
    EXPECT_EQ(market.RawMarketData(), announced) << "no skill allows it";
}

TEST(Market, GivesBetterOddsWithSkills) {
    const OrderedMap<float, float> plain = MarketDomainController::GetBonusTable(0, 0);
    // Without skills each multiplier in the table is equally likely.
    for (const auto& [multiplier, chance] : plain) EXPECT_FLOAT_EQ(chance, 0.25f);
    const OrderedMap<float, float> best = MarketDomainController::GetBonusTable(3, 3);
    // At 3 and 3 the poor multiplier 0.5 has sunk below a quarter to about 16 percent, while 6
    // comes up about once in 86 draws.
    EXPECT_NEAR(*best.Find(0.5f), 0.1567f, 1e-4);
    EXPECT_NEAR(*best.Find(6), 0.0116f, 1e-4);
}

TEST(Orders, TakeTheGoodsOnceAndPayWhatTheyAreWorth) {
    Camp camp;
    auto& orders = camp.Get<OrderDomainController>();
    orders.UpdateReward();
    // Copied so that kind, quantity and coefficient can still be compared after the order has been
    // delivered.
    const Order order = orders.Orders(OrderType::Area).at(0);
    EXPECT_FALSE(orders.Deliver(orders.Orders(OrderType::Area)[0]));
    // Twice the need, so that the second delivery below can't be refused for want of goods, only
    // because the order is done.
    camp.Give(order.itemType, order.quantity * 2);
    EXPECT_TRUE(orders.DeliveryAvailable(OrderType::Area, order.tier));

    const BigAmount coins = camp.Held(CurrencyType::Coins);
    EXPECT_TRUE(orders.Deliver(orders.Orders(OrderType::Area)[0]));
    EXPECT_FALSE(orders.Deliver(orders.Orders(OrderType::Area)[0])) << "it is done";
    EXPECT_EQ(camp.Held(order.itemType), order.quantity);
    // The coefficient scales the quantity before it is valued: 10 pieces at 1.5 pay what 15 pieces
    // are worth.
    EXPECT_EQ(camp.Held(CurrencyType::Coins) - coins,
              camp.Get<Item::Info>().GetItemValue(order.itemType, order.quantity * order.rewardCoeff));
}

TEST(Orders, PayGemsForAWholeDailySetOnce) {
    Camp camp;
    auto& orders = camp.Get<OrderDomainController>();
    const std::vector<Order>& daily = orders.Orders(OrderType::Daily);
    ASSERT_EQ(daily.size(), 5u);
    for (const Order& order : daily) {
        // Asked before each of the five deliveries, so the reward must be refused with 0 to 4
        // orders done.
        EXPECT_FALSE(orders.ClaimDailyOrdersReward());
        EXPECT_GE(order.quantity, 1);
        camp.Give(order.itemType, order.quantity);
        EXPECT_TRUE(orders.Deliver(order));
    }
    EXPECT_EQ(orders.ClaimDailyOrdersReward(), (Currency{CurrencyType::Premium, 25}));
    EXPECT_FALSE(orders.ClaimDailyOrdersReward());
    camp.Frame(orders.DailyOrdersResetIn().TotalSeconds() + 1);
    EXPECT_FALSE(orders.AllOrdersCompleted(OrderType::Daily)) << "a new set";
}

TEST(OreOrb, PaysSecondsOfTheWholeOreIncome) {
    Camp camp;
    auto& orb = camp.Get<OreOrbDomainController>();
    camp.Frame(6);
    EXPECT_TRUE(orb.OrbAvailable());
    camp.BuildMines(8, 10);
    // What the mines bring in per second, all ores valued together. It is the yardstick for the
    // reward, whatever ore the orb picks.
    const BigAmount income = camp.Get<Item::Info>().GetItemCollectionValue(
        camp.Get<MineDomainController>().GetItemAcquisitionRatesPerSecond());
    BigAmount value;
    Subscriptions listening;
    // The orb tells kind and quantity only through this event, so the listener must be in place
    // before the orb is picked.
    listening.Listen(orb.onOrbPicked, [&](ItemType ore, const BigAmount& quantity) {
        value = camp.Get<Item::Info>().GetItemValue(ore) * quantity;
    });
    orb.GetOrbResources();
    EXPECT_FALSE(orb.OrbAvailable());
    // With an income worth 10 a second, the orb must pay between 159 and 341.
    EXPECT_GE(value.ToDouble(), income.ToDouble() * 15.9);
    EXPECT_LE(value.ToDouble(), income.ToDouble() * 34.1);
}
