/*
 * Takes the player through a weekly tournament: joining, racing with the camp's value, waiting for
 * the reward and claiming it. Before joining, the event schedule decides the state; afterwards the
 * start time and clock of the player's own race do. GetPlayerState is the hinge, as it moves the
 * race from one state to the next and fixes the final value, so the other methods ask it before
 * they read the race. Rivals come from the race's seed and are the same on each look.
 */
#include "liveops/tournament/TournamentDomainController.h"

#include "core/Random.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/events/WeeklyEvent.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "liveops/tournament/LeaderboardService.h"
#include "progression/chests/LootboxDomainController.h"

#include <algorithm>
#include <utility>

namespace {
constexpr std::string_view kHandle = "Tournament", kUpcomingHandle = "TournamentUpcoming";
constexpr int kWednesday = 3;
constexpr TimeSpan kDuration(TournamentDomainController::durationDays* TimeSpan::kTicksPerDay);

class TournamentEvent final : public WeeklyEvent {
public:
    TournamentEvent()
        : WeeklyEvent({std::string(kHandle), std::string(kUpcomingHandle)}, kWednesday, "startTournament") {}

protected:
    TimeSpan Duration() const override { return kDuration; }
    TimeSpan UpcomingDuration() const override { return TimeSpan::FromDays(1); }
};

RewardTable<TournamentReward> CreateRewardTable() {
    using enum CurrencyType;
    return RewardTable<TournamentReward>({
        {1, {1, 2, Premium, 150}},
        {2, {0, 2, Premium, 150}},
        {3, {0, 2, Premium, 100}},
        {10, {0, 2, Premium, 75}},
        {20, {0, 2, Premium, 50}},
        {50, {0, 1, Premium, 50}},
        {75, {0, 0, Premium, 50}},
        {100, {0, 0, Premium, 25}},
    });
}
}    // namespace

TournamentDomainController::TournamentDomainController() : m_rewardTable(CreateRewardTable()) {}

void TournamentDomainController::Initialize() {
    m_timedEventsController->AddTimedEvent(m_services.Make<TournamentEvent>());
}

std::optional<DateTime> TournamentDomainController::StartTime() const {
    // A race whose end doesn't fit the schedule is treated as not joined, though it stays stored.
    // Code that reads m_race for a running or finished race relies on this check.
    const bool counts = m_race && m_timedEventsController->CanEndAt(kHandle, m_race->startTime + kDuration);
    return counts ? std::optional(m_race->startTime) : std::nullopt;
}

TournamentState TournamentDomainController::GetState() const {
    // With a race, its own time counts and UPCOMING can't occur. The state stays NONE after the
    // end until the race is gone, even if the schedule is already announcing the next one.
    if (const std::optional<DateTime> start = StartTime())
        return m_timeProvider->GetElapsedTime(*start) < kDuration ? TournamentState::ONGOING
                                                                  : TournamentState::NONE;
    return m_timedEventsController->IsActive(kUpcomingHandle) ? TournamentState::UPCOMING
           : m_timedEventsController->IsActive(kHandle)       ? TournamentState::ONGOING
                                                              : TournamentState::NONE;
}

TournamentPlayerState TournamentDomainController::GetPlayerState() {
    using enum TournamentPlayerState;
    if (!StartTime()) return NONE;
    const bool isOver = GetState() == TournamentState::NONE;
    // It may have been over before, by a clock that was ahead or has fallen behind since: the better value
    // counts.
    if (isOver && m_race->playerState == PARTICIPATING)
        m_race->playerCampValue = BigAmount::Max(m_race->playerCampValue, m_inventoryDC->GetGalaxyValue());
    // Goes both ways: if the clock is set back, a finished race runs again and keeps the value it
    // had as a minimum.
    m_race->playerState = isOver ? AWAITINGREWARD : PARTICIPATING;
    return m_race->playerState;
}

bool TournamentDomainController::CanJoin() {
    // The event itself notices its end only some seconds later.
    return GetState() == TournamentState::ONGOING && GetPlayerState() == TournamentPlayerState::NONE &&
           m_timedEventsController->GetTimeLeft(kHandle).value_or(kDuration) > TimeSpan();
}

