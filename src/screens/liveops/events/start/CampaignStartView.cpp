/*
 * Shows one event in either of two layouts: an overview before the player has entered it, or tabs
 * of milestones and ranking afterwards. SetData picks the layout from the state and fills it, and
 * UpdateRewards can later refresh the milestones by itself. The ranking is filled in from a
 * callback of the internet check, so the rank and the reason to refuse it are kept in the view,
 * and ShowRank combines the two. The main and purchase buttons only raise events for the owner,
 * while the tabs and the player's own row are handled here.
 */
#include "screens/liveops/events/start/CampaignStartView.h"

#include "core/IdleNotation.h"
#include "engine/ui/Slider.h"
#include "presentation/ToastController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/liveops/leaderboard/LeaderboardEntryTileView.h"
#include "screens/liveops/pass/PassRewardTierComponent.h"
#include "services/online/CheckInternetConnectionService.h"

#include <algorithm>

FIELDS(CampaignStartView, PopupView, required(m_rocksCover), required(m_cliffsCover), required(m_desertCover),
       required(m_timerContainer), required(m_timerLabel), required(m_timer), required(m_overLabel),
       required(m_overText), required(m_allRewardContainer), required(m_descriptionLabel),
       required(m_allRewardLockedLabel), required(m_startGlow), required(m_allRewardStartButton),
       required(m_mainButtonContainer), required(m_milestoneToggle), required(m_milestoneToggleTierLabel),
       required(m_leaderboardToggle), required(m_leaderboardToggleRankLabel), required(m_mainGlow),
       required(m_reenterLabel), required(m_passStartButton), required(m_passQuitButton),
       required(m_claimAllButton), required(m_passContainer), required(currentTierProgress),
       required(m_victoryPointsLabel), required(m_nextTierLabel), required(m_scrollRect),
       required(m_tiersSlider), required(rewardTiers), required(m_premiumSubtitleLabel),
       required(m_passPurchaseButton), required(m_leaderboardContainer), required(m_leaderboardScrollRect),
       required(m_listItemTemplate), required(m_playerInfo), required(m_playerInfoButton),
       required(m_noInternetPanel))

using State = CampaignStartRenderData::CampaignStartViewState;

void CampaignStartView::WireWidgets() {
    PopupView::WireWidgets();
    m_toggleGroup.Assign(false, {m_milestoneToggle, m_leaderboardToggle});
    m_toggleGroup.SetAllTogglesOff();
    const auto select = [this](void (CampaignStartView::*tab)()) {
        return [this, tab](bool isOn) {
            // The toggle that goes off reports as well; only the one that goes on may click and
            // open its tab.
            if (!isOn) return;
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            (this->*tab)();
        };
    };
    m_milestoneToggle->ResetToggleListener(select(&CampaignStartView::SelectMilestoneTab));
    m_leaderboardToggle->ResetToggleListener(select(&CampaignStartView::SelectLeaderboardTab));
    // All four raise the same event, so the listener has to tell from the state of the campaign
    // what the click means.
    for (BaseButton* button : {m_allRewardStartButton, m_passStartButton, m_passQuitButton, m_claimAllButton})
        ReSetButtonCallback(button, Tell(mainButtonClicked));
    ReSetButtonCallback(m_passPurchaseButton, Tell(purchaseClicked));
    ReSetButtonCallback(m_playerInfoButton, [this] { ScrollToPlayer(); });
}

void CampaignStartView::OnRelease() {
    m_leaderboardScrollList.Shutdown();
    m_playerInfo->Shutdown();
    PopupView::OnRelease();
}

void CampaignStartView::SetData(const CampaignStartRenderData& data) {
    // A campaign that is none of these three leaves every cover hidden.
    for (const auto& [event, cover] :
         {std::pair(CampaignType::Rocks, m_rocksCover), std::pair(CampaignType::Cliffs, m_cliffsCover),
          std::pair(CampaignType::Desert, m_desertCover)})
        cover->SetActive(data.campaignType == event);
    m_timer->Initialize(data.timeLeftFunc);
    m_overLabel->SetActive(data.state == State::ClaimReward);

    const bool isOverview =
        data.state == State::Undefined || data.state == State::Upcoming || data.state == State::FirstTimeOpen;
    m_allRewardContainer->SetActive(isOverview);
    m_mainButtonContainer->SetActive(!isOverview);
    // Both tabs start hidden: the overview needs neither, and ShowEvent opens one of them through
    // the Select methods.
    m_passContainer->SetActive(false);
    m_leaderboardContainer->SetActive(false);
    if (isOverview)
        ShowOverview(data);
    else
        ShowEvent(data);
}

