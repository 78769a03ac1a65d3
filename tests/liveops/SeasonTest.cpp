/*
 * Runs seasons from their first day to their end and checks tasks, rewards, the pass, the packs
 * and what survives a restart. Spins of the roulette advance one task, whose stages pay tokens and
 * victory points, and the points in turn open the rewards of a free line and a pass line. Restarts
 * are played by saving one camp as JSON, setting the clock of another and loading the save into
 * it. The clock has to be set before loading, since loading decides whether the saved season goes
 * on or is settled.
 */
#include "Zone.h"
#include "data/GameDataDomainController.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/trees/PermanentTreeDomainController.h"

#include <gtest/gtest.h>

#include <set>

namespace {
// The relic ids contain the number of the season: for season 20 they are 10028 and 20028.
constexpr int kSpinTask = 6, kSeason = 20, kFreeRelic = 10008 + kSeason, kPassRelic = 20008 + kSeason;

// Far enough for seasons, on the first day of one.
struct Seasoned : Camp {
    Seasoned() {
        Wait(*this, 30 * kHour);    // Christmas, 15:00
        Campaign& campaign = Get<CampaignDomainController>().CurrentCampaign();
        // Area 3 is still too early. The season appears with the step to the next area, which is
        // taken without a reset.
        campaign.SetArea(3);
        EXPECT_FALSE(seasons.CurrentSeason()) << "not yet";
        campaign.GoToNextAreaWithoutReset();
    }
    void Spin(int times) {
        while (times-- > 0) Get<ShopDomainController>().Roulette().PayedSpinClaimed();
    }
    // Initialised before the constructor's body, which already uses it.
    SeasonDomainController& seasons = Get<SeasonDomainController>();
};
}    // namespace

TEST(Season, HandsOutTasksDayByDay) {
    Seasoned camp;
    Season* season = camp.seasons.CurrentSeason();
    ASSERT_TRUE(season);
    EXPECT_EQ(season->Id(), kSeason);
    // The number grows by two a day from 9 to 19, then by one up to 24, where it stays.
    for (const size_t tasks : {9, 11, 13, 15, 17, 19, 20, 21, 22, 23, 24, 24, 24}) {
        EXPECT_EQ(season->Tasks().size(), tasks);
        // A repeated update on the same day must not hand out more tasks.
        season->DailySeasonUpdate();
        EXPECT_EQ(season->Tasks().size(), tasks) << "once a day";
        Wait(camp, kDay);
    }
    int changes = 0;
    Subscriptions listening;
    listening.Listen(camp.seasons.onSeasonChanged, [&] { ++changes; });
    // Thirteen days have passed in the loop, so this is day 15 and the next season has begun. The
    // old pointer is not used beyond this point, and the season is fetched again.
    Wait(camp, 2 * kDay);
    ASSERT_TRUE(camp.seasons.CurrentSeason());
    EXPECT_EQ(camp.seasons.CurrentSeason()->Id(), kSeason + 1);
    EXPECT_EQ(changes, 1);
}

TEST(Season, ComesBackEveryYearUntilEveryRelicWasToBeWon) {
    Camp camp;
    const std::vector<SeasonDefinition>& seasons = camp.Get<GameDataDomainController>().GetSeasonDefs();
    // The seasons of one year. The same names return after 26 entries.
    constexpr int kAYear = 26;
    ASSERT_GT(seasons.size(), 2u * kAYear);
    std::set<int> relics;
    for (size_t i = 0; i < seasons.size(); ++i) {
        EXPECT_EQ(seasons[i].id, static_cast<int>(i) + 1) << "saved games know it by this";
        // Seasons follow each other without a gap or an overlap. The test for 0 comes first
        // because i - 1 would wrap around there.
        EXPECT_TRUE(i == 0 || seasons[i].startDate == seasons[i - 1].endDate) << i;
        EXPECT_TRUE(i < kAYear || seasons[i].nameKey == seasons[i - kAYear].nameKey) << i;
        relics.insert(seasons[i].relicIds.begin(), seasons[i].relicIds.end());
    }
    for (const RelicDefinition& relic : camp.Get<RelicDomainController>().Relics()) {
        const bool isOfAnniversary = relic.id >= 25000 && relic.id <= 25002;
        // Works in both directions: a hidden relic outside the anniversary ones must appear in
        // some season, and the others must appear in none.
        EXPECT_EQ(relics.contains(relic.id), relic.hidden && !isOfAnniversary) << relic.id;
    }
}

