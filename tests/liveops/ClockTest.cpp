/*
 * Starts the game with a clock that is wrong by hours or days, sets it right, and checks that
 * events, races, boosts and results are what they would have been without the error. The player's
 * state travels from one camp to the next as JSON, while the true time since the beginning is kept
 * outside of the camp. Each test notes what it expects under the right clock, or makes something
 * under a wrong one, then restarts and compares.
 */
#include "core/TimeProvider.h"
#include "data/BattlePassRewardTable.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/events/EventRewards.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/tournament/TournamentDomainController.h"

#include <gtest/gtest.h>

namespace {
constexpr CampaignType kMain = CampaignType::Main, kCliffs = CampaignType::Cliffs,
                       kRocks = CampaignType::Rocks;
constexpr double kTwoMilestones = 5e8;    // points

// Somebody whose device doesn't always show the right time when the game is started. It is the Thursday on
// which the cliffs close at 17:00. The race ends a day later, when the rocks open.
struct Player {
    void Start(double daysOff, Camp::Clock server = Camp::Clock::Synced) {
        // The state has to be taken first, because the next line destroys the camp that holds it.
        const Json saved = camp->Get<GameState>().GetJSON(12);
        camp = std::make_unique<Camp>(Camp::Start::BeforeLogin, server);
        // A new camp begins at its own first moment, so the whole true time is added again, and
        // the error with it. With 11 hours passed and -1 day off, the clock moves by 11 - 24 = -13
        // hours. This comes before the state is loaded, so that loading already sees the wrong
        // time.
        camp->clock.Advance(passed + daysOff * kDay);
        ASSERT_EQ(camp->Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
        Wait(20);
    }
    void Wait(double seconds) {
        // The free Wait needs these seconds on top for the camp to notice what is due, so they are
        // taken off here and the total stays as asked. The time asked for must therefore be at
        // least ten seconds. The :: is needed because this method hides the free function.
        constexpr double kSecondsToNotice = 10;
        ::Wait(*camp, seconds - kSecondsToNotice);
        passed += seconds;
    }
    void Visit(CampaignType event, double points) {
        // The points are given on the first pass, and the second leads home, where the rewards of
        // an event can be claimed.
        for (const CampaignType where : {event, kMain}) {
            ASSERT_EQ(camp->Get<GameState>().SwitchCampaign(where), "");
            if (where == event) camp->Give(CurrencyType::VictoryPoint, points);
        }
    }
    CampaignDomainController& Events() { return camp->Get<CampaignDomainController>(); }
    TournamentDomainController& Race() { return camp->Get<TournamentDomainController>(); }
    TimedEffect& Boost() { return camp->Get<BoostersDomainController>().RefineryBoost(); }

    std::unique_ptr<Camp> camp = std::make_unique<Camp>();
    // Counts true time, never the error of the device.
    double passed = 0;    // seconds
};
}    // namespace

TEST(WrongClock, TakesNothingFromAnEventARaceOrABoost) {
    // The .0 keeps the hours from becoming zero: -3 / 24 in whole numbers would be no error at
    // all.
    for (const double daysOff : {-3 / 24.0, -8 / 24.0, -2.0, -7.0, -30.0, 2.0, 30.0, 364.0})
        for (const bool isServerLate : {false, true}) {
            SCOPED_TRACE(testing::Message()
                         << daysOff << " days, " << (isServerLate ? "late server" : "none"));
            Player player;
            player.Visit(kCliffs, kTwoMilestones);
            player.Events().SetPassPurchased(kCliffs);
            const DateTime end = player.Events().GetCampaignEndTime(kCliffs);
            player.Race().Join();
            const std::optional<DateTime> raceStart = player.Race().StartTime();
            player.Boost().ActivateBoost(5 * kHour);

            player.Start(daysOff, isServerLate ? Camp::Clock::Unsynced : Camp::Clock::Synced);
            // There are two ways back to the right time. A late server reports the opposite of the
            // error, for example -2 days for a device two days ahead. Otherwise the game is
            // started once more with the right clock.
            if (isServerLate)
                player.camp->Get<TimeProvider>().SetServerTimeOffset(TimeSpan::FromDays(-daysOff), true);
            else
                player.Start(0);
            player.Wait(20);
            EXPECT_EQ(player.Events().GetMostImportantCampaign(), kCliffs);
            EXPECT_EQ(player.Events().GetCampaignEndTime(kCliffs), end);
            EXPECT_EQ(player.Race().GetPlayerState(), TournamentPlayerState::PARTICIPATING);
            EXPECT_EQ(player.Race().StartTime(), raceStart);
            // The 0.1 hours are six minutes, ample for the 20 seconds that each start and wait
            // takes.
            EXPECT_NEAR(player.Boost().TimeLeft().TotalHours(), 5, 0.1);

            // Thursday 9:00 and 33 hours make Friday 18:00. The cliffs closed a day ago, and the
            // rocks opened at 17:00.
            player.Wait(33 * kHour);    // Friday evening
            EXPECT_EQ(player.Events().GetMostImportantCampaign(), kCliffs) << "its rewards wait";
            const BigAmount gems = player.camp->Held(CurrencyType::Premium);
            EXPECT_TRUE(player.camp->Get<EventRewards>().ClaimEverything(kCliffs));
            EXPECT_EQ(player.camp->Held(CurrencyType::Premium), gems + 25) << "of the pass";
            EXPECT_EQ(player.Events().GetMostImportantCampaign(), kRocks);
            EXPECT_EQ(player.Race().GetPlayerState(), TournamentPlayerState::AWAITINGREWARD);
        }
}

TEST(WrongClock, LeavesABoostItsRestHoweverOftenItIsWrong) {
    // Each list is a series of starts. The errors count from the true time and don't add up: after
    // -1, a start with 1 jumps two days ahead.
    const std::vector<double> kStarts[] = {{-1}, {-1, -2}, {-1, 1}, {1, -1}};
    for (const std::vector<double>& starts : kStarts) {
        SCOPED_TRACE(testing::PrintToString(starts) + " days");
        Player player;
        player.Boost().ActivateBoost(kHour);
        // Only the true time is moved, so the running camp doesn't see the boost end. The next
        // start finds it eleven hours later, ten after its end.
        player.passed += 11 * kHour;    // it ends while the game is closed
        player.Start(0);
        EXPECT_FALSE(player.Boost().IsActive());
        player.Boost().ActivateBoost(5 * kHour);
        for (const double daysOff : starts) player.Start(daysOff);
        player.Start(0);
        EXPECT_NEAR(player.Boost().TimeLeft().TotalHours(), 5, 0.1);
    }
}

TEST(WrongClock, HidesNoEventAndNoRaceByOneThatItOpened) {
    // The beginning is a Thursday, and 2, 30 = 4 * 7 + 2 and 366 = 52 * 7 + 2 days later it is
    // Saturday.
    for (const double daysOff : {2, 30, 366}) {    // on Saturdays the rocks are open
        SCOPED_TRACE(testing::Message() << daysOff << " days");
        Player player;
        player.Start(daysOff);
        player.Visit(kRocks, kTwoMilestones);
        const BigAmount points = player.Events().GetVictoryPoints(kRocks);
        // Counted from the wrong time, so the race opened here would still be going on when the
        // clock is right again.
        const DateTime inTwoDays = player.camp->Get<TimeProvider>().ClientUTCTime().AddDays(2);
        player.camp->Get<TimedEventsController>().ForceStart("Tournament", inTwoDays);
        player.Race().Join();

        player.Start(0);
        EXPECT_EQ(player.Events().GetMostImportantCampaign(), kCliffs) << "which nobody has visited";
        EXPECT_TRUE(player.Race().CanJoin());
        player.Wait(33 * kHour);    // Friday evening
        EXPECT_EQ(player.Events().GetMostImportantCampaign(), kRocks);
        // This is the Sunday of the true week. An end kept from the wrong date would lie weeks or
        // a year later, except for an error of two days.
        EXPECT_EQ(player.Events().GetCampaignEndTime(kRocks), DateTime::FromDate(2026, 12, 27, 17));
        player.Visit(kRocks, 0);
        EXPECT_EQ(player.Events().GetVictoryPoints(kRocks), points) << "the camp goes on there";
        EXPECT_EQ(player.Events().GetCampaignEndTime(kRocks), DateTime::FromDate(2026, 12, 27, 17));
    }
}

TEST(WrongClock, LeavesARaceItsResult) {
    Player player;
    player.Race().Join();
    player.camp->Give(CurrencyType::Coins, BigAmount::FromParts(1, 300));
    player.Wait(33 * kHour);
    const BigAmount result = player.Race().GetPlayerTournamentCampValue();
    // With the coins gone, a result worked out again from the purse would differ from the one
    // noted.
    player.camp->Get<InventoryDomainController>().RemoveCurrency(
        CurrencyType::Coins, player.camp->Held(CurrencyType::Coins), CurrencySpendReason::Undefined);
    for (const double daysOff : {-1, -7, 30}) {
        player.Start(daysOff);
        player.Start(0);
        EXPECT_EQ(player.Race().GetPlayerState(), TournamentPlayerState::AWAITINGREWARD) << daysOff;
        EXPECT_EQ(player.Race().GetPlayerTournamentCampValue(), result) << daysOff;
    }
}
