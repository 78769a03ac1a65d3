/*
 * Declares the popup of an event: its owner hands in render data and listens to two events for the
 * clicks. SetData has to come first, since it chooses the layout, and UpdateRewards only refreshes
 * the milestones within it. The widgets are all marked as required in the field list of the
 * source, and the methods use them without testing for null.
 */
#pragma once

#include "presentation/PopupView.h"
#include "presentation/widgets/BaseToggle.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/liveops/events/start/CampaignStartRenderData.h"

class CheckInternetConnectionService;
class LeaderboardEntryTileView;
class PassRewardTierComponent;
class Slider;
class ToastController;
class UILocalizedText;
class UITimer;

// An event: before it what it pays, while it lasts its milestones and its ranking, and always the way there
// or back.
class CampaignStartView : public PopupView {
public:
    void SetData(const CampaignStartRenderData& data);
    void UpdateRewards(const CampaignStartRenderData& data);    // the milestones alone

    // Start, quit and claim all arrive here; the view does not say which button it was.
    Event<> mainButtonClicked;
    Event<> purchaseClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void ShowOverview(const CampaignStartRenderData& data);
    void ShowEvent(const CampaignStartRenderData& data);
    void ScrollToTier(const CampaignStartRenderData& data);
    void ShowRank();
    // Empties the ranking at once, and leaves the filling to FillLeaderboard when the check
    // succeeds.
    void UpdateLeaderboard(const std::optional<LeaderboardRenderData>& leaderboard);
    void FillLeaderboard(const LeaderboardRenderData& leaderboard);
    void SelectMilestoneTab();
    // May refuse, and then puts the toggles back to the milestones.
    void SelectLeaderboardTab();
    void ScrollToPlayer();

    Object* m_rocksCover = nullptr;
    Object* m_cliffsCover = nullptr;
    Object* m_desertCover = nullptr;
    // Hidden during the tutorial lock in the overview, and once the event is over.
    Object* m_timerContainer = nullptr;
    UILocalizedText* m_timerLabel = nullptr;
    UITimer* m_timer = nullptr;
    Object* m_overLabel = nullptr;    // in place of the time
    UILocalizedText* m_overText = nullptr;

    // The overview; shown exactly when m_mainButtonContainer is not.
    Object* m_allRewardContainer = nullptr;
    UILocalizedText* m_descriptionLabel = nullptr;
    Object* m_allRewardLockedLabel = nullptr;
    Object* m_startGlow = nullptr;
    BaseButton* m_allRewardStartButton = nullptr;

    Object* m_mainButtonContainer = nullptr;
    BaseToggle* m_milestoneToggle = nullptr;
    UILocalizedText* m_milestoneToggleTierLabel = nullptr;
    BaseToggle* m_leaderboardToggle = nullptr;
    UILocalizedText* m_leaderboardToggleRankLabel = nullptr;
    Object* m_mainGlow = nullptr;
    Object* m_reenterLabel = nullptr;
    BaseButton* m_passStartButton = nullptr;
    BaseButton* m_passQuitButton = nullptr;
    BaseButton* m_claimAllButton = nullptr;

    Object* m_passContainer = nullptr;
    // Progress within the current tier, hidden at the last one; m_tiersSlider spans all tiers.
    Slider* currentTierProgress = nullptr;
    UILocalizedText* m_victoryPointsLabel = nullptr;
    UILocalizedText* m_nextTierLabel = nullptr;
    ScrollView* m_scrollRect = nullptr;
    Slider* m_tiersSlider = nullptr;
    std::vector<PassRewardTierComponent*> rewardTiers;
    UILocalizedText* m_premiumSubtitleLabel = nullptr;
    BaseButton* m_passPurchaseButton = nullptr;

    Object* m_leaderboardContainer = nullptr;
    ScrollView* m_leaderboardScrollRect = nullptr;
    // The pattern for the rows of the list, itself kept hidden.
    LeaderboardEntryTileView* m_listItemTemplate = nullptr;
    // The player's own row, apart from the list; a click scrolls the list to their rank.
    LeaderboardEntryTileView* m_playerInfo = nullptr;
    BaseButton* m_playerInfoButton = nullptr;
    Object* m_noInternetPanel = nullptr;

    Injected<CheckInternetConnectionService> m_internetConnection;
    Injected<ToastController> m_toastController;
    BaseToggleGroup m_toggleGroup;
    // Shut down before each new filling and on release.
    ScrollListProvider<LeaderboardEntryTileView> m_leaderboardScrollList;
    // Set by UpdateRewards, which must therefore run before the ranking tab is chosen.
    std::string m_rankingRefusal;    // empty: there is a rank
    int m_playerRank = 0;            // 0: not known yet

    HAS_FIELDS(CampaignStartView);
};
