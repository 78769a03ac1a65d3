#pragma once

#include "core/DateTime.h"
#include "data/RewardTable.h"
#include "data/definitions/Leaderboard.h"
#include "data/definitions/TournamentReward.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "progression/chests/Lootbox.h"

#include <optional>
#include <vector>

class CampaignDomainController;
class InventoryDomainController;
class LeaderboardService;
class LootboxDomainController;
class Random;
class TelemetryDispatch;
class TimeMetricsService;
class TimeProvider;
class TimedEventsController;
class ValorGeneratorDomainController;

ENUM(TournamentState, NONE, UPCOMING, ONGOING)
ENUM(TournamentPlayerState, NONE, PARTICIPATING, AWAITINGREWARD)

// The race for the most valuable camp: two days, every Wednesday. Whoever joins begins with an empty camp and
// is ranked among made-up rivals. What the camp is worth at the end counts; the reward waits until it is
// claimed.
class TournamentDomainController {
public:
    struct Prize {
        std::vector<LootboxUnboxedContent> chests;    // to be granted in the same step
        Currency currency;                            // in the wallet already
    };
    // The one that was joined, as it is saved.
    struct Race {
        DateTime startTime;    // UTC
        int seed = 0;          // of the rivals
        TournamentPlayerState playerState = TournamentPlayerState::PARTICIPATING;
        BigAmount playerCampValue{};    // when it was over
    };

    TournamentDomainController();
    void Initialize();
    void Reset() { m_race.reset(); }    // not joined

    // All of this follows the clock, which may have been wrong until now. A race that can't end when it
    // should was joined by another clock: until its date comes it is passed over, as if nobody had joined.
    TournamentState GetState() const;    // for a participant that of their own tournament
    TournamentPlayerState GetPlayerState();
    // Whether it runs and is still to be joined: to be asked before a camp is sold for it.
    bool CanJoin();
    void Join();    // right after the camp was sold. Nothing if it can't be joined.
    BigAmount GetPlayerTournamentCampValue();
    std::optional<Leaderboard> GetLeaderboard();    // none if not joined
    std::optional<Prize> ClaimReward();             // none if there is nothing to claim

    const RewardTable<TournamentReward>& GetRewardTable() const { return m_rewardTable; }
    std::optional<DateTime> StartTime() const;    // UTC; of the one that was joined

    static constexpr int durationDays = 2;

    void _switch_debugMode() { m_debugMode = !m_debugMode; }    // developers only
    bool DebugModeEnabled() const { return m_debugMode; }

    // For saving and loading, also while it is passed over.
    std::optional<Race> GetJoinedRace();
    void SetupTournament(Race saved);

    Event<> onJoin;
    Event<int> onRankCalculated;    // the final one

private:
    Services& m_services = Services::Current();
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<LeaderboardService> m_leaderboardService;
    Injected<TimeProvider> m_timeProvider;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<TimeMetricsService> m_timeMetrics;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
    Injected<Random> m_random;

    RewardTable<TournamentReward> m_rewardTable;
    std::optional<Race> m_race;
    bool m_debugMode = false;
};
