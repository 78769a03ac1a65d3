/*
 * Gathers the figures for the sale popup into one struct. Create settles first whether the camp
 * can be sold, because the points, the price and the scale depend on it. FillScale comes last, as
 * it reads that flag, the points and the total.
 */
#include "screens/progression/newCamp/PrestigeViewRenderData.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "economy/trade/OrderDomainController.h"

#include <algorithm>

PrestigeViewRenderData PrestigeViewRenderData::Factory::Create() const {
    PrestigeViewRenderData data;
    data.campValue = m_inventoryDC->GetCampValue();
    data.stockValue = m_inventoryDC->GetInventoryItemsValue();
    data.totalValue = m_inventoryDC->GetGalaxyValue();
    // Strictly above: a total equal to the threshold can't be sold yet.
    data.resetAvailable = data.totalValue > m_gameConstants->campResetUnlockThreshold;
    // Behind the last chapter there is no next hall that could come first.
    data.nextAreaAvailable = m_orderDC->AllOrdersCompleted(OrderType::Area) &&
                             !m_campaignDC->CurrentCampaign().IsLastAreaReached();
    // Otherwise the points and the price keep their defaults.
    if (data.resetAvailable) {
        data.prestigePoints = m_prestigeController->GetPrestigePoints();
        data.doublePoints = m_prestigeController->GetPremiumPrestigePoints();
        data.premiumResetCost = m_gameConstants->premiumResetCost;
    }
    FillScale(data);
    return data;
}

void PrestigeViewRenderData::Factory::FillScale(PrestigeViewRenderData& data) const {
    const BigAmount threshold = m_gameConstants->campResetUnlockThreshold;
    const int64_t first = m_prestigeController->GalaxyValueToPrestigePoints(threshold);
    const int64_t middle = data.resetAvailable ? data.prestigePoints : first;
    const auto valueOf = [this](int64_t points) {
        return m_prestigeController->PrestigePointsToGalaxyValue(points);
    };
    // If the threshold is worth 5 points, a camp with 5 or one that can't be sold yet gets the
    // marks 0, 5 and 6; one with 8 gets 7, 8 and 9.
    const bool startsAtNothing = middle == first;
    data.scaleRewardsValue = {startsAtNothing ? 0 : middle - 1, middle, middle + 1};
    data.scaleCoinsValue = {startsAtNothing ? BigAmount() : valueOf(middle - 1),
                            data.resetAvailable ? valueOf(middle) : threshold, valueOf(middle + 1)};
    const auto& marks = data.scaleCoinsValue;
    // A camp that can be sold is measured between the last two marks: 300 between 200 and 400
    // gives 0.5. Before that it is measured from nothing to the threshold: 50 of 200 gives 0.25.
    const BigAmount share = data.resetAvailable ? (data.totalValue - marks[1]) / (marks[2] - marks[1])
                                                : data.totalValue / threshold;
    // A finished chapter brings points of its own: the value then lies before the marks.
    data.scaleSliderValue = std::clamp(share.ToFloat(), 0.0f, 1.0f);
}