TEST(Season, SellsLoreWhileThereIsSomethingToLearn) {
    Seasoned camp;
    // Enough for two packs at 400. The first purchase leaves 400, and the refused one must not
    // touch them.
    camp.Give(CurrencyType::SeasonPassToken, 800);
    EXPECT_TRUE(camp.seasons.BuyPack(0));
    auto& traditions = camp.Get<PermanentTreeDomainController>();
    for (SkillNode* node : traditions.Skills())
        while (node->AsSkill() && traditions.GetState(*node) != SkillState::Unlocked)
            traditions.UnlockSkill(*node->AsSkill());
    EXPECT_FALSE(camp.seasons.BuyPack(0));
    EXPECT_EQ(camp.Held(CurrencyType::SeasonPassToken), 400);
    // With the tree complete just the lore is refused. Another pack still sells for what is left.
    EXPECT_TRUE(camp.seasons.BuyPack(3));
}

TEST(Season, PaysLoreForARelicThatIsThereAlready) {
    Seasoned camp;
    constexpr int kFreeTier = 2, kPassTier = 4;
    const auto isRelic = [](const RewardPtr& reward) {
        return dynamic_cast<const RelicReward*>(reward.get()) != nullptr;
    };
    Season& season = *camp.seasons.CurrentSeason();
    auto& relics = camp.Get<RelicDomainController>();
    // Owned before its tile is claimed, so the free tier has to pay 10 lore in its place.
    relics.UnlockRelic(kFreeRelic);
    season.PurchasePass();
    season._debugAddVictoryPoints(1200);
    const BigAmount lore = camp.Held(CurrencyType::SkillToken);
    EXPECT_TRUE(season.ClaimFreeReward(kFreeTier));
    EXPECT_EQ(camp.Held(CurrencyType::SkillToken), lore + 10);
    EXPECT_TRUE(season.ClaimPassReward(kPassTier));
    EXPECT_TRUE(relics.IsUnlocked(kPassRelic));
    // The pass relic was new, so it is handed out itself and the lore stays as it was.
    EXPECT_EQ(camp.Held(CurrencyType::SkillToken), lore + 10);

    // Both are on the shelf now. What each tile paid is still known after a restart.
    const auto restored =
        camp.GetServices().Make<Season>(camp.Get<GameDataDomainController>().GetSeasonDefs()[kSeason - 1]);
    restored->PopulateJSON(season.GetJSON());
    // Both relics are owned by now, so the tiles cannot be told apart by ownership: the first must
    // still show lore and the second its relic.
    EXPECT_FALSE(isRelic(restored->FreeReward(kFreeTier)));
    EXPECT_TRUE(isRelic(restored->PassReward(kPassTier)));
}

TEST(Season, PaysStagesAndTwiceWithThePass) {
    Seasoned camp;
    Season& season = *camp.seasons.CurrentSeason();
    const auto tokens = [&] { return camp.Held(CurrencyType::SeasonPassToken); };
    Task* spins = season.GetTask(kSpinTask);
    EXPECT_FALSE(season.ClaimReward(spins));
    camp.Spin(25);    // the second stage was at 20
    EXPECT_TRUE(season.AnyRewardAvailable());
    // One claim pays one stage. At 25 spins two are reached, so two claims pay 10 tokens each and
    // the third is refused.
    EXPECT_TRUE(season.ClaimReward(spins));
    EXPECT_TRUE(season.ClaimReward(spins));
    EXPECT_FALSE(season.ClaimReward(spins));
    EXPECT_EQ(tokens(), 20);
    EXPECT_EQ(season.VictoryPoints(), 20);

    auto& shop = camp.Get<ShopDomainController>();
    // The pass pays once more what was claimed before it, here 20 tokens, which makes 40.
    shop.HandleInAppPurchaseSuccess(InAppId::SeasonPass, false);
    EXPECT_EQ(tokens(), 40);
    shop.HandleInAppPurchaseSuccess(InAppId::SeasonPass, true);
    EXPECT_EQ(tokens(), 40) << "delivered once more";
    // At 30 spins the third stage is reached. With the pass it pays 20 instead of 10, which takes
    // the tokens from 40 to 60.
    camp.Spin(5);
    EXPECT_TRUE(season.ClaimReward(spins));
    EXPECT_FALSE(season.ClaimReward(spins));
    EXPECT_EQ(tokens(), 60);
    EXPECT_EQ(season.VictoryPoints(), 60);

    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    // The pass bought in the main camp also has to open the pass line of the event's reward table.
    EXPECT_TRUE(camp.Get<CampaignDomainController>()
                    .CurrentCampaign()
                    .CustomCampaign()
                    ->GetRewardTable()
                    ->PassUnlocked());
}

