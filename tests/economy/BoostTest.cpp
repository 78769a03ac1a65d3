/*
 * Plays through everything that runs on time: boosts, generated boosters, gift pauses and the
 * replay of time away. A test moves the camp's clock or shifts a stored start time, then compares
 * mining rates, counts or ore held. StatModifierDomainController ties much of it together, since
 * both ad boosts and a longer idle limit show up as bonuses there.
 */
#include "core/EventNotifierSystem.h"
#include "core/IdleTimeService.h"
#include "core/TimeProvider.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/Camp.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "services/ads/AdDomainController.h"

#include <gtest/gtest.h>

#include <functional>
#include <utility>

TEST(Boosts, LastLongerWhenTheyAreUsedTwice) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& boosts = camp.Get<BoostersDomainController>().OrcsBoost();
    std::string events;
    Subscriptions listening;
    listening.Listen(boosts.onBoostActiveStateChanged,
                     [&](bool active, int) { events += active ? "on " : "off "; });
    // Asks the mine anew on each call, because the rate changes with the boost.
    const auto rate = [&] { return camp.Get<MineDomainController>().GetMine(1)->GetMiningRate(); };
    const float usual = rate();

    boosts.GetBooster(1).ActivateBoost();
    EXPECT_FALSE(boosts.CanActivateBooster());
    camp.Frame(100);
    // The second use adds to the time that is left. The boost is still on 100 + 499 = 599 seconds
    // after the first use and off at 601, which fits an end at 600.
    boosts.GetBooster(1).ActivateBoost();
    // Used twice it lasts longer but isn't stronger: the rate is doubled, not quadrupled.
    EXPECT_FLOAT_EQ(rate(), usual * 2);
    camp.Frame(499);
    EXPECT_TRUE(boosts.IsActive(1));
    camp.Frame(2);
    EXPECT_EQ(rate(), usual);
    // Prolonging a running boost announces nothing, so there is one "on" for two uses.
    EXPECT_EQ(events, "on off ");
}

TEST(Boosts, StayForGoodWithNoAds) {
    Camp camp;
    auto& boost = camp.Get<BoostersDomainController>().MineBoost();
    // Counted before the boost starts, so the 3 below include the running one and prove that it
    // isn't added a second time.
    const size_t bonuses = camp.Get<StatModifierDomainController>().All().size();
    boost.ActivateBoost();
    camp.Get<AdDomainController>().SetNoAdsEnabled();
    camp.Frame(4000);
    // Once ads are gone neither the elapsed time nor an explicit stop may end the boost.
    boost.ForceStop();
    EXPECT_TRUE(boost.IsActive());
    EXPECT_EQ(camp.Get<StatModifierDomainController>().All().size(), bonuses + 3) << "one of each ad boost";
}

TEST(Boosters, AreGeneratedClaimedAndMadeUpFor) {
    Camp camp;
    auto& boosters = camp.Get<BoostersDomainController>();
    camp.Give(CurrencyType::OrcBooster, 18);
    boosters.SetUpGenerator({5, 5, 5}, camp.Get<TimeProvider>().ClientUTCTime().AddSeconds(60));
    // With 18 in the wallet only 2 of the 5 fit, so it holds 20 at most; the other 3 stay with the
    // generator for later.
    EXPECT_EQ(boosters.ClaimBoosters(BoosterKind::Orc), (Currency{CurrencyType::OrcBooster, 2}));
    EXPECT_EQ(boosters.BoostersGenerated(BoosterKind::Orc), 3);
    EXPECT_FALSE(boosters.ClaimBoosters(BoosterKind::Orc)) << "the wallet is full";

    // 47 minutes away, the next generation 2 minutes after leaving: four were due, and one more comes in a
    // quarter.
    boosters.SetUpGenerator({1, 0, 5}, camp.Get<TimeProvider>().ClientUTCTime().AddSeconds(-45 * 60));
    // Generations fell due 45, 30, 15 and 0 minutes ago. So 1 + 4 gives 5 and 0 + 4 gives 4, while
    // the kind that had 5 already stays there, as 5 is the limit.
    EXPECT_EQ(boosters.BoostersGenerated(BoosterKind::Orc), 5);
    EXPECT_EQ(boosters.BoostersGenerated(BoosterKind::Refinery), 4);
    EXPECT_EQ(boosters.BoostersGenerated(BoosterKind::Production), 5);
    EXPECT_NEAR(boosters.NextGenerationIn().TotalMinutes(), 15, 0.01);
}

