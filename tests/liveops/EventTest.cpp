/*
 * Takes the timed events through their weeks: announcement, opening, play, end, and the rewards
 * that may keep one in its place. The clock of a new camp starts on a Thursday at 9:00, and the
 * events change at 17:00, so the hours waited decide which of them is open. Wait moves the clock
 * and lets the calendar act on it, while advancing the clock alone leaves the calendar as it was.
 * What belongs to an event, such as its points, mines and boar, is reached by switching to its
 * campaign, and tests leave and return to see what is kept.
 */
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/EventRewards.h"
#include "liveops/events/EventWheel.h"
#include "liveops/events/TimedEvent.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ShopDomainController.h"

#include <gtest/gtest.h>

#include <cmath>
#include <map>

namespace {
constexpr double kPoll = 10;

bool IsEventOpen(Camp& camp, const char* handle) {
    return camp.Get<TimedEventsController>().IsActive(handle);
}

// Moves the clock, and lets what is due open and close.
Camp& AddCoins(Camp& camp, double coins) {
    camp.Give(CurrencyType::Coins, coins);
    return camp;
}
}    // namespace

TEST(EventCalendar, OpensEveryWeekAtTheSameHours) {
    Camp camp;    // on a Thursday at 9:00
    // The hours add up to 0, 9, 33, 81, 105, 129 and 177. The last is a week and nine hours, so it
    // shows the same announcement as the second line. The checks lie an hour after each change at
    // 17:00.
    const struct {
        double hours;    // since the line before
        const char* open;
        CampaignType offered;
    } kWeek[] = {
        {0, "Cliffs", CampaignType::Cliffs},                  // since Tuesday
        {9, "RocksEventUpcoming", CampaignType::Rocks},       // Thursday 18:00
        {24, "Rocks", CampaignType::Rocks},                   // Friday 18:00
        {48, "", CampaignType::Main},                         // Sunday 18:00
        {24, "CliffsEventUpcoming", CampaignType::Cliffs},    // Monday 18:00
        {24, "Cliffs", CampaignType::Cliffs},
        {48, "RocksEventUpcoming", CampaignType::Rocks},
    };
    for (const auto& line : kWeek) {
        Wait(camp, line.hours * kHour);
        // Of these four at most the named one may be open, and none where the name is empty. The
        // std::string makes the comparison one of text instead of addresses.
        for (const char* handle : {"Rocks", "RocksEventUpcoming", "Cliffs", "CliffsEventUpcoming"})
            EXPECT_EQ(IsEventOpen(camp, handle), std::string(handle) == line.open)
                << handle << ", " << line.open;
        EXPECT_EQ(camp.Get<CampaignDomainController>().GetMostImportantCampaign(), line.offered) << line.open;
    }
}

// Whoever waits for one at its button or in its popup would be thrown out in between.
TEST(TimedEvents, BeginTheMomentTheirAnnouncementEnds) {
    Camp camp;
    Wait(camp, 31 * kHour);    // Friday, an hour before the rocks open
    int changes = 0;
    Subscriptions listening;
    // The check sits in the listener because the gap would exist only between two changes and be
    // gone once the wait is over. The count afterwards proves that the listener ran at all.
    listening.Listen(camp.Get<TimedEventsController>().onTimedEventStateChanged, [&] {
        ++changes;
        EXPECT_TRUE(camp.Get<CampaignDomainController>().IsCampaignUpcomingOrActive(CampaignType::Rocks));
    });
    Wait(camp, 2 * kHour);
    EXPECT_GT(changes, 0);
    EXPECT_TRUE(IsEventOpen(camp, "Rocks"));
}

