/*
 * Takes a snapshot of the tournament for the view: Create reads states and flags once, while
 * timerFunc works out the time left anew at each call. With neither a coming nor a running
 * tournament that function stays empty.
 */
#include "screens/liveops/tournament/TournamentViewRenderData.h"

#include "core/NumberFormatUtil.h"
#include "core/TimeProvider.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/TimedEventsController.h"

TournamentViewRenderData TournamentViewRenderData::Factory::Create() const {
    TournamentViewRenderData data;
    data.joinUnlocked = m_featureLockController->IsFeatureUnlocked(LockableFeature::TournamentParticipation);
    data.playerState = m_tournamentDC->GetPlayerState();
    data.state = m_tournamentDC->GetState();
    data.joinAvailable = data.joinUnlocked && m_tournamentDC->CanJoin();
    data.debugEnabled = m_tournamentDC->DebugModeEnabled();
    if (data.state == TournamentState::UPCOMING) data.timerFunc = CountdownTo("TournamentUpcoming");
    if (data.state == TournamentState::ONGOING) data.timerFunc = CountdownToEnd();
    if (const std::optional<Leaderboard> leaderboard = m_tournamentDC->GetLeaderboard())
        data.leaderboard =
            LeaderboardRenderData::Factory::Create(*leaderboard, m_tournamentDC->GetRewardTable());
    return data;
}

std::function<std::string()> TournamentViewRenderData::Factory::CountdownTo(
    std::string_view timedEvent) const {
    // Captures the services and not this, so the function doesn't depend on the factory's life.
    // The name is held as a view: its text must outlive the function, as string literals do.
    return [format = m_numberFormatUtil.get(), events = m_timedEventsController.get(), timedEvent] {
        return format->Format(events->GetTimeLeft(timedEvent));
    };
}

// Who takes part races to the end of that tournament, whatever the calendar says meanwhile.
std::function<std::string()> TournamentViewRenderData::Factory::CountdownToEnd() const {
    const std::optional<DateTime> start = m_tournamentDC->StartTime();
    // Without a start time the calendar's own countdown takes over.
    if (!start) return CountdownTo("Tournament");
    return [format = m_numberFormatUtil.get(), time = m_timeProvider.get(),
            end = start->AddDays(TournamentDomainController::durationDays)] {
        return format->Format(time->GetRemainingTime(end));
    };
}
