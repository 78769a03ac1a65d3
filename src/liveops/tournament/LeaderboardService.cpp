/*
 * Sets up two leaderboard controllers, one for the tournament and one for events, and passes each
 * request to the one its id names. The kinds differ in the number of rivals, how these are made,
 * and whether a weak player is still listed. Each controller keeps its own field, so switching
 * between the two rebuilds neither.
 */
#include "liveops/tournament/LeaderboardService.h"

#include "engine/base/Log.h"
#include "services/online/RemoteConfig.h"

#include <algorithm>

namespace {
constexpr int kTournamentBots = 100, kEventBots = 150;
constexpr int kDebugSeed = 12345;

LeaderboardController::Kind TournamentKind(Services& services) {
    // Holds on to the services by reference, so they must outlive the controller.
    const auto maxScore = [&services] {    // asked for each field: the operator may have changed it
        const auto& config = services.Get<RemoteConfig>();
        constexpr int64_t kMostDigits = 300;    // rivals reckon in double; no camp is ever worth that much
        const int64_t digits = config.GetLong(RemoteConfigKey::TOURNAMENT_MAX_SCORE_E);
        const BigAmount score =
            BigAmount::FromParts(config.GetDouble(RemoteConfigKey::TOURNAMENT_MAX_SCORE_M),
                                 std::clamp<int64_t>(digits, 0, kMostDigits));
        // The clamp limits just the exponent, and a mantissa of 5 would still give 5e300. The
        // controller multiplies by up to 1.1, and 1.1e300 still fits into a double.
        return BigAmount::Min(score, BigAmount::FromParts(1, kMostDigits));
    };
    // Place and field strength are ignored: strength is rolled for each rival, and the
    // controller's sorting makes the ranking.
    const auto createBot = [](std::string name, int, float, const BigAmount& most, Random& random) {
        return LeaderboardBot::CreateForTournament(std::move(name), most, random);
    };
    return {kTournamentBots, maxScore, createBot, false};
}

LeaderboardController::Kind EventKind() {
    const auto createBot = [](std::string name, int place, float fieldStrength, const BigAmount&,
                              Random& random) {
        // Places count from 0 and ranks from 1, as the logarithm in CreateForEvent needs.
        return LeaderboardBot::CreateForEvent(std::move(name), place + 1, kEventBots, fieldStrength, random);
    };
    return {kEventBots, [] { return BigAmount(0); }, createBot, true};
}
}    // namespace

LeaderboardService::LeaderboardService(Services& services)
    : m_tournament(TournamentKind(services)), m_event(EventKind()) {}

Leaderboard LeaderboardService::GetLeaderboard(LeaderboardId id, DateTime playerName,
                                               const BigAmount& campValue, int seed, double progress) {
    // Whatever isn't the tournament gets the event's rivals, Undefined included.
    LeaderboardController& controller = id == LeaderboardId::Tournament ? m_tournament : m_event;
    return controller.GetLeaderboard(playerName, campValue, seed, progress);
}

// Progress 1 gives the final scores. The debug seed replaces the field the controller holds, and
// the next request with another seed builds its own again.
void LeaderboardService::_debugLogLeaderboard(LeaderboardId id) {
    std::string text = "ranks\n";
    for (const Leaderboard::Entry& entry :
         GetLeaderboard(id, DateTime::FromDate(2026, 1, 1), 0, kDebugSeed, 1).leaderboard)
        text += entry.score.ToText() + "\n";
    LogInfo(this, "{}", text);
}

void LeaderboardService::_debugLogScoreAccumulation(LeaderboardId id) {
    std::string text = "score accumulation\n";
    // Takes the top score at each percent, which need not belong to the same rival throughout.
    for (int percent = 1; percent <= 100; ++percent)
        text += GetLeaderboard(id, DateTime::FromDate(2026, 1, 1), 0, kDebugSeed, percent / 100.0)
                    .leaderboard.front()
                    .score.ToText() +
                "\n";
    LogInfo(this, "{}", text);
}