TEST(Gifts, WaitAsLongAsWhatHappenedAsks) {
    Camp camp;
    auto& gift = camp.Get<BoostersDomainController>().CurrentCurrencyGift();
    const auto wait = [&] {
        return (gift.Pause().EndTime() - camp.Get<TimeProvider>().ClientUTCTime()).TotalSeconds();
    };
    EXPECT_NEAR(wait(), 10, 0.01);
    gift.SetDismissedCooldown();
    // Each call sets the pause anew from the present moment; the earlier one is not added.
    EXPECT_NEAR(wait(), 15, 0.01);
    gift.SetAdCooldown();
    EXPECT_NEAR(wait(), 240, 0.01);
    camp.Get<AdDomainController>().SetNoAdsEnabled();
    gift.SetDismissedCooldown();
    // Without ads the same dismissal costs 300 seconds instead of 15.
    EXPECT_NEAR(wait(), 300, 0.01);

    // Whoever was paid a hundred gems today gets Coins.
    camp.Get<BoostersDomainController>().CoinsOrGemsGift().SetAccumulatedHardReward(100);
    // The reward is drawn at random, so a single draw could be Coins by chance; a hundred can
    // hardly be.
    for (int i = 0; i < 100; ++i) EXPECT_EQ(gift.GenerateReward().type, CurrencyType::Coins);
}

// In the main camp the porters go home after a quarter of the longest time away, the smelter works on.
TEST(TimeAway, IsReplayedUpToItsLimit) {
    Camp camp;
    camp.BuildMines(1, 0);
    auto& away = camp.Get<IdleRewardDomainController>();
    const auto leaveFor = [&](double hours) {
        // Moves the start of the absence back instead of the clock forward, so nothing else in the
        // camp grows older.
        camp.Get<IdleTimeService>().SetIdleStartTime(camp.Get<TimeProvider>().ClientUTCTime() -
                                                     TimeSpan::FromHours(hours));
    };
    const float before = camp.Held(ItemType::Copper);
    leaveFor(0.5);
    EXPECT_TRUE(away.IdleRewardReady());
    away.DoSimulation();
    const float halfAnHour = camp.Held(ItemType::Copper) - before;
    EXPECT_GT(halfAnHour, 0);
    // A replay uses up the absence, so it can't be collected twice.
    EXPECT_FALSE(away.IdleRewardReady());

    leaveFor(50);
    EXPECT_EQ(away.TimeToSimulateClamped(), TimeSpan::FromHours(2));
    away.DoSimulation();
    // Of the 2 hours allowed the porters work a quarter, which is the same half hour as before.
    // Both replays therefore bring equal amounts, and together twice the first one.
    EXPECT_NEAR(camp.Held(ItemType::Copper) - before, halfAnHour * 2, halfAnHour / 20);

    camp.Get<StatModifierDomainController>().Register(StatModifierHelper::MaxIdleTime(1.5f));
    // The bonus multiplies the limit: 2 hours times 1.5.
    EXPECT_EQ(away.GetMaxSimulationTime(), TimeSpan::FromHours(3));
}

TEST(TimeAway, CountsABoostForAsLongAsItRan) {
    constexpr double kAway = 1800;
    const auto pause = [](Camp& camp, bool isPaused) {
        camp.Get<EventNotifierSystem>().HandlePaused(isPaused);
    };
    const std::pair<const char*, std::function<void(Camp&)>> kAbsences[] = {
        {"behind another window, where timers go on",
         [&](Camp& camp) {
             pause(camp, true);
             // Frames of ten seconds go on during the pause, so the boost's timer can run out
             // before the replay starts.
             camp.Run(kAway, 10);
             pause(camp, false);
         }},
        {"without a frame",
         [&](Camp& camp) {
             pause(camp, true);
             // The clock jumps without a single frame, so the game learns of the gap only on its
             // return.
             camp.clock.Advance(kAway);
             pause(camp, false);
         }},
        {"while the machine sleeps", [&](Camp& camp) { camp.Frame(kAway); }},
        {"while it sleeps behind a locked screen",
         [&](Camp& camp) {
             pause(camp, true);
             camp.Frame(kAway);
             pause(camp, false);
         }},
    };
    for (const auto& [name, leave] : kAbsences) {
        // Every absence gets its own camp, so no boost or ore is carried over.
        Camp camp;
        camp.BuildMines(1, 0);
        // Taken before the boost starts, since the ore is measured against the ordinary rate
        // below.
        const float rate = camp.Get<MineDomainController>().GetMine(1)->GetMiningRate();
        camp.Get<BoostersDomainController>().OrcsBoost().GetBooster(1).ActivateBoost(600);
        leave(camp);
        // One frame after the return lets the game catch up before the ore is counted; what it
        // adds is left out of the comparison.
        camp.Frame();
        // Thirty minutes of ore, the first ten of them twice as much.
        const float before = camp.Held(ItemType::Copper);
        camp.Get<IdleRewardDomainController>().DoSimulation();
        // Divided by the rate, ore becomes seconds of ordinary mining: 600 * 2 + 1200 = 2400.
        // Forgetting the boost would give 1800, and stretching it over the whole absence 3600,
        // both far outside the 80 allowed.
        EXPECT_NEAR((camp.Held(ItemType::Copper) - before) / rate, 2400, 80) << name;
    }
}
