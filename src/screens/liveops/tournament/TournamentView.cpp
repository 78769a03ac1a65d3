/*
 * Draws the tournament as one of four faces, of which ShowOnly leaves a single one on. WireWidgets
 * starts with all of them off; then Initialize picks a face by the player's state, or
 * ShowNoInternet puts up its own. The faces are filled from the render data, and clicks go out as
 * events, so the view decides nothing about the tournament itself.
 */
#include "screens/liveops/tournament/TournamentView.h"

#include "core/IdleNotation.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/tournament/TournamentViewRenderData.h"

#include <algorithm>

FIELDS(TournamentView, HudView, required(m_upcomingPanel), required(m_lockedLabel), required(m_joinButton),
       required(m_joinGlow), required(m_notAnnouncedPanel), required(m_soonPanel), required(m_bigStartTimer),
       required(m_joinPanel), required(m_joinTimer), required(m_ongoingPanel), required(m_endTimer),
       required(m_entryTemplate), required(m_playerEntry), required(m_finishedPanel), required(m_winnerNames),
       required(m_winnerCampValues), required(m_resultContainer), required(m_resultRankLabel),
       required(m_resultNameLabel), required(m_resultCampValueLabel), required(m_rewardContainer),
       required(m_currencyContainer), required(m_currencyLabel), required(m_commonChestContainer),
       required(m_commonChestLabel), required(m_rareChestContainer), required(m_rareChestLabel),
       required(m_claimRewardButton), required(m_noInternetPanel), required(m_debugButton))

void TournamentView::LoadRequiredAssets(Done onLoaded) {
    // Without its scene the screen comes all the same.
    m_resourceLoader.GetResources(
        {"env.tournamentScene"}, [onLoaded = std::move(onLoaded)](ResourceCollection&) { onLoaded(); }, true,
        false);
}

// The debug button stays hidden until render data allows it. nullptr matches none of the panels,
// so no face shows before there is something to tell.
void TournamentView::WireWidgets() {
    HudView::WireWidgets();
    ReSetButtonCallback(m_joinButton, Tell(onJoinButtonClicked));
    ReSetButtonCallback(m_claimRewardButton, Tell(onClaimRewardButtonClicked));
    ReSetButtonCallback(m_debugButton, Tell(onDebugButtonClicked));
    m_debugButton->GetObject().SetActive(false);
    ShowOnly(nullptr);
}

// Switches by comparing pointers: a new face has to join this list, or it would stay on beside the
// others.
void TournamentView::ShowOnly(const Object* panel) {
    for (Object* face : {m_upcomingPanel, m_ongoingPanel, m_finishedPanel, m_noInternetPanel})
        face->SetActive(face == panel);
}

void TournamentView::ShowNoInternet() { ShowOnly(m_noInternetPanel); }

// The player's state decides, not the tournament's: somebody who takes part sees the ranking even
// if data.state is NONE or UPCOMING.
void TournamentView::Initialize(const TournamentViewRenderData& data) {
    m_debugButton->GetObject().SetActive(data.debugEnabled);
    switch (data.playerState) {
        case TournamentPlayerState::PARTICIPATING:
            return ShowOngoing(data);
        case TournamentPlayerState::AWAITINGREWARD:
            return ShowFinished(data);
        default:
            return ShowDefault(data);
    }
}

void TournamentView::ShowDefault(const TournamentViewRenderData& data) {
    ShowOnly(m_upcomingPanel);
    m_lockedLabel->SetActive(!data.joinUnlocked);
    m_joinButton->SetInteractable(data.joinAvailable);
    m_joinGlow->SetActive(data.joinAvailable);
    m_notAnnouncedPanel->SetActive(data.state == TournamentState::NONE);
    m_soonPanel->SetActive(data.state == TournamentState::UPCOMING);
    m_joinPanel->SetActive(data.state == TournamentState::ONGOING);
    // Both can share one function, since it already fits the state: to the start while UPCOMING,
    // to the end while ONGOING. With NONE it is empty.
    for (UITimer* timer : {m_bigStartTimer, m_joinTimer}) timer->Initialize(data.timerFunc);
}