void TournamentDomainController::Join() {
    if (!CanJoin()) return;
    const DateTime end =
        m_timedEventsController->GetEndTime(kHandle).value_or(m_timeProvider->ClientUTCTime() + kDuration);
    // Late comers race in the time that is left.
    m_race = {.startTime = end - kDuration, .seed = m_random->Next(1, 999'999)};
    m_telemetry->SendObject(TournamentJoinedEvent{});
    // Raised once the race is set, so listeners already find the player taking part.
    onJoin.Raise();
}

BigAmount TournamentDomainController::GetPlayerTournamentCampValue() {
    switch (GetPlayerState()) {
        case TournamentPlayerState::PARTICIPATING:
            return m_inventoryDC->GetGalaxyValue();
        case TournamentPlayerState::AWAITINGREWARD:
            // The value fixed at the end, not the camp's present one.
            return m_race->playerCampValue;
        default:
            return 0;
    }
}

std::optional<Leaderboard> TournamentDomainController::GetLeaderboard() {
    // Asked first, because it brings the race's state up to date and fixes the value if the race
    // has just ended.
    const BigAmount value = GetPlayerTournamentCampValue();
    const std::optional<DateTime> start = StartTime();
    if (!start) return std::nullopt;
    const double progress =
        GetState() == TournamentState::ONGOING
            ? m_timeProvider->GetElapsedTime(*start).TotalSeconds() / kDuration.TotalSeconds()
            : 1;
    return m_leaderboardService->GetLeaderboard(LeaderboardId::Tournament, m_timeMetrics->FirstSession(),
                                                value, m_race->seed, progress);
}

std::optional<TournamentDomainController::Prize> TournamentDomainController::ClaimReward() {
    if (GetPlayerState() != TournamentPlayerState::AWAITINGREWARD) return std::nullopt;
    // Must be read before Reset, while the race and its seed are still there.
    const std::optional<Leaderboard> board = GetLeaderboard();
    Reset();    // first: nobody claims twice
    if (!board) return std::nullopt;
    const int rank = board->playerEntry.rank;
    // Rank and telemetry go out even if the table has no reward for this rank.
    onRankCalculated.Raise(rank);
    m_telemetry->SendObject(TournamentRewardClaimedEvent{rank, board->playerEntry.score.Exponent()});

    const TournamentReward* reward = m_rewardTable.GetReward(rank);
    if (!reward) return std::nullopt;
    Prize prize{
        m_lootboxDC->GetLootboxContent(m_campaignDC->CurrentCampaignType(), reward->GetLootboxIdsAsList()),
        {reward->type, reward->amount}};
    if (prize.currency.type == CurrencyType::ValorPerMinutes)
        prize.currency = {CurrencyType::ValorToken, m_valorGeneratorDC->ResolveReward(reward->amount * 60)};
    m_inventoryDC->AddCurrency(prize.currency);
    return prize;
}

// Returns a copy. During the race the copy carries the better of the stored and the present value,
// while the stored race stays untouched.
std::optional<TournamentDomainController::Race> TournamentDomainController::GetJoinedRace() {
    const bool isRunning = GetPlayerState() == TournamentPlayerState::PARTICIPATING;
    std::optional<Race> race = m_race;
    if (isRunning)
        race->playerCampValue = BigAmount::Max(race->playerCampValue, m_inventoryDC->GetGalaxyValue());
    return race;
}

void TournamentDomainController::SetupTournament(Race saved) {
    using enum TournamentPlayerState;
    if (saved.playerState == NONE) return;
    // Has to be in place before GetPlayerState, which judges the stored race. If that one is over
    // by now, the better of the saved and the present value is fixed there.
    m_race = saved;
    // It may have ended while the game was closed. Otherwise only the end counts.
    if (GetPlayerState() == PARTICIPATING && saved.playerState == PARTICIPATING) m_race->playerCampValue = 0;
}
