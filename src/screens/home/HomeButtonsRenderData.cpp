/*
 * Builds a snapshot of which home buttons are visible and which have news. Create settles the
 * plain buttons itself, lets three Add methods decide on season, event and tournament, and finally
 * blanks the buttons without an entrance. Times and ranks aren't stored as values but as functions
 * that ask again at each call, so they stay current after the snapshot is taken. These functions
 * hold a pointer to the factory, which must therefore outlive every use of them.
 */
#include "screens/home/HomeButtonsRenderData.h"

#include "core/ABTestDomainController.h"
#include "core/GameVariant.h"
#include "core/NumberFormatUtil.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/RateUsDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/tournament/TournamentDomainController.h"
#include "screens/home/HomeEntrances.h"
#include "screens/liveops/events/start/CampaignStartRenderData.h"
#include "services/online/WebPages.h"

#include <fmt/core.h>

#include <algorithm>

HomeButtonsRenderData HomeButtonsRenderData::Factory::Create() const {
    const auto isUnlocked = [&](LockableFeature feature) {
        return m_featureLockController->IsFeatureUnlocked(feature);
    };
    HomeButtonsRenderData data;
    // AddSeason and AddEvent read this flag, so it has to be set before they run.
    data.isOffline = !m_timeProvider->IsServerTimeSynced();
    data[HomeButton::Settings].isVisible = true;
    data[HomeButton::Chat].isVisible = m_webPages->Has(WebPage::Community);
    data[HomeButton::RateUs].isVisible = m_rateUsDC->RateUsAvailable() && m_webPages->Has(WebPage::Store);
    data[HomeButton::Rover].isVisible = isUnlocked(LockableFeature::Rover);
    data[HomeButton::Runes].isVisible = isUnlocked(LockableFeature::RuneStonesMain);
    data[HomeButton::Reset].isVisible = isUnlocked(LockableFeature::Reset);
    // Shown outside the default campaign, and within it only when the variant has no tribe menu.
    data[HomeButton::Managers].isVisible = !m_campaignDC->IsDefaultCampaign() || !m_variant->hasTribeMenu;
    data[HomeButton::Shop] = {true, m_shopDC->SomethingFreeAvailable()};
    AddSeason(data);
    AddEvent(data);
    AddTournament(data);
    // Comes last to overrule everything above. It resets visibility and news, but leaves the
    // details of season, event and tournament filled in.
    for (size_t i = 0; i < data.states.size(); ++i)
        if (!HomeEntrances::IsThere(static_cast<HomeButton>(i))) data.states[i] = {};
    return data;
}

// Decides now whether there is a time at all: if not, the result is an empty function. Later calls
// clamp a negative time to zero, so 5 seconds past the end still formats as zero.
std::function<std::string()> HomeButtonsRenderData::Factory::TimeUntil(
    std::function<std::optional<TimeSpan>()> timeLeft) const {
    if (!timeLeft()) return nullptr;    // it waits for the player, not for a day
    return [this, timeLeft = std::move(timeLeft)] {
        const std::optional<TimeSpan> left = timeLeft();    // none: it is over
        return left ? m_numberFormatUtil->Format(std::max(*left, TimeSpan())) : "";
    };
}

void HomeButtonsRenderData::Factory::AddSeason(HomeButtonsRenderData& data) const {
    const Season* season = m_seasonDC->CurrentSeason();
    if (!season || data.isOffline || !m_featureLockController->IsFeatureUnlocked(LockableFeature::Season))
        return;
    data[HomeButton::Season] = {true, season->AnyRewardAvailable()};
    data.season.number = std::to_string(season->Id());
    data.season.timeLeft =
        TimeUntil([this, end = season->EndDate()] { return m_timeProvider->GetRemainingTime(end); });
}

