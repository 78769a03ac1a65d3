/*
 * Works out a snapshot of one event for its popup from the campaign, shop, timer and reward
 * services. Create asks StateOf how the event stands and returns early for one that is unknown,
 * upcoming or never entered, so track and leaderboard stay empty there. The time left is a
 * function and is worked out anew at each call, while the rest is fixed at creation.
 */
#include "screens/liveops/events/start/CampaignStartRenderData.h"

#include "core/NumberFormatUtil.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/ShopDomainController.h"

// Tiers count from 0, with -1 before the first, so tier 0 is refused too and ranks begin with the
// tier that the toggle shows as 2.
std::string CampaignStartRenderData::RankingRefusal(int tier, bool isOver) {
    constexpr int kFirstRankedTier = 1;
    if (tier >= kFirstRankedTier) return "";
    return isOver ? "#UI_EVENT_OVER_UNPAID" : "#EVENT_REACH_MILESTONE_TO_UNLOCK";
}

CampaignStartRenderData::CampaignStartViewState CampaignStartRenderData::Factory::StateOf(
    CampaignType event) const {
    using enum CampaignStartViewState;
    // Inside the camp of an event that camp alone decides, and the argument is not looked at.
    if (const CustomCampaignController* here = m_campaignDC->CurrentCampaign().CustomCampaign())
        return here->IsOver() ? ClaimReward : Close;
    if (!m_campaignDC->IsCampaignActive(event))
        return m_campaignDC->IsCampaignUpcoming(event) ? Upcoming : Undefined;
    if (!m_campaignDC->HasCamp(event)) return FirstTimeOpen;
    const TimeSpan left = m_timeProvider->GetRemainingTime(m_campaignDC->GetCampaignEndTime(event));
    // Exactly zero counts as over and gives ClaimReward.
    return left > TimeSpan() ? Open : ClaimReward;
}

CampaignStartRenderData CampaignStartRenderData::Factory::Create(CampaignType event) const {
    using enum CampaignStartViewState;
    CampaignStartRenderData data;
    data.tutorialLocked = !m_featureLockController->IsFeatureUnlocked(LockableFeature::EventParticipation);
    data.campaignType = event;
    data.descriptionKey = m_gameDataDC->GetCampaign(event)->descriptionKey;
    data.state = StateOf(event);
    if (data.state == Undefined || data.state == Upcoming) {
        // The function keeps a pointer to this factory, which must therefore outlive the data.
        data.timeLeftFunc = [this, handle = CampaignDomainController::EventUpcomingHandle(event)] {
            return m_numberFormatUtil->Format(m_timedEventsController->GetTimeLeft(handle));
        };
        return data;
    }
    data.timeLeftFunc = [this, end = m_campaignDC->GetCampaignEndTime(event)] {
        return m_numberFormatUtil->Format(m_timeProvider->GetRemainingTime(end), "#EVENT_CLAIM");
    };
    if (data.state == FirstTimeOpen) return data;
    data.isOwed = data.state == ClaimReward && !m_campaignDC->OwesNothing(event);

    // Without a table track stays empty, which makes CurrentTier -1 and rules out the sale of the
    // pass.
    if (const std::shared_ptr<BattlePassRewardTable> table = m_campaignDC->GetRewardTable(event))
        data.track = BattlePassRenderData::Factory::Create(*table, m_campaignDC->GetVictoryPoints(event));
    data.isPassForSale = data.track && !data.track->passUnlocked && m_shopDC->IsForSale(InAppId::RedRockPass);
    if (const std::optional<Leaderboard> leaderboard = m_campaignDC->GetLeaderboard(event))
        data.leaderboard =
            LeaderboardRenderData::Factory::Create(*leaderboard, m_campaignDC->GetPVPRewardTable(event));
    return data;
}