void TournamentView::ShowOngoing(const TournamentViewRenderData& data) {
    ShowOnly(m_ongoingPanel);
    m_endTimer->Initialize(data.timerFunc);
    if (data.leaderboard) ShowLeaderboard(*data.leaderboard);
}

void TournamentView::ShowLeaderboard(const LeaderboardRenderData& data) {
    constexpr int kLeastWorth = 804;    // an empty camp; rivals who haven't begun yet
    // Initialize can come again with new data, so the tiles of the last ranking go first.
    m_leaderboard.Shutdown();
    m_leaderboard.Initialize(m_entryTemplate, static_cast<int>(data.leaderboard.size()),
                             [&](LeaderboardEntryTileView& tile, int index) {
                                 tile.InitWidgets(data.leaderboard[index], m_resourceLoader);
                             });
    // The bound itself is left out: a rival at 804 is hidden, one at 805 stays. The player's own
    // entry below is set apart from the list and isn't filtered.
    m_leaderboard.Filter([&](int index) { return data.leaderboard[index]->campValue > kLeastWorth; });
    m_playerEntry->InitWidgets(data.playerEntry, m_resourceLoader);

    // Whom the player can catch up with next, and who is close behind.
    auto& list = *m_entryTemplate->GetObject().GetAbove<ScrollView>();
    // Matches by rank among tiles that are switched on. If there is none, the list goes to a fixed
    // position instead.
    const LeaderboardEntryTileView* player = m_leaderboard.First([&](const LeaderboardEntryTileView& tile) {
        return tile.Data()->rank == data.playerEntry->rank && tile.GetObject().IsSwitchedOn();
    });
    if (player)
        list.GlideTo(*player->GetObject().Get<Rectangle>(), 0);
    else
        list.SetScrolledShare({0, 1});
}

void TournamentView::ShowFinished(const TournamentViewRenderData& data) {
    ShowOnly(m_finishedPanel);
    if (!data.leaderboard) return;
    const auto& leaderboard = data.leaderboard->leaderboard;
    // Takes the first entries as the winners, so the ranking must come in order. The smaller size
    // bounds the loop: with two entries only indexes 0 and 1 are written.
    for (size_t i = 0; i < std::min(m_winnerNames.size(), leaderboard.size()); ++i) {
        m_winnerNames[i]->SetText(leaderboard[i]->name);
        m_winnerCampValues[i]->SetText(idleNotation::Held(leaderboard[i]->campValue));
    }
    const LeaderboardEntryRenderData& player = *data.leaderboard->playerEntry;
    // Only for a player whom the winners' labels don't show: with three labels, rank 3 hides it
    // and rank 4 brings it up.
    m_resultContainer->SetActive(player.rank > static_cast<int>(m_winnerNames.size()));
    m_resultRankLabel->SetText(std::to_string(player.rank));
    m_resultNameLabel->SetText(player.name);
    m_resultCampValueLabel->SetText(idleNotation::Held(player.campValue));

    const auto show = [](Object& container, UILocalizedText& label, int count) {
        container.SetActive(count > 0);
        label.SetText(std::to_string(count));
        return count > 0;
    };
    // Each call also switches its container, so the results are stored first. Put straight into
    // the || below, a paid currency would end the evaluation and leave both chest containers as
    // they were.
    const bool paysGems = show(*m_currencyContainer, *m_currencyLabel, player.currencyAmount);
    const bool paysCommon = show(*m_commonChestContainer, *m_commonChestLabel, player.commonChestCount);
    const bool paysRare = show(*m_rareChestContainer, *m_rareChestLabel, player.rareChestCount);
    m_rewardContainer->SetActive(paysGems || paysCommon || paysRare);
}

const Object& TournamentView::ClaimButton() const { return m_claimRewardButton->GetObject(); }

// The tiles and the player's entry were given m_resourceLoader in InitWidgets, so they shut down
// before it is reset.
void TournamentView::OnRelease() {
    m_leaderboard.Shutdown();
    m_playerEntry->Shutdown();
    HudView::OnRelease();
    m_resourceLoader.Reset(true);    // the scene is large and rarely seen
}