TEST(TimedEvents, AreClosedUntilTheServerTellsTheTime) {
    Camp camp(Camp::Start::NewGame, Camp::Clock::Unsynced);
    EXPECT_FALSE(IsEventOpen(camp, "Cliffs"));
    auto& events = camp.Get<TimedEventsController>();
    // The end is known even now. It is the missing server time that keeps the event closed.
    EXPECT_TRUE(events.GetEndTime("Cliffs"));
    events.DebugAddTimeSpanToEventEndDate("Cliffs", TimeSpan::FromDays(365));    // the clock was ahead
    int changes = 0;
    Subscriptions listening;
    listening.Listen(events.onTimedEventStateChanged, [&] { ++changes; });
    // The offset is zero, so the time stays the same and the news is only that it can be relied
    // on.
    camp.Get<TimeProvider>().SetServerTimeOffset({}, true);
    EXPECT_TRUE(IsEventOpen(camp, "Cliffs"));
    // From 9:00 to 17:00 on Thursday. The year added above must be gone.
    EXPECT_EQ(events.GetTimeLeft("Cliffs"), TimeSpan::FromHours(8)) << "as the calendar has it";
    EXPECT_GE(changes, 1);
}

TEST(TimedEvents, KeepOthersOutWhileTheBlockerIsOpen) {
    Camp camp;
    auto& events = camp.Get<TimedEventsController>();
    events.ForceStart("EventBlocker");
    // Friday 20:00, three hours after the rocks would have opened.
    Wait(camp, 35 * kHour);    // Friday evening
    EXPECT_FALSE(IsEventOpen(camp, "Rocks"));
    events.ForceStop("EventBlocker");
    // No time passes. The calendar just gets a turn to open what the blocker held back.
    Wait(camp, 0);
    EXPECT_TRUE(IsEventOpen(camp, "Rocks"));
    const std::optional<DateTime> end = events.GetEndTime("Rocks");
    // Starting the announcement of an open event must neither restart nor prolong it.
    events.ForceStart("RocksEventUpcoming");    // it is open already
    EXPECT_EQ(events.GetEndTime("Rocks"), end);
}

TEST(TimedEvents, KeepOneAnotherWhileTheServerIsSilent) {
    Camp camp(Camp::Start::NewGame, Camp::Clock::Unsynced);
    auto& events = camp.Get<TimedEventsController>();
    events.ForceStop("Cliffs");
    Wait(camp, 0);    // they open again, now with their offers
    Wait(camp, 0);
    // IsOpen can be true here although the server hasn't told the time, unlike IsActive in the
    // test about the server's time.
    EXPECT_TRUE(events.IsOpen("RedRockStarterPack")) << "its event goes on";
    events.ForceStart("EventBlocker");
    // The cliffs ended on Thursday at 17:00, and the blocker keeps the rocks from following. With
    // no event open, the offer has to close as well.
    Wait(camp, 35 * kHour);    // Friday evening
    EXPECT_FALSE(events.IsOpen("Rocks"));
    EXPECT_FALSE(events.IsOpen("RedRockStarterPack")) << "its event is over";
}

TEST(Events, TurnCoinsIntoVictoryPointsUntilTheyEnd) {
    Camp camp;
    auto& campaigns = camp.Get<CampaignDomainController>();
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    CustomCampaignController& event = *campaigns.CurrentCampaign().CustomCampaign();
    std::vector<int> tiers;
    Subscriptions listening;
    listening.Listen(campaigns.onEventTierReached, [&](int tier) { tiers.push_back(tier); });

    const BigAmount start = camp.Held(CurrencyType::VictoryPoint);
    AddCoins(camp, 7);
    EXPECT_EQ(camp.Held(CurrencyType::VictoryPoint), start + 7);
    // Together with the points held already this passes tiers 0 and 1 in one step, and the
    // listener must hear of tier 1 alone.
    AddCoins(camp, event.GetRewardTable()->GetPointsRequirements(1).ToDouble());
    EXPECT_EQ(tiers, std::vector{1}) << "once, the highest";

    const BigAmount points = camp.Held(CurrencyType::VictoryPoint);
    // An hour after the end at 17:00. The progress has reached 1, and coins given from now on
    // bring no points.
    Wait(camp, 9 * kHour);
    EXPECT_EQ(event.Progress(), 1);
    AddCoins(camp, 1000);
    EXPECT_EQ(camp.Held(CurrencyType::VictoryPoint), points);
}

