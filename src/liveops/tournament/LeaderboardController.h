#pragma once

#include "core/DateTime.h"
#include "data/definitions/Leaderboard.h"
#include "engine/base/Services.h"
#include "liveops/tournament/LeaderboardBot.h"

#include <functional>
#include <optional>

class LocalizationManager;

// Ranks the player among rivals that it makes from a seed: whoever keeps the seed finds the same rivals
// again.
class LeaderboardController {
public:
    // Makes the rivals of one seed. Place 0 is the strongest.
    using BotFactory = std::function<LeaderboardBot(std::string name, int place, float fieldStrength,
                                                    const BigAmount& maxScore, Random& random)>;
    struct Kind {
        int botsCount = 0;
        std::function<BigAmount()> maxScore;
        BotFactory createBot;
        bool topPerformers = false;    // only the best are listed; otherwise the player always is
    };

    explicit LeaderboardController(Kind kind);

    // Names are moments at which players began; the player's own is among them.
    Leaderboard GetLeaderboard(DateTime playerName, const BigAmount& playerScore, int seed, double progress);

private:
    void InitializeLeaderboard(DateTime playerName, int seed);
    int GetRankByScoreFallback(const BigAmount& score, const BigAmount& referenceScore) const;

    Injected<LocalizationManager> m_localizationManager;
    Kind m_kind;
    std::vector<LeaderboardBot> m_bots;
    std::optional<int> m_botsSeed;
};
