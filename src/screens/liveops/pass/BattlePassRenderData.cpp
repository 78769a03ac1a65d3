/*
 * Works out a milestone track from its reward table and a number of points. Create finds the
 * player's place first, then gives each tier a state for its free and its pass reward, and last
 * sums up whether anything can be claimed.
 */
#include "screens/liveops/pass/BattlePassRenderData.h"

#include "data/BattlePassRewardTable.h"

#include <algorithm>

namespace {
using enum PassRewardState;

PassRewardState FreeState(const BattlePassRewardTable& table, int tier, bool isReached) {
    if (!table.FreeRewardExist(tier)) return UNDEFINED;
    if (table.IsFreeRewardClaimed(tier)) return CLAIMED;
    return isReached ? REACHED : REGULAR;
}

// Claimed is asked before the pass, so a claimed reward shows as such whatever PassUnlocked says.
PassRewardState PassState(const BattlePassRewardTable& table, int tier, bool isReached) {
    if (!table.PassRewardExist(tier)) return UNDEFINED;
    if (table.IsPassRewardClaimed(tier)) return CLAIMED;
    if (table.PassUnlocked()) return isReached ? REACHED : REGULAR;
    return isReached ? REACHED_UNAVAILABLE : REGULAR_UNAVAILABLE;
}
}    // namespace

BattlePassRenderData BattlePassRenderData::Factory::Create(const BattlePassRewardTable& table,
                                                           const BigAmount& victoryPoints) {
    BattlePassRenderData data;
    data.victoryPoints = victoryPoints;
    data.passUnlocked = table.PassUnlocked();
    data.currentTier = table.GetCurrentTier(victoryPoints);
    data.maxTierReached = table.IsMaxTierReached(victoryPoints);
    data.victoryPointsTarget = data.maxTierReached ? 0 : table.GetNextTierPoints(victoryPoints);
    // Measured from zero, not from the tier before: 150 points with the next tier at 200 give
    // 0.75. The last tier must be caught first, as its target is 0 and would be the divisor.
    data.tierProgress =
        data.maxTierReached ? 1 : static_cast<float>((victoryPoints / data.victoryPointsTarget).ToDouble());
    for (int tier = 0; tier < table.GetTotalTierCount(); ++tier) {
        // With currentTier 2, tiers 0 to 2 are reached; with -1, none.
        const bool isReached = tier <= data.currentTier;
        const BigAmount& points = table.GetPointsRequirements(tier);
        data.tiers.push_back(
            {points,
             isReached,
             {points, FreeState(table, tier, isReached), table.GetFreeReward(tier), nullptr},
             {points, PassState(table, tier, isReached), table.GetPassReward(tier), nullptr}});
    }
    // Only REACHED counts; a reward that still waits for the pass does not.
    data.rewardAvailable = std::ranges::any_of(data.tiers, &PassRewardTierRenderData::AnyRewardAvailable);
    return data;
}