// Every level of the know-how divides by a round number. As a factor most of them are a hair off.
TEST(Events, SellForRoundPricesWhatTheirDiscountMakesRound) {
    Camp camp;
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    auto& event = *camp.Get<CampaignDomainController>().CurrentCampaign().CustomCampaign();
    auto& mines = camp.Get<MineDomainController>();
    auto& wallet = camp.Get<InventoryDomainController>();
    mines.AddMine(1);
    Mine& mine = *mines.GetMine(1);
    // These are the prices without any discount, from which the expected ones are worked out.
    const std::vector<BigAmount>& full = camp.Get<CampaignTables>().Mine(1)->miningRate.upgradePrices;
    for (const double discount : {1.25, 1.5, 2.0, 2.5, 3.0, 4.0, 5.0, 6.0, 8.0, 10.0}) {
        // Each pass buys one more level, so the discounts have to be listed in the order of the
        // levels.
        event.Upgrade(CustomUpgradeType::Mines);
        // The event stores the factor, not the divisor. For 3 it is about 0.33333334 as a float,
        // and 30 times that is slightly more than 10, so a player with ten coins would be turned
        // away.
        ASSERT_FLOAT_EQ(event.GetValue(CustomUpgradeType::Mines), static_cast<float>(1 / discount));
        int round = 0;
        for (int level = 0; level < static_cast<int>(full.size()); ++level) {
            const double price = full[level].ToDouble() / discount;
            // Prices that aren't whole, or are above a million, are passed over. The counter makes
            // sure that some remained to be tested for each discount.
            if (price != std::trunc(price) || price > 1e6) continue;
            ++round;
            // Sets the level outright, because the purchase at the end of an earlier round has
            // raised it.
            mine.SetLevel(MineStat::MiningRate, level);
            EXPECT_EQ(mine.GetUpgradeCost(MineStat::MiningRate).ToDouble(), price) << "by " << discount;
            // The purse is set to an exact amount, first one coin short and then just enough, to
            // test both sides of the limit.
            wallet.ReplaceCurrency(CurrencyType::Coins, price - 1);
            EXPECT_FALSE(mines.Upgrade(mine, MineStat::MiningRate)) << price << " for one coin less";
            wallet.ReplaceCurrency(CurrencyType::Coins, price);
            EXPECT_TRUE(mines.Upgrade(mine, MineStat::MiningRate)) << price << " for as much";
        }
        EXPECT_GT(round, 0) << discount;
    }
}