// Whoever may not take part yet is told so, and can go and look nevertheless.
void CampaignStartView::ShowOverview(const CampaignStartRenderData& data) {
    // An unknown or upcoming event disables the button and counts down to the start. The tutorial
    // lock hides the timer and shows its label, but has no say over the button.
    const bool isOpen = data.state == State::FirstTimeOpen;
    m_timerContainer->SetActive(!data.tutorialLocked);
    m_timerLabel->SetText(isOpen ? "#EVENT_TIMER_ENDSIN" : "#EVENT_TIMER_STARTSIN");
    m_descriptionLabel->SetText(data.descriptionKey);
    m_allRewardLockedLabel->SetActive(data.tutorialLocked);
    m_allRewardStartButton->SetInteractable(isOpen);
    m_startGlow->SetActive(isOpen);
}

// The order matters: UpdateLeaderboard resets the rank, UpdateRewards then sets the refusal and
// writes the rank label, and SelectLeaderboardTab reads that refusal.
void CampaignStartView::ShowEvent(const CampaignStartRenderData& data) {
    const bool isOver = data.state == State::ClaimReward, isOwed = data.isOwed;
    m_timerContainer->SetActive(!isOver);
    m_timerLabel->SetText("#EVENT_TIMER_ENDSIN");
    m_overText->SetText(isOwed ? "#UI_EVENT_OVER" : "#UI_EVENT_OVER_UNPAID");
    m_passStartButton->GetObject().SetActive(data.state == State::Open);
    // With the button before it and the one for claiming, exactly one shows in each state: start
    // for Open, quit for Close or when nothing is owed at the end, claim when something is.
    m_passQuitButton->GetObject().SetActive(data.state == State::Close || (isOver && !isOwed));
    m_reenterLabel->SetActive(data.state == State::Close);
    m_claimAllButton->GetObject().SetActive(isOwed);
    m_mainGlow->SetActive(data.state == State::Open || isOwed);

    UpdateLeaderboard(data.leaderboard);
    UpdateRewards(data);
    // Once every milestone is claimed, or nothing but the rank pays any more.
    const bool isRankNext =
        data.track && !data.track->rewardAvailable && (data.track->maxTierReached || isOwed);
    if (isRankNext || data.forceOpenPvpLeaderboard)
        SelectLeaderboardTab();
    else
        SelectMilestoneTab();
    ScrollToTier(data);
}

// The first one that can be claimed, or else the last that is reached.
void CampaignStartView::ScrollToTier(const CampaignStartRenderData& data) {
    if (!data.track) return;
    const auto& tiers = data.track->tiers;
    const auto claimable = std::ranges::find_if(tiers, &PassRewardTierRenderData::AnyRewardAvailable);
    // Both are indices from 0; before the first milestone CurrentTier gives -1, which the clamp
    // below turns into the start of the list.
    const auto tier = claimable == tiers.end() ? data.CurrentTier() : claimable - tiers.begin();
    constexpr int kTiers = 12;
    // The factor and the offset keep the tier away from the edges: tiers up to 2 give 0, tier 6
    // gives 6 / 12 * 1.5 - 0.25 = 0.5, and tiers from 10 on give 1.
    const float position = static_cast<float>(tier) / kTiers * 1.5f - 0.25f;
    m_scrollRect->SetScrolledShare({std::clamp(position, 0.0f, 1.0f), 1});
}

// Called on its own too, so it must neither switch tabs nor ask for the ranking again.
void CampaignStartView::UpdateRewards(const CampaignStartRenderData& data) {
    m_milestoneToggleTierLabel->SetText(std::to_string(data.CurrentTier() + 1));
    // A newly reached tier can lift the refusal, so the rank label is written again, with the rank
    // already known.
    m_rankingRefusal = data.RankingRefusal();
    ShowRank();
    if (!data.track) return;
    const BattlePassRenderData& track = *data.track;
    currentTierProgress->SetValue(track.tierProgress);
    currentTierProgress->GetObject().SetActive(!track.maxTierReached);
    m_victoryPointsLabel->SetText(track.maxTierReached
                                      ? idleNotation::Held(track.victoryPoints)
                                      : idleNotation::OutOf(track.victoryPoints, track.victoryPointsTarget));
    // The number shown is one more than the index, and the next tier one more again: index 3 is
    // shown as 4, so the next is 5. At the end there is no next, and the last tier keeps its own
    // number.
    m_nextTierLabel->SetText(std::to_string(track.currentTier + (track.maxTierReached ? 1 : 2)));
    const auto tiers = static_cast<float>(track.tiers.size());
    // The bar ends half a step beyond the tier reached, between it and the next: with 12 tiers,
    // index 3 gives 3.5 / 11, about 0.32. Before the first tier it is empty.
    m_tiersSlider->SetValue(
        track.currentTier < 0 ? 0 : (static_cast<float>(track.currentTier) + 0.5f) / (tiers - 1));
    // The row of widgets is fixed, so those beyond the event's own tiers are hidden. Init gets the
    // number as players count it, from 1.
    for (size_t tier = 0; tier < rewardTiers.size(); ++tier) {
        rewardTiers[tier]->GetObject().SetActive(tier < track.tiers.size());
        if (tier < track.tiers.size()) rewardTiers[tier]->Init(track.tiers[tier], static_cast<int>(tier) + 1);
    }
    m_passPurchaseButton->GetObject().SetActive(data.isPassForSale);
    m_premiumSubtitleLabel->SetText(track.passUnlocked ? "#EVENT_RED_ROCK_PASS_REWARD_DESC2"
                                                       : "#EVENT_RED_ROCK_PASS_REWARD_DESC1");
}

