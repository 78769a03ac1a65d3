#pragma once

#include "engine/base/Services.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "screens/liveops/leaderboard/LeaderboardRenderData.h"

#include <functional>
#include <optional>
#include <string>

class FeatureLockController;
class NumberFormatUtil;

// How things stand with the tournament.
struct TournamentViewRenderData {
    bool joinUnlocked = false;    // the player has come far enough to take part
    TournamentState state = TournamentState::NONE;
    TournamentPlayerState playerState = TournamentPlayerState::NONE;
    bool joinAvailable = false;
    std::function<std::string()> timerFunc;              // until it begins, or ends; none without one
    std::optional<LeaderboardRenderData> leaderboard;    // once joined
    bool debugEnabled = false;

    class Factory;
};

class TournamentViewRenderData::Factory {
public:
    TournamentViewRenderData Create() const;

private:
    std::function<std::string()> CountdownTo(std::string_view timedEvent) const;
    std::function<std::string()> CountdownToEnd() const;

    Injected<FeatureLockController> m_featureLockController;
    Injected<NumberFormatUtil> m_numberFormatUtil;
    Injected<TimeProvider> m_timeProvider;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TournamentDomainController> m_tournamentDC;
};
