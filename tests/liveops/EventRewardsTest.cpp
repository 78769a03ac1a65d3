/*
 * Claims the rewards of an event one by one and all together, and checks that they reach the main
 * camp once, also after the game is saved and loaded. The fixture starts at the event with its
 * points already given, so single claims are made from there. Claiming everything works only from
 * home, and afterwards the event's state is gone. What is held is read in the camp where the
 * player is, so a booster paid to the main camp doesn't show at the event, while gems show at
 * once.
 */
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/EventRewards.h"
#include "liveops/shop/ValorGeneratorDomainController.h"

#include <gtest/gtest.h>

namespace {
using Track = EventRewards::Track;
constexpr CampaignType kEvent = CampaignType::Cliffs;

// Somebody who has reached the fourth milestone of an event.
class EventClaims : public testing::Test {
protected:
    EventClaims() {
        // EXPECT is used because ASSERT returns from its function, which a constructor doesn't
        // allow.
        EXPECT_EQ(Travel(kEvent), "");
        // Tiers count from 0: this reaches tier 3, the fourth milestone, but not tier 4.
        game.Give(CurrencyType::VictoryPoint, 2e12);
    }
    std::string Travel(CampaignType where) { return game.Get<GameState>().SwitchCampaign(where); }
    std::optional<EventRewards::Payment> Claim(Track track, int tier) {
        return rewards.Claim(kEvent, track, tier);
    }
    BigAmount Valor(int minutes) {
        return game.Get<ValorGeneratorDomainController>().ResolveReward(minutes * 60);
    }

    Camp game;
    EventRewards& rewards = game.Get<EventRewards>();
};
}    // namespace

// Whether the player is at the event or at home: the main camp gets it, once.
TEST_F(EventClaims, PayTheMainCampOnce) {
    const CurrencyType booster = CurrencyType::RefineryBooster;
    // The boosters noted here are those of the event's camp, which must not change when the main
    // camp is paid.
    const BigAmount atEvent = game.Held(booster), gems = game.Held(CurrencyType::Premium);
    ASSERT_TRUE(Claim(Track::Free, 0));    // five boosters
    ASSERT_TRUE(Claim(Track::Free, 2));    // 25 gems
    ASSERT_TRUE(Claim(Track::Free, 3));    // two hours of valor
    EXPECT_EQ(game.Held(booster), atEvent);
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 25);
    EXPECT_FALSE(Claim(Track::Free, 0)) << "claimed";
    EXPECT_FALSE(Claim(Track::Free, 4)) << "not reached";
    EXPECT_FALSE(Claim(Track::Pass, 1)) << "without the pass";

    // The game ends here, and is started again.
    Camp later(Camp::Start::BeforeLogin);
    // The save is loaded into a second camp, which opens at home. There the five boosters and the
    // valor turn up, and the claims made before are still known.
    ASSERT_EQ(later.Get<GameState>().SetStatesAndLoadDefaultCampaign(game.Get<GameState>().GetJSON(12)), "");
    EXPECT_EQ(later.Held(booster), 5);
    EXPECT_EQ(later.Held(CurrencyType::ValorToken), Valor(120));
    EXPECT_EQ(later.Held(CurrencyType::Premium), gems + 25);
    auto& laterRewards = later.Get<EventRewards>();
    EXPECT_FALSE(laterRewards.Claim(kEvent, Track::Free, 0));

    later.Get<CampaignDomainController>().SetPassPurchased(kEvent);
    ASSERT_TRUE(laterRewards.Claim(kEvent, Track::Pass, 1));    // 25 gems
    EXPECT_FALSE(laterRewards.Claim(kEvent, Track::Pass, 1));
    EXPECT_EQ(later.Held(CurrencyType::Premium), gems + 50);
}

TEST_F(EventClaims, LeaveNothingOfAnEventThatIsOver) {
    // Claimed beforehand, so that the 25 gems at the end can come from the pass alone.
    ASSERT_TRUE(Claim(Track::Free, 2));
    game.Get<CampaignDomainController>().SetPassPurchased(kEvent);
    EXPECT_FALSE(rewards.ClaimEverything(kEvent)) << "first one has to go home";
    ASSERT_EQ(Travel(CampaignType::Main), "");
    game.clock.Advance(3 * 24 * 3600);

    auto& campaigns = game.Get<CampaignDomainController>();
    // The rank and its prizes are read before the claim, because the claim removes the event's
    // state.
    const int rank = campaigns.GetLeaderboard(kEvent)->playerEntry.rank;
    const RewardTable<TournamentReward> ranks = campaigns.GetPVPRewardTable(kEvent);
    // This is null when the rank earns nothing, in which case the sums below count no valor and no
    // chests for it.
    const TournamentReward* forRank = ranks.GetReward(rank);
    const BigAmount gems = game.Held(CurrencyType::Premium), valor = game.Held(CurrencyType::ValorToken);
    int reported = 0;
    Subscriptions listening;
    // Listening has to begin before the claim, which is what reports the final rank. Without a
    // report the value would stay 0.
    listening.Listen(campaigns.onEventRankCalculated, [&](CampaignType, int final) { reported = final; });
    const std::optional<EventRewards::Payment> payment = rewards.ClaimEverything(kEvent);
    ASSERT_TRUE(payment);
    EXPECT_EQ(reported, rank);
    EXPECT_EQ(game.Held(CurrencyType::Premium), gems + 25) << "of the pass; the free ones were claimed";
    // Tier 3 of the free track wasn't claimed yet and brings the 120 minutes. The amount for the
    // rank is in minutes too and is added on top.
    EXPECT_EQ(game.Held(CurrencyType::ValorToken),
              valor + Valor(120) + Valor(60) + Valor(60) + Valor(forRank ? forRank->amount : 0));
    EXPECT_EQ(payment->chests.size(), 1 + (forRank ? forRank->GetLootboxIdsAsList().size() : 0));
    // The chests are opened for the main camp, so their chiefs have to be defined there, not just
    // at the event.
    for (const LootboxUnboxedContent& chest : payment->chests)
        for (const auto& [chief, cards] : chest.managers)
            EXPECT_TRUE(game.Get<GameDataDomainController>().GetManagerDefinition(CampaignType::Main, chief));

    EXPECT_FALSE(game.Get<GameState>().StateExists(kEvent));
    EXPECT_FALSE(rewards.ClaimEverything(kEvent));
}
