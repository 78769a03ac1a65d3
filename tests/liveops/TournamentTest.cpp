/*
 * Tests the tournament of a simulated camp: when it can be joined, how the camp's worth is ranked
 * and how the reward is paid. The tests move time by hand and read the outcome back from
 * TournamentDomainController. Joining, passing the end and claiming have to come in that order,
 * and one test carries the state through the JSON save.
 */
#include "economy/Camp.h"
#include "economy/camp/GameState.h"
#include "liveops/tournament/TournamentDomainController.h"

#include <gtest/gtest.h>

TEST(Tournament, RunsFromWednesdayToFriday) {
    Camp camp;    // Thursday 9:00
    auto& tournament = camp.Get<TournamentDomainController>();
    EXPECT_EQ(tournament.GetState(), TournamentState::ONGOING);
    EXPECT_TRUE(tournament.CanJoin());
    // 32 hours after Thursday 9:00 is Friday 17:00, and the 1 puts the clock just past it. CanJoin
    // has to look at the clock itself, as the state may not have changed yet.
    camp.clock.Advance(32 * kHour + 1);    // Friday evening
    EXPECT_FALSE(tournament.CanJoin()) << "also before the calendar has looked";
    Wait(camp, kHour);
    EXPECT_EQ(tournament.GetState(), TournamentState::NONE);
    tournament.Join();
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::NONE) << "too late";
    Wait(camp, 96 * kHour);    // Tuesday evening
    EXPECT_EQ(tournament.GetState(), TournamentState::UPCOMING);
}

TEST(Tournament, CountsWhatTheCampIsWorthInTheEnd) {
    Camp camp;
    auto& tournament = camp.Get<TournamentDomainController>();
    auto& state = camp.Get<GameState>();
    EXPECT_FALSE(tournament.ClaimReward());
    tournament.Join();
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::PARTICIPATING);
    EXPECT_EQ(tournament.StartTime(), DateTime::FromDate(2026, 12, 23, 17))
        << "for those who come late as well";
    const std::string rival = tournament.GetLeaderboard()->leaderboard.front().name;

    camp.Give(CurrencyType::Coins, BigAmount::FromParts(1, 300));
    EXPECT_EQ(tournament.GetLeaderboard()->playerEntry.rank, 1);
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Cliffs), "");
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::NONE) << "the race is run at home";
    // 33 hours lead to Friday 18:00, so the race ends while another campaign is played. Its reward
    // must still be waiting at home.
    Wait(camp, 33 * kHour);
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::AWAITINGREWARD);
    const BigAmount score = tournament.GetPlayerTournamentCampValue();
    camp.Give(CurrencyType::Coins, BigAmount::FromParts(1, 301));
    EXPECT_EQ(tournament.GetPlayerTournamentCampValue(), score) << "it is over";

    std::vector<int> ranks;
    Subscriptions listening;
    // The listener claims again from inside the first claim, so the reward must count as taken
    // before listeners are told, or it would be paid twice.
    listening.Listen(tournament.onRankCalculated, [&](int rank) {
        ranks.push_back(rank);
        EXPECT_FALSE(tournament.ClaimReward()) << "once is enough";
    });
    const BigAmount gems = camp.Held(CurrencyType::Premium);
    const auto prize = tournament.ClaimReward();
    ASSERT_TRUE(prize);
    EXPECT_EQ(ranks, std::vector{1});
    EXPECT_EQ(camp.Held(CurrencyType::Premium), gems + 150);
    EXPECT_EQ(prize->chests.size(), 3u);
    EXPECT_EQ(tournament.GetPlayerState(), TournamentPlayerState::NONE);
}

TEST(Tournament, IsPaidOnceWheneverTheGameIsClosed) {
    double passed = 0;
    const auto restart = [&](Camp& camp, double hours) {
        const Json saved = camp.Get<GameState>().GetJSON(12);
        auto later = std::make_unique<Camp>(Camp::Start::BeforeLogin);
        // A new Camp starts at the same hour again, so its clock moves by the sum of hours so far:
        // 1, then 34, then 34. This comes before loading, so that the save meets the later time.
        later->clock.Advance((passed += hours) * kHour);
        EXPECT_EQ(later->Get<GameState>().SetStatesAndLoadDefaultCampaign(saved), "");
        return later;
    };
    auto camp = std::make_unique<Camp>();
    camp->Get<TournamentDomainController>().Join();
    camp->Give(CurrencyType::Coins, BigAmount::FromParts(1, 300));
    camp = restart(*camp, 1);
    EXPECT_EQ(camp->Get<TournamentDomainController>().GetPlayerState(), TournamentPlayerState::PARTICIPATING);
    camp = restart(*camp, 33);
    const BigAmount gems = camp->Held(CurrencyType::Premium);
    EXPECT_TRUE(camp->Get<TournamentDomainController>().ClaimReward());
    camp = restart(*camp, 0);
    EXPECT_EQ(camp->Held(CurrencyType::Premium), gems + 150);
    EXPECT_FALSE(camp->Get<TournamentDomainController>().ClaimReward());
}