void HomeButtonsRenderData::Factory::AddEvent(HomeButtonsRenderData& data) const {
    const CampaignType type = m_campaignDC->GetMostImportantCampaign();
    // An event that is being played has a widget of its own.
    if (!m_campaignDC->IsDefaultCampaign() || type == CampaignType::Main || data.isOffline ||
        !m_featureLockController->IsFeatureUnlocked(LockableFeature::EventAccess))
        return;
    data[HomeButton::Event].isVisible = true;
    data.event.isCliffs = type == CampaignType::Cliffs;
    data.event.isUpcoming = !m_campaignDC->IsCampaignActive(type);
    // Before the start only the countdown is filled in; news, number and rank keep their defaults.
    if (data.event.isUpcoming) {
        data.event.timeLeft = TimeUntil([this, type] {
            return m_timedEventsController->GetTimeLeft(CampaignDomainController::EventUpcomingHandle(type));
        });
        return;
    }
    const DateTime end = m_campaignDC->GetCampaignEndTime(type);
    data.event.timeLeft = [this, end] {
        return m_numberFormatUtil->Format(m_timeProvider->GetRemainingTime(end), "#EVENT_CLAIM");
    };
    // Before the player enters it, the last one of its kind may still be saved.
    const std::shared_ptr<BattlePassRewardTable> table =
        m_campaignDC->HasCamp(type) ? m_campaignDC->GetRewardTable(type) : nullptr;
    const BigAmount points = m_campaignDC->GetVictoryPoints(type);
    // The tier is an index from 0, so tier 4 with 10 rewards gives "5/10" below. Without a camp
    // there is no table, and -1 turns into "0/10".
    const int tier = table ? table->GetCurrentTier(points) : -1;
    const bool isOver = m_timeProvider->GetRemainingTime(end) <= TimeSpan();    // and waits to pay
    // Once the event is over, a camp with a reward table counts as news even if no reward is
    // available.
    data[HomeButton::Event].hasNews = table && (isOver || table->IsRewardAvailable(points));
    data.event.number = fmt::format("{}/{}", tier + 1, m_gameDataDC->GetCampaign(type)->rewards.size());
    // An empty refusal means that the rank may be shown; it reads 0 as long as there is no
    // leaderboard.
    if (CampaignStartRenderData::RankingRefusal(tier, isOver).empty())
        data.event.rank = [this, type] {
            const std::optional<Leaderboard> leaderboard = m_campaignDC->GetLeaderboard(type);
            return leaderboard ? leaderboard->playerEntry.rank : 0;
        };
}

void HomeButtonsRenderData::Factory::AddTournament(HomeButtonsRenderData& data) const {
    const TournamentState state = m_tournamentDC->GetState();
    const TournamentPlayerState player = m_tournamentDC->GetPlayerState();
    const bool isRewardWaiting = player == TournamentPlayerState::AWAITINGREWARD;
    // Unlike season and event, this button doesn't depend on isOffline. A waiting reward keeps it
    // visible even when the state is NONE.
    if (!m_featureLockController->IsFeatureUnlocked(LockableFeature::TournamentAccess) ||
        m_abTestDC->IsUserInGroupA(ABTestId::NO_TOURNAMENT) ||
        (state == TournamentState::NONE && !isRewardWaiting))
        return;
    data[HomeButton::Tournament] = {true, isRewardWaiting};
    // A waiting reward outranks the next tournament, so the button isn't marked as upcoming then.
    data.tournament.isUpcoming = state == TournamentState::UPCOMING && !isRewardWaiting;
    const std::string handle = state == TournamentState::UPCOMING ? "TournamentUpcoming" : "Tournament";
    const std::optional<DateTime> joined = m_tournamentDC->StartTime();
    // In an ongoing tournament a player with a start time has durationDays counted from it.
    // Without one, or in another state, the timer of the handle counts instead. In state NONE the
    // time stays empty.
    if (joined && state == TournamentState::ONGOING)
        data.tournament.timeLeft = TimeUntil([this, joined] {
            const auto length = TimeSpan::FromDays(TournamentDomainController::durationDays);
            return m_timeProvider->GetRemainingTime(*joined + length);
        });
    else if (state != TournamentState::NONE)
        data.tournament.timeLeft =
            TimeUntil([this, handle] { return m_timedEventsController->GetTimeLeft(handle); });
    if (player != TournamentPlayerState::NONE)
        data.tournament.rank = [this] {
            const std::optional<Leaderboard> leaderboard = m_tournamentDC->GetLeaderboard();
            return leaderboard ? leaderboard->playerEntry.rank : 0;
        };
}