TEST(Events, AreFoundAsTheyWereLeft) {
    Camp camp;
    auto& campaigns = camp.Get<CampaignDomainController>();
    auto& state = camp.Get<GameState>();
    auto& mines = camp.Get<MineDomainController>();
    // Asked anew at each use, because the current campaign changes during the test.
    const auto event = [&] { return campaigns.CurrentCampaign().CustomCampaign(); };
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Cliffs), "");
    ASSERT_TRUE(mines.BuildMine(1));
    const float rate = mines.GetMine(1)->GetMiningRate();
    const BigAmount valor = event()->GetValorGenerationRate();
    EXPECT_GT(valor, 0);
    event()->Upgrade(CustomUpgradeType::MinesGroup1);
    event()->Upgrade(CustomUpgradeType::ValorRate);
    const float better = mines.GetMine(1)->GetMiningRate();
    const BigAmount richer = event()->GetValorGenerationRate();
    EXPECT_GT(better, rate);
    EXPECT_GT(richer, valor);
    // The name of the last rival shows later whether this is still the same leaderboard or one
    // drawn again.
    const std::string rival = campaigns.GetLeaderboard(CampaignType::Cliffs)->leaderboard.back().name;
    const DateTime end = event()->CampaignEndTime();
    // Spending 30 tokens puts 60 into this event's boar, which is checked at the very end.
    camp.Get<InventoryDomainController>().RemoveCurrency(CurrencyType::SpinToken, 30,
                                                         CurrencySpendReason::Undefined);
    camp.Give(CurrencyType::VictoryPoint, 1e5);

    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    EXPECT_EQ(campaigns.GetCampaignEndTime(CampaignType::Cliffs), end);
    EXPECT_EQ(campaigns.GetLeaderboard(CampaignType::Cliffs)->leaderboard.back().name, rival);
    // An event that was never visited has no leaderboard.
    EXPECT_FALSE(campaigns.GetLeaderboard(CampaignType::Rocks));
    // The pass is bought while the player is at home, and has to be found at the event later.
    campaigns.SetPassPurchased(CampaignType::Cliffs);
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_EQ(camp.Get<PiggyBankController>().Amount(), 0) << "another event, another boar";
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    // Friday 15:00, 22 hours after the cliffs ended and two before the rocks open. The points
    // given above have earned something, which keeps the event active.
    Wait(camp, 30 * kHour);
    EXPECT_TRUE(campaigns.IsCampaignActive(CampaignType::Cliffs)) << "its rewards wait";

    ASSERT_EQ(state.SwitchCampaign(CampaignType::Cliffs), "");
    EXPECT_EQ(mines.GetMine(1)->GetMiningRate(), better);
    EXPECT_EQ(event()->GetValorGenerationRate(), richer);
    EXPECT_EQ(event()->CampaignEndTime(), end);
    EXPECT_TRUE(event()->GetRewardTable()->PassUnlocked());
    EXPECT_EQ(camp.Get<PiggyBankController>().Amount(), 60);
}