void CampaignStartView::SelectMilestoneTab() {
    m_milestoneToggle->SetToggle(true);
    m_leaderboardToggle->SetToggle(false);
    m_passContainer->SetActive(true);
    m_leaderboardContainer->SetActive(false);
}

void CampaignStartView::SelectLeaderboardTab() {
    // The click has already switched the toggles, so they are set back by hand, and a message
    // gives the reason.
    if (!m_rankingRefusal.empty()) {
        m_toastController->ShowMessage(m_rankingRefusal);
        m_leaderboardToggle->SetToggle(false);
        m_milestoneToggle->SetToggle(true);
        return;
    }
    m_milestoneToggle->SetToggle(false);
    m_leaderboardToggle->SetToggle(true);
    m_passContainer->SetActive(false);
    m_leaderboardContainer->SetActive(true);
}

// Ranks are shown only while the game is online.
void CampaignStartView::UpdateLeaderboard(const std::optional<LeaderboardRenderData>& leaderboard) {
    // Until the new ranking is in, ShowRank must say N/A and no row of an earlier one may remain.
    m_playerRank = 0;
    m_leaderboardScrollList.Shutdown();
    // The player's row and the offline panel exclude each other; the answer to the check brings
    // back one of them.
    for (Object* part : {&m_listItemTemplate->GetObject(), &m_playerInfo->GetObject(), m_noInternetPanel})
        part->SetActive(false);
    if (!leaderboard) return;
    // The answer may come after the popup has gone, so the callbacks test this reference before
    // they touch the view.
    const ObjRef<CampaignStartView> self = this;
    m_internetConnection->CheckInternetConnection(
        [self, leaderboard] {
            if (self) self->FillLeaderboard(*leaderboard);
        },
        [self] {
            if (self) self->m_noInternetPanel->SetActive(true);
        });
}

// Needs a player entry, which is read at once. The rank and the list must both be set before
// ScrollToPlayer, which divides one by the size of the other.
void CampaignStartView::FillLeaderboard(const LeaderboardRenderData& leaderboard) {
    m_playerRank = leaderboard.playerEntry->rank;
    ShowRank();
    m_leaderboardScrollList.Shutdown();    // somebody has asked twice
    m_leaderboardScrollList.Initialize(
        m_listItemTemplate, static_cast<int>(leaderboard.leaderboard.size()),
        [this, &leaderboard](LeaderboardEntryTileView& tile, int index) {
            tile.InitWidgets(leaderboard.leaderboard[index], m_resourceLoader);
        },
        m_leaderboardScrollRect);
    m_playerInfo->GetObject().SetActive(true);
    m_playerInfo->InitWidgets(leaderboard.playerEntry, m_resourceLoader);
    ScrollToPlayer();
}

void CampaignStartView::ShowRank() {
    // A rank that has arrived stays hidden as long as the player's tier gives no right to it.
    const bool isKnown = m_playerRank > 0 && m_rankingRefusal.empty();
    m_leaderboardToggleRankLabel->SetText(isKnown ? std::to_string(m_playerRank) : "N/A");
}

void CampaignStartView::ScrollToPlayer() {
    const int count = m_leaderboardScrollList.Count();
    // Before the ranking is filled in, a click on the player's row does nothing, and there is no
    // division by zero.
    if (!count) return;
    const float share = static_cast<float>(m_playerRank) / static_cast<float>(count);
    // The position runs against the rank: of 100 entries, rank 20 gives 0.8 * 1.01 = 0.808 and
    // rank 100 gives 0. The extra hundredth lifts the top ranks to about 1, and the clamp cuts off
    // what goes beyond.
    m_leaderboardScrollList.SetScrollPosition(std::clamp((1 - share) * 1.01f, 0.0f, 1.0f));
}