TEST(Season, GoesOnOrIsPaidWhenThePlayerComesBack) {
    Seasoned camp;
    // Enough for the three stages of the spin task, which are left unclaimed on purpose.
    camp.Spin(33);
    Json saved = camp.Get<GameState>().GetJSON(12);
    // Together with 30 points from the stages this makes 1200, so the rewards due at the end
    // depend on the stages being paid first.
    saved["Common"]["seasonPass"]["victoryPoints"] = "1170";
    const auto load = [&](double seconds) {
        auto later = std::make_unique<Camp>(Camp::Start::BeforeLogin);
        // The 30 hours bring the new camp to the moment at which the saved one stood.
        later->clock.Advance(30 * kHour + seconds);
        EXPECT_EQ(later->Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
        return later;
    };
    const auto soon = load(0);
    Season& season = *soon->Get<SeasonDomainController>().CurrentSeason();
    EXPECT_EQ(season.Tasks().size(), 9u);
    EXPECT_EQ(season.GetTask(kSpinTask)->Progress(), 33);
    // While the season lasts, loading keeps the progress but claims nothing for the player.
    EXPECT_EQ(soon->Held(CurrencyType::SeasonPassToken), 0);

    // After 20 days the season is over, so loading has to pay the waiting stages and the free
    // rewards.
    const auto late = load(20 * kDay);
    EXPECT_EQ(late->Get<SeasonDomainController>().CurrentSeason()->Id(), kSeason + 1);
    EXPECT_EQ(late->Held(CurrencyType::SeasonPassToken), 30) << "all three stages";
    EXPECT_EQ(late->Held(CurrencyType::SkillToken), camp.Held(CurrencyType::SkillToken) + 10);
    EXPECT_TRUE(late->Get<RelicDomainController>().IsUnlocked(kFreeRelic));
    EXPECT_FALSE(late->Get<RelicDomainController>().IsUnlocked(kPassRelic)) << "without a pass";
}

TEST(Season, PaysOnceAndForGoodWhereverItEnds) {
    // Where the player is when the season ends: in the main camp, at an event, or with the game
    // closed.
    enum Place { Home, Event, Closed };
    for (const char* city : {"Europe/Berlin", "Asia/Tokyo", "America/New_York"})
        for (const Place place : {Home, Event, Closed}) {
            SCOPED_TRACE(testing::Message() << city << ", place " << place);
            // Set up before the camp, so that the camp lives in this zone from its start.
            const Zone zone(city);
            Seasoned camp;
            Season& season = *camp.seasons.CurrentSeason();
            // Waits until the season itself announces new tasks, which need not be at local
            // midnight.
            Wait(camp, season.NextTasksIn().TotalSeconds());
            EXPECT_EQ(season.Tasks().size(), 11u) << "on the season's own second day";
            camp.Spin(33);
            season._debugAddVictoryPoints(600);
            const BigAmount lore = camp.Held(CurrencyType::SkillToken);
            Wait(camp, season.TimeLeft().TotalSeconds() - 15);    // 5 are left then
            // The same object still stands, so the season has not been settled yet.
            ASSERT_EQ(camp.seasons.CurrentSeason(), &season);
            if (place == Event) {
                ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
            }
            if (place != Closed) {
                Wait(camp, 5);
                const Season* next = camp.seasons.CurrentSeason();
                // No season at all is accepted too. What may not remain is the old one.
                EXPECT_TRUE(!next || next->Id() != kSeason) << "at once";
            }

            // With the game closed this save still holds the running season, otherwise one that
            // has already ended. The payment must come out the same.
            Json saved = camp.Get<GameState>().GetJSON(12);
            // The second start loads what the first one saved. Equal amounts on both days show
            // that the reward was neither paid twice nor lost again.
            for (int day = 1; day <= 2; ++day) {
                Camp later(Camp::Start::BeforeLogin);
                later.clock.SetUtcMicroseconds(camp.clock.UtcMicroseconds());
                later.clock.Advance(day * kDay);
                ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
                later.Run(1, 0.5);
                EXPECT_EQ(later.Held(CurrencyType::SeasonPassToken), 30) << day;
                EXPECT_EQ(later.Held(CurrencyType::SkillToken), lore + 10) << day;
                EXPECT_TRUE(later.Get<RelicDomainController>().IsUnlocked(kFreeRelic)) << day;
                saved = later.Get<GameState>().GetJSON(12);
            }
        }
}

// One start with a wrong date, then one with the right one. Some of the season was claimed, some wasn't yet.
TEST(Season, LosesNothingToAWrongClock) {
    constexpr int kOver = 20;
    // Days by which the clock is off at the first start and at the second. The last pair begins 9
    // days early and then comes back when the season is over.
    for (const auto& [wrong, right] : {std::pair(60, 0), {-140, 0}, {-400, 0}, {-9, kOver}}) {
        SCOPED_TRACE(testing::Message() << wrong << " days off, then " << right);
        Seasoned camp;
        Season& season = *camp.seasons.CurrentSeason();
        const BigAmount lore = camp.Held(CurrencyType::SkillToken);
        camp.Spin(33);
        // Claims one of three reached stages for 10 tokens. The pass then adds 10, and the two
        // open stages are worth 20 each, which makes the 60 checked below.
        season.ClaimReward(season.GetTask(kSpinTask));
        camp.Get<ShopDomainController>().HandleInAppPurchaseSuccess(InAppId::SeasonPass, false);
        season._debugAddVictoryPoints(390);
        Json saved = camp.Get<GameState>().GetJSON(12);
        for (const int days : {wrong, right}) {
            Camp later(Camp::Start::BeforeLogin);
            // One hour later than the saved camp stood, shifted by whole days, which may be
            // negative.
            later.clock.Advance(31 * kHour + days * kDay);
            ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
            later.Run(1, 0.5);
            saved = later.Get<GameState>().GetJSON(12);
            // Nothing is checked under the wrong date, but its save goes into the second start,
            // where a loss would show.
            if (days == wrong) continue;
            if (right != kOver) {
                Season* now = later.Get<SeasonDomainController>().CurrentSeason();
                ASSERT_TRUE(now);
                EXPECT_EQ(now->Id(), kSeason);
                EXPECT_TRUE(now->PassPurchased());
                EXPECT_EQ(now->Tasks().size(), 9u);
                // The season is still running here, so the test claims the rest itself. In the
                // case of kOver the game has to have paid it on its own.
                now->AutoClaimAllReward();
                // The 390 added above and 60 from the stages with the pass.
                EXPECT_EQ(now->VictoryPoints(), 450);
            }
            EXPECT_EQ(later.Held(CurrencyType::SeasonPassToken), 60) << "10, the pass for 10, and twice 20";
            EXPECT_EQ(later.Held(CurrencyType::SkillToken), lore + 20) << "one reward of each line";
        }
    }
}

// The game is closed in the very step in which something was claimed, day after day.
TEST(Season, LosesNothingAndPaysNothingTwiceOverAWeekOfRestarts) {
    constexpr int kLore = 0;
    auto camp = std::make_unique<Seasoned>();
    Json saved;
    BigAmount tokens, lore = camp->Held(CurrencyType::SkillToken);
    std::unique_ptr<Camp> later;
    // Points to the camp in play: the first one, which lives to the end of the test, then the
    // latest restart.
    Camp* now = camp.get();
    for (int day = 0; day < 7; ++day) {
        auto& seasons = now->Get<SeasonDomainController>();
        Season& season = *seasons.CurrentSeason();
        // Checked before anything is done on the day, so it judges what the last save and load
        // have kept.
        EXPECT_EQ(now->Held(CurrencyType::SeasonPassToken), tokens) << day;
        EXPECT_EQ(now->Held(CurrencyType::SkillToken), lore) << day;
        for (int spin = 0; spin < 5; ++spin) now->Get<ShopDomainController>().Roulette().PayedSpinClaimed();
        // The tally grows by what the claim reports, so an amount that is lost or doubled by the
        // restart shows on the next day.
        if (const auto paid = season.ClaimReward(season.GetTask(kSpinTask))) tokens += paid->quantity;
        season._debugAddVictoryPoints(100);
        if (season.ClaimFreeReward(1)) lore += 10;
        if (day == 3) {
            // The pack costs exactly these 400, so the tally of tokens stays the same and just the
            // lore rises.
            now->Give(CurrencyType::SeasonPassToken, 400);
            EXPECT_TRUE(seasons.BuyPack(kLore));
            lore += 10;
        }
        saved = now->Get<GameState>().GetJSON(12);

        auto next = std::make_unique<Camp>(Camp::Start::BeforeLogin);
        // Seven restarts reach 30 hours plus 7 days, which is still within the same season.
        next->clock.Advance(30 * kHour + (day + 1) * kDay);
        ASSERT_EQ(next->Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
        // Frees the previous restart, so now has to be set again at once. The references into the
        // old camp end with this round.
        later = std::move(next);
        now = later.get();
    }
    // Five spins a day reach the third stage on the sixth day. Without the pass the stages pay 10
    // each.
    EXPECT_EQ(tokens, 30) << "three stages";
    EXPECT_EQ(now->Held(CurrencyType::SeasonPassToken), tokens);
    EXPECT_EQ(now->Held(CurrencyType::SkillToken), lore);
}
