/*
 * Gathers what the event widget shows into one object, from the current campaign, its reward table
 * and the victory points. The figures are a snapshot, but the time text is a function that looks
 * at the campaign anew on each call, so it can change from a countdown to a closing text by
 * itself.
 */
#include "screens/liveops/events/home/HomeEventRenderData.h"

#include "core/NumberFormatUtil.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/CustomCampaignController.h"

#include <algorithm>

HomeEventRenderData HomeEventRenderData::Factory::Create() const {
    HomeEventRenderData data;
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    if (!event) return data;
    const BattlePassRewardTable& table = *event->GetRewardTable();
    const BigAmount points = m_inventoryDC->GetCurrencyQuantity(CurrencyType::VictoryPoint);
    const auto owesNothing = [this] {
        return m_campaignDC->OwesNothing(m_campaignDC->CurrentCampaignType());
    };
    data.timeLeftFunc = [this, owesNothing] {
        const CustomCampaignController* current = m_campaignDC->CurrentCampaign().CustomCampaign();
        if (current && current->IsOver())
            return std::string(owesNothing() ? "#UI_EVENT_OVER_UNPAID" : "#EVENT_CLAIM");
        return m_numberFormatUtil->Format(current ? current->TimeLeft() : TimeSpan());
    };
    data.maxTierReached = table.IsMaxTierReached(points);
    // The table counts from 0, so tier 2 means 3 milestones reached.
    data.currentTier = table.GetCurrentTier(points) + 1;
    data.totalTiers = table.GetTotalTierCount();
    data.victoryPoints = points;
    data.victoryPointsTarget = table.GetNextTierPoints(points);
    // With 30 points of 120 this is 0.25. After the last milestone nothing is divided.
    data.tierProgress =
        data.maxTierReached
            ? 1
            : std::clamp(static_cast<float>((points / data.victoryPointsTarget).ToDouble()), 0.0f, 1.0f);
    data.displayReward = table.GetBestReward(points);
    // After the end it counts whether anything is still owed.
    data.rewardClaimAvailable = event->IsOver() ? !owesNothing() : table.IsRewardAvailable(points);
    return data;
}