// Nobody is told to claim nothing, and no pass is sold for it.
TEST(Events, MakeRoomForTheNextOneWhenTheyOweNothing) {
    Camp camp;
    auto& campaigns = camp.Get<CampaignDomainController>();
    auto& shop = camp.Get<ShopDomainController>();
    // An ASSERT in a lambda leaves only the lambda. The test itself would go on after a failed
    // switch.
    const auto visit = [&](double points) {
        ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
        camp.Give(CurrencyType::VictoryPoint, points);
        ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    };
    // Too few points for a reward, so the event owes nothing when it ends.
    visit(50'000);
    EXPECT_TRUE(shop.IsForSale(InAppId::RedRockPass));
    // The clock alone is advanced, to exactly 17:00, so the answers below must come from the time
    // itself and not from the calendar's next turn.
    camp.clock.Advance(8 * kHour);    // it has just ended, which the calendar hasn't noticed yet
    EXPECT_EQ(campaigns.GetMostImportantCampaign(), CampaignType::Main);
    EXPECT_FALSE(shop.IsForSale(InAppId::RedRockPass));
    // Friday 18:00, an hour after the rocks opened.
    Wait(camp, 25 * kHour);
    EXPECT_EQ(campaigns.GetMostImportantCampaign(), CampaignType::Rocks);
    Wait(camp, 96 * kHour);    // Tuesday evening
    EXPECT_EQ(campaigns.GetMostImportantCampaign(), CampaignType::Cliffs);
    visit(1e5);
    // Had the old camp been kept, its 50,000 and the new 100,000 would make at least 150,000.
    EXPECT_LT(campaigns.GetVictoryPoints(CampaignType::Cliffs), 150'000) << "another camp";
    // Thursday 18:00, an hour after the end. This time a milestone was reached, so the event keeps
    // its place.
    Wait(camp, 48 * kHour);
    EXPECT_EQ(campaigns.GetMostImportantCampaign(), CampaignType::Cliffs) << "this one owes something";
    EXPECT_TRUE(shop.IsForSale(InAppId::RedRockPass)) << "which a pass makes more";
}

// Whoever was diligent finds the next event in its place, also after another start.
TEST(Events, AreOverOnceNothingIsLeftToClaim) {
    constexpr CampaignType kOver = CampaignType::Cliffs, kNext = CampaignType::Rocks;
    struct Case {
        const char* left;
        double points;
        int milestonesLeft;
        bool isOwed;
    };
    // The same points are tried with all milestones claimed and with one left. The third case has
    // every milestone claimed too, but so many points that the rank earns a prize.
    for (const Case& c : {Case{"nothing", 2e12, 0, false}, Case{"the last milestone", 2e12, 1, true},
                          Case{"a prize for the rank", 1e35, 0, true}}) {
        SCOPED_TRACE(c.left);
        Camp before;
        ASSERT_EQ(before.Get<GameState>().SwitchCampaign(kOver), "");
        before.Give(CurrencyType::VictoryPoint, c.points);
        const BattlePassRewardTable& table = *before.Get<CampaignDomainController>().GetRewardTable(kOver);
        // With 2e12 points the current tier is 3. If one milestone is to be left, tiers 0 to 2 are
        // claimed here, otherwise tier 3 as well.
        for (int tier = 0; tier <= table.GetCurrentTier(c.points) - c.milestonesLeft; ++tier)
            EXPECT_TRUE(before.Get<EventRewards>().Claim(kOver, EventRewards::Track::Free, tier));
        ASSERT_EQ(before.Get<GameState>().SwitchCampaign(CampaignType::Main), "");

        Camp camp(Camp::Start::BeforeLogin);
        // Advanced before the state is loaded, so the game finds the event already over when it
        // starts.
        camp.clock.Advance(35 * kHour);    // Friday evening
        ASSERT_EQ(camp.Get<GameState>().SetStatesAndLoadDefaultCampaign(before.Get<GameState>().GetJSON(12)),
                  "");
        auto& campaigns = camp.Get<CampaignDomainController>();
        Wait(camp, 0);
        EXPECT_EQ(campaigns.GetMostImportantCampaign(), c.isOwed ? kOver : kNext);
        // What is owed has to be claimed before the next event gets its place. Where nothing is
        // owed, buying a pass must not bring the old event back.
        if (c.isOwed) {
            EXPECT_TRUE(camp.Get<EventRewards>().ClaimEverything(kOver));
        } else {
            camp.Get<ShopDomainController>().HandleInAppPurchaseSuccess(InAppId::SeasonPass, false);
        }
        Wait(camp, 0);
        EXPECT_EQ(campaigns.GetMostImportantCampaign(), kNext);
        EXPECT_TRUE(camp.Get<TimedEventsController>().IsOpen("RedRockStarterPack")) << "it has its offers";
    }
}

TEST(Events, FillABoarThatPaysWhatItCanHold) {
    Camp camp;
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    auto& boar = camp.Get<PiggyBankController>();
    auto& shop = camp.Get<ShopDomainController>();
    // Each token spent puts two into the boar, up to what it can hold: 30 give 60, and the next 30
    // would give 120 but stop at 100.
    const auto spend = [&](double tokens) {
        camp.Get<InventoryDomainController>().RemoveCurrency(CurrencyType::SpinToken, tokens,
                                                             CurrencySpendReason::Undefined);
        return boar.Amount();
    };
    EXPECT_EQ(spend(30), 60);
    EXPECT_EQ(spend(30), 100) << "full";
    const BigAmount held = camp.Held(CurrencyType::SpinToken);
    shop.HandleInAppPurchaseSuccess(InAppId::PiggyBank01, false);
    // The full boar pays its 100, is emptied, and can hold 130 from then on.
    EXPECT_EQ(camp.Held(CurrencyType::SpinToken), held + 100);
    EXPECT_EQ(boar.Amount(), 0);
    EXPECT_EQ(boar.MaxAmount(), 130);
    spend(1);
    shop.HandleInAppPurchaseSuccess(InAppId::PiggyBank01, true);
    // One token was spent and 100 were paid again: 100 - 1 + 100 = 199. The repeated purchase pays
    // the earlier amount and leaves the 2 in the new boar alone.
    EXPECT_EQ(camp.Held(CurrencyType::SpinToken), held + 199);
    EXPECT_EQ(boar.Amount(), 2) << "paid once more, but this is another boar";
}

TEST(Events, SellThreePacksOfScienceAndHoursOfValor) {
    Camp camp;
    Wait(camp, 34 * kHour);    // Friday evening, when it has begun
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    camp.Give(CurrencyType::Premium, 1000);
    const auto packs = [&] {
        return camp.Get<CampaignDomainController>().CurrentCampaign().CustomCampaign()->GetCustomShopPacks();
    };
    EXPECT_EQ(packs()[2].count, 14400);
    for (int left = 3; left > 0; --left) {
        // The packs are fetched again in each round, since a purchase changes how many are left.
        std::vector<CurrencyPack> now = packs();
        ASSERT_EQ(now[0].purchasesLeft, left);
        EXPECT_TRUE(camp.Get<ShopDomainController>().PurchasePack(now[0]));
    }
    // Leaving and coming back must not refill what was bought out.
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_EQ(packs()[0].purchasesLeft, 0);

    // At the next event there are three again, as long as there is something to learn.
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    CustomCampaignController& cliffs =
        *camp.Get<CampaignDomainController>().CurrentCampaign().CustomCampaign();
    // At the start of each pass at least this type can still be upgraded, so the pack is on sale.
    // After the last pass all offered types are at their highest level, and it is sold out.
    for (const CustomUpgradeType type : cliffs.OfferedUpgrades()) {
        EXPECT_EQ(packs()[0].purchasesLeft, 3);
        while (!cliffs.MaxLevelReached(type)) cliffs.Upgrade(type);
    }
    EXPECT_EQ(packs()[0].purchasesLeft, 0);
}

TEST(Events, PayWhatTheWheelWinsAtOnce) {
    Camp camp;
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    auto& wheel = camp.Get<EventWheel>();
    const auto wallet = [&] {
        std::map<CurrencyType, double> held;
        for (const EnumEntry& each : EnumEntries<CurrencyType>())
            held[static_cast<CurrencyType>(each.value)] =
                camp.Held(static_cast<CurrencyType>(each.value)).ToDouble();
        return held;
    };
    // Spins until the tokens run out. A spin that can't be paid returns nothing, which ends the
    // loop.
    while (wheel.Spin(1)) {
    }    // what a new event gives for a start
    EXPECT_LT(camp.Held(CurrencyType::SpinToken), wheel.Price(1));

    std::vector<int> landed(EventWheel::Sectors().size());
    for (int i = 0; i < 500; ++i) {
        // Exactly the price of a triple spin is given, so each round can pay for itself whatever
        // the one before has won.
        camp.Give(CurrencyType::SpinToken, wheel.Price(3));
        // Taken after the tokens are given and before the spin, so the price and the prize are the
        // only changes to account for. If the prize is tokens, both apply to the same entry.
        auto expected = wallet();
        const auto win = wheel.Spin(3);
        ASSERT_TRUE(win);
        ++landed[win->sector];
        expected[CurrencyType::SpinToken] -= wheel.Price(3);
        expected[win->prize.type] += win->prize.quantity.ToDouble();
        // Coins are victory points as well.
        if (win->prize.type == CurrencyType::Coins)
            expected[CurrencyType::VictoryPoint] = camp.Held(CurrencyType::VictoryPoint).ToDouble();
        // The whole purse is compared, so a change in any other currency would show as well.
        EXPECT_EQ(wallet(), expected) << "sector " << win->sector;
        const Reward& sector = *EventWheel::Sectors()[win->sector].prize;
        // Only sectors with a fixed amount can be checked against the table. The triple spin pays
        // three times that amount.
        if (const auto* fixed = dynamic_cast<const CurrencyReward*>(&sector)) {
            EXPECT_EQ(win->prize, (Currency{fixed->type, fixed->quantity * 3}));
        }
    }
    // Of 500 spins about 55 should land on the first sector and fewer than one on the second. The
    // limits of 20 and 10 leave wide room for chance.
    EXPECT_GT(landed[0], 20);    // 11 in a hundred
    EXPECT_LT(landed[1], 10);    // 0.15
}
