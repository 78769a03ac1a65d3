/*
 * Builds a field of rivals from a seed, keeps it while the seed stays the same, and places the
 * player in it. A request works out the rivals' scores for the given progress, sorts them, and
 * then either puts the player in the place of one rival or estimates a rank below the list. Names,
 * scores and curves come from one random sequence, so the order of draws is part of what a seed
 * means.
 */
#include "liveops/tournament/LeaderboardController.h"

#include "core/LocalizationManager.h"
#include "core/Random.h"

#include <fmt/core.h>

#include <algorithm>
#include <utility>

namespace {
constexpr double kShareOfEarlierNames = 0.75;
constexpr int kSecondsBetweenNames = 3 * 3600, kSecondsAround = 3600;
constexpr double kRanksBelowTheList = 700;

std::string DateToName(DateTime date) {
    const DateTime::Parts parts = date.GetParts();
    // Nothing is padded: month 3, day 5, 14:07:09 becomes "User 351479".
    return fmt::format("User {}{}{}{}{}", parts.month, parts.day, parts.hour, parts.minute, parts.second);
}

std::vector<DateTime> GenerateBotNames(DateTime start, int count, Random& random) {
    const auto step = [&] {
        // Two to four hours.
        return TimeSpan::FromSeconds(kSecondsBetweenNames + random.Next(-kSecondsAround, kSecondsAround + 1));
    };
    const int earlier = static_cast<int>(count * kShareOfEarlierNames);
    std::vector<DateTime> names(count);
    DateTime date = start;
    // Filled backwards from the start, so the names run from the earliest moment to the latest. Of
    // 100, indices 74 down to 0 lie before the start and 75 to 99 after it.
    for (int i = earlier - 1; i >= 0; --i) names[i] = date = date - step();
    date = start;
    for (int i = earlier; i < count; ++i) names[i] = date = date + step();
    return names;
}

// Equal scores keep their order and still get different ranks.
void SortAndNumber(std::vector<Leaderboard::Entry>& entries) {
    std::stable_sort(entries.begin(), entries.end(),
                     [](const auto& a, const auto& b) { return a.score > b.score; });
    int rank = 0;
    for (Leaderboard::Entry& entry : entries) entry.rank = ++rank;
}
}    // namespace

LeaderboardController::LeaderboardController(Kind kind) : m_kind(std::move(kind)) {}

void LeaderboardController::InitializeLeaderboard(DateTime playerName, int seed) {
    Random random(static_cast<uint32_t>(seed));
    // Drawn even for a kind that ignores it, between 0.9 and 1.1 times the given score. The score
    // is asked for here alone, so a change of it shows with the next field that is built.
    const BigAmount maxScore = m_kind.maxScore() * (0.9 + 0.2 * random.NextDouble());
    const std::vector<DateTime> names = GenerateBotNames(playerName, m_kind.botsCount, random);
    const auto fieldStrength = static_cast<float>(random.NextDouble());
    m_bots.clear();
    for (int place = 0; place < m_kind.botsCount; ++place)
        m_bots.push_back(m_kind.createBot(DateToName(names[place]), place, fieldStrength, maxScore, random));
    m_botsSeed = seed;
}

Leaderboard LeaderboardController::GetLeaderboard(DateTime playerName, const BigAmount& playerScore, int seed,
                                                  double progress) {
    // The seed alone decides: another player name with the same seed keeps the rivals already
    // made.
    if (m_botsSeed != seed) InitializeLeaderboard(playerName, seed);
    Leaderboard board;
    for (const LeaderboardBot& bot : m_bots)
        board.leaderboard.push_back({0, bot.Name(), bot.GetCurrentCampValue(progress)});
    SortAndNumber(board.leaderboard);
    board.playerEntry = {0,
                         m_localizationManager->LocalizeAndFormat("#TOURNAMENT_LEADERBOARD_PLAYER_ENTRY",
                                                                  {DateToName(playerName)}),
                         playerScore};

    Leaderboard::Entry& last = board.leaderboard.back();
    // The player isn't on the list then, and playerEntryIndex stays as it was.
    if (m_kind.topPerformers && last.score > playerScore) {
        board.playerEntry.rank = GetRankByScoreFallback(playerScore, last.score);
        return board;
    }
    // Whoever has as much as the player stays ahead.
    const auto place = std::find_if(board.leaderboard.begin(), board.leaderboard.end() - 1,
                                    [&](const Leaderboard::Entry& bot) { return bot.score < playerScore; });
    board.playerEntryIndex = static_cast<int>(place - board.leaderboard.begin());
    board.leaderboard.pop_back();
    board.leaderboard.insert(board.leaderboard.begin() + board.playerEntryIndex, board.playerEntry);
    // The order is right already; this renumbers the entries after the insertion.
    SortAndNumber(board.leaderboard);
    board.playerEntry.rank = board.playerEntryIndex + 1;
    return board;
}

// The fewer digits of the last listed score the player has, the further below.
int LeaderboardController::GetRankByScoreFallback(const BigAmount& score,
                                                  const BigAmount& referenceScore) const {
    const double digits = referenceScore.Log10();
    // With 150 rivals, a last listed score of 1e20 and a player at 1e10, half the digits are
    // missing: 150 + 350 = 500. Scores below 1 count as having no digits, which gives 850.
    const double missing = digits > 0 ? 1 - std::max(score.Log10(), 0.0) / digits : 1;
    return m_kind.botsCount + static_cast<int>(kRanksBelowTheList * missing);
}
