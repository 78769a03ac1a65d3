#pragma once

#include "engine/base/Enum.h"
#include "liveops/tournament/LeaderboardController.h"

ENUM(LeaderboardId, Undefined, Tournament, Event)

// The rankings of the game. There is no online one: the rivals are made up, and grow while the event lasts.
class LeaderboardService {
public:
    explicit LeaderboardService(Services& services);

    // The seed names the field of rivals, progress is the share of the event that has passed.
    Leaderboard GetLeaderboard(LeaderboardId id, DateTime playerName, const BigAmount& campValue, int seed,
                               double progress);

    // Developers only, into the log: what the rivals come to, and how the best of them gets there.
    void _debugLogLeaderboard(LeaderboardId id);
    void _debugLogScoreAccumulation(LeaderboardId id);

private:
    LeaderboardController m_tournament, m_event;
};
