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

void TournamentDomainController::Reset() {
    m_tournamentPlayerState = TournamentPlayerState::NONE;
    m_startTime.reset();
}

TournamentState TournamentDomainController::GetState() const {
    if (m_startTime)
        return m_timeProvider->GetElapsedTime(*m_startTime) < kDuration ? TournamentState::ONGOING
                                                                        : TournamentState::NONE;
    return m_timedEventsController->IsActive(kUpcomingHandle) ? TournamentState::UPCOMING
           : m_timedEventsController->IsActive(kHandle)       ? TournamentState::ONGOING
                                                              : TournamentState::NONE;
}

TournamentPlayerState TournamentDomainController::GetPlayerState() {
    if (m_tournamentPlayerState == TournamentPlayerState::PARTICIPATING &&
        GetState() == TournamentState::NONE) {
        m_tournamentPlayerState = TournamentPlayerState::AWAITINGREWARD;
        m_playerCampValue = m_inventoryDC->GetGalaxyValue();
    }
    return m_tournamentPlayerState;
}

bool TournamentDomainController::CanJoin() {
    // The event itself notices its end only some seconds later.
    return GetState() == TournamentState::ONGOING && GetPlayerState() == TournamentPlayerState::NONE &&
           m_timedEventsController->GetTimeLeft(kHandle).value_or(kDuration) > TimeSpan();
}

void TournamentDomainController::Join() {
    if (!CanJoin()) return;
    m_tournamentPlayerState = TournamentPlayerState::PARTICIPATING;
    m_playerCampValue = 0;
    m_seed = m_random->Next(1, 999'999);
    // Late comers race in the time that is left.
    m_startTime =
        m_timedEventsController->GetEndTime(kHandle).value_or(m_timeProvider->ClientUTCTime() + kDuration) -
        kDuration;
    m_telemetry->SendObject(TournamentJoinedEvent{});
    onJoin.Raise();
}

BigAmount TournamentDomainController::GetPlayerTournamentCampValue() {
    switch (GetPlayerState()) {
        case TournamentPlayerState::PARTICIPATING:
            return m_inventoryDC->GetGalaxyValue();
        case TournamentPlayerState::AWAITINGREWARD:
            return m_playerCampValue;
        default:
            return 0;
    }
}

std::optional<Leaderboard> TournamentDomainController::GetLeaderboard() {
    const BigAmount value = GetPlayerTournamentCampValue();
    if (!m_startTime) return std::nullopt;
    const double progress =
        GetState() == TournamentState::ONGOING
            ? m_timeProvider->GetElapsedTime(*m_startTime).TotalSeconds() / kDuration.TotalSeconds()
            : 1;
    return m_leaderboardService->GetLeaderboard(LeaderboardId::Tournament, m_timeMetrics->FirstSession(),
                                                value, m_seed, progress);
}

std::optional<TournamentDomainController::Prize> TournamentDomainController::ClaimReward() {
    if (GetPlayerState() != TournamentPlayerState::AWAITINGREWARD) return std::nullopt;
    const std::optional<Leaderboard> board = GetLeaderboard();
    Reset();    // first: nobody claims twice
    if (!board) return std::nullopt;
    const int rank = board->playerEntry.rank;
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

void TournamentDomainController::SetupTournament(DateTime startTime, int seed,
                                                 TournamentPlayerState playerState,
                                                 const BigAmount& playerCampValue) {
    m_startTime = std::min(startTime.ToUtc(), m_timeProvider->ClientUTCTime());
    m_seed = seed;
    m_tournamentPlayerState = playerState;
    m_playerCampValue = playerCampValue;
    GetPlayerState();    // it may have ended while the game was closed
}
