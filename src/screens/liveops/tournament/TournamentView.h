/*
 * Declares the view that shows the tournament as one of four exclusive panels and reports clicks
 * as events. Initialize or ShowNoInternet chooses the panel, and either can be called again when
 * things change. The widget pointers start out null and are marked as required in the FIELDS list
 * of the source, whose methods use them without a null check.
 */
#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/liveops/leaderboard/LeaderboardEntryTileView.h"

#include <array>

class UITimer;
struct LeaderboardRenderData;
struct TournamentViewRenderData;

// The tournament before the throne: when it comes, the ranking while it runs, the winners in the end.
class TournamentView : public HudView {
public:
    void LoadRequiredAssets(Done onLoaded) override;
    void Initialize(const TournamentViewRenderData& data);
    void ShowNoInternet();

    const Object& ClaimButton() const;

    Event<> onJoinButtonClicked;
    Event<> onClaimRewardButtonClicked;
    Event<> onDebugButtonClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void ShowOnly(const Object* panel);
    void ShowDefault(const TournamentViewRenderData& data);
    void ShowOngoing(const TournamentViewRenderData& data);
    void ShowFinished(const TournamentViewRenderData& data);
    void ShowLeaderboard(const LeaderboardRenderData& data);

    // Face of a player who is neither taking part nor waiting for a reward. Its notAnnounced, soon
    // and join panels exclude each other by tournament state.
    Object* m_upcomingPanel = nullptr;
    Object* m_lockedLabel = nullptr;
    BaseButton* m_joinButton = nullptr;
    Object* m_joinGlow = nullptr;
    Object* m_notAnnouncedPanel = nullptr;
    Object* m_soonPanel = nullptr;
    UITimer* m_bigStartTimer = nullptr;
    Object* m_joinPanel = nullptr;
    UITimer* m_joinTimer = nullptr;

    Object* m_ongoingPanel = nullptr;
    UITimer* m_endTimer = nullptr;
    // Pattern for the tiles of m_leaderboard; the list to scroll is found from it too, as the
    // ScrollView above it.
    LeaderboardEntryTileView* m_entryTemplate = nullptr;
    LeaderboardEntryTileView* m_playerEntry = nullptr;
    ScrollListProvider<LeaderboardEntryTileView> m_leaderboard;

    Object* m_finishedPanel = nullptr;
    // Run in parallel: index i of both belongs to one winner. Their size also sets the rank beyond
    // which the player's own result is shown.
    std::array<UILocalizedText*, 3> m_winnerNames{}, m_winnerCampValues{};
    Object* m_resultContainer = nullptr;
    UILocalizedText* m_resultRankLabel = nullptr;
    UILocalizedText* m_resultNameLabel = nullptr;
    UILocalizedText* m_resultCampValueLabel = nullptr;
    Object* m_rewardContainer = nullptr;
    Object* m_currencyContainer = nullptr;
    UILocalizedText* m_currencyLabel = nullptr;
    Object* m_commonChestContainer = nullptr;
    UILocalizedText* m_commonChestLabel = nullptr;
    Object* m_rareChestContainer = nullptr;
    UILocalizedText* m_rareChestLabel = nullptr;
    BaseButton* m_claimRewardButton = nullptr;

    Object* m_noInternetPanel = nullptr;
    BaseButton* m_debugButton = nullptr;

    HAS_FIELDS(TournamentView);
};
