/*
 * Checks the boards made for tournaments and events: where a score is placed, what a malformed
 * remote configuration does to the scores, and how the rivals depend on seed and progress. The
 * fixture holds the start time and, unless told otherwise, the seed, so two boards differ just in
 * what a test varies.
 */
#include "liveops/tournament/LeaderboardService.h"

#include "TestGame.h"
#include "core/LocalizationManager.h"
#include "services/online/RemoteConfig.h"

#include <gtest/gtest.h>

#include <algorithm>

namespace {
struct Board : testing::Test {
    Board() { game.Get<LocalizationManager>().Initialize(); }
    Leaderboard Rank(LeaderboardId id, const BigAmount& score, double progress, int seed = 7) {
        return game.Get<LeaderboardService>().GetLeaderboard(id, began, score, seed, progress);
    }
    TestGame game;
    const DateTime began = DateTime::FromDate(2026, 3, 4, 17, 5, 9);
};
}    // namespace

TEST_F(Board, PutsThePlayerWhereTheScoreBelongs) {
    for (const LeaderboardId id : {LeaderboardId::Tournament, LeaderboardId::Event}) {
        // A tournament lists 100 entries and an event 150, with the player among them when the
        // score suffices.
        const size_t places = id == LeaderboardId::Tournament ? 100 : 150;
        const Leaderboard first = Rank(id, BigAmount::FromParts(1, 60), 0.5);
        EXPECT_EQ(first.playerEntryIndex, 0);
        EXPECT_EQ(first.leaderboard.size(), places);
        EXPECT_NE(first.playerEntry.name.find("User 341759"), std::string::npos) << first.playerEntry.name;

        // The player leads the first board, so index 1 is the best rival. Taking exactly that
        // score must give rank 2, which is index 1 again.
        const Leaderboard second = Rank(id, first.leaderboard[1].score, 0.5);
        EXPECT_EQ(second.playerEntry.rank, 2) << "a rival with the same score stays ahead";
        // The comparison is strict, so neighbours with equal scores, such as the tie made here,
        // still count as sorted.
        EXPECT_TRUE(std::is_sorted(second.leaderboard.begin(), second.leaderboard.end(),
                                   [](const auto& a, const auto& b) { return a.score > b.score; }));
        EXPECT_EQ(second.leaderboard[1].name, second.playerEntry.name);
    }
    EXPECT_EQ(Rank(LeaderboardId::Tournament, 0, 1).playerEntry.rank, 100) << "always listed";
    // An event board can leave the player out. The index is -1 then, while the entry still carries
    // a rank beyond the 150 listed.
    const Leaderboard outside = Rank(LeaderboardId::Event, 0, 1);
    EXPECT_EQ(outside.playerEntryIndex, -1);
    EXPECT_EQ(outside.playerEntry.rank, 850);
    const BigAmount last = outside.leaderboard.back().score;
    // The score is lowered through its exponent: if the last listed one were 1e20, this would be
    // 10 to the power of 17.1. The rank then lies between the end of the list and 850.
    EXPECT_EQ(Rank(LeaderboardId::Event, BigAmount::Pow(10, last.Log10() * 0.855), 1).playerEntry.rank, 251);
}

// A slip of the operator's pen neither makes every player the winner nor leaves the range of numbers.
TEST(Leaderboard, HoldsWhateverTheOperatorWrites) {
    for (const char* slip :
         {R"({"TOURNAMENT_MAX_SCORE_M": "4,0"})", R"({"TOURNAMENT_MAX_SCORE_E": 1e300})"}) {
        TestGame game;
        // The file has to be there before RemoteConfig is initialised below.
        game.folders.WriteUserFile("remoteConfig.json", slip);
        game.Get<LocalizationManager>().Initialize();
        game.Get<RemoteConfig>().Initialize([] {});
        game.Run(1);
        const Leaderboard board = game.Get<LeaderboardService>().GetLeaderboard(
            LeaderboardId::Tournament, DateTime::FromDate(2026, 3, 4), 1e9, 7, 1);
        // Rivals whose scores had collapsed to nothing would leave the player's 1e9 in front,
        // hence the bound on the rank.
        EXPECT_GT(board.playerEntry.rank, 50) << slip;
        EXPECT_FALSE(board.leaderboard.front().score.IsInfinite()) << slip;
    }
}

TEST_F(Board, KeepsItsRivalsWhoOnlyGetBetter) {
    const auto scores = [](const Leaderboard& board) {
        std::vector<std::pair<std::string, BigAmount>> list;
        for (const Leaderboard::Entry& entry : board.leaderboard) list.emplace_back(entry.name, entry.score);
        return list;
    };
    const auto before = scores(Rank(LeaderboardId::Event, 5, 0.7));
    EXPECT_NE(scores(Rank(LeaderboardId::Event, 5, 0.7, 8)), before);
    // Another seed was asked for in between, so the same rivals must come from the arguments and
    // not from the previous call.
    EXPECT_EQ(scores(Rank(LeaderboardId::Event, 5, 0.7)), before);

    for (const LeaderboardId id : {LeaderboardId::Tournament, LeaderboardId::Event}) {
        BigAmount best;
        for (int percent = 0; percent <= 100; ++percent) {
            // With a player's score of 0 the front entry shows how strong the best rival is at
            // this progress.
            const BigAmount score = Rank(id, 0, percent / 100.0).leaderboard.front().score;
            EXPECT_GE(score, best) << percent;
            best = score;
        }
        // A board that stayed flat would pass the loop, so the final score needs a lower bound
        // too.
        EXPECT_GT(best, 1e15);
    }
}
