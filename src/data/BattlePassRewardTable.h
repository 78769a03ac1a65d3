#pragma once

#include "data/Reward.h"
#include "data/TierCalculators.h"
#include "engine/base/Json.h"

#include <vector>

// One tier of a milestone track. Either reward may be missing.
struct BattlePassRewardTableEntry {
    BigAmount value;    // points it takes
    RewardPtr freeReward, passReward;
    bool freeRewardClaimed = false, passRewardClaimed = false;
};

// A milestone track: every tier reached pays a free reward and, with the pass, a second one, once each. Keeps
// its own copy of the tiers and of what was claimed.
class BattlePassRewardTable {
public:
    explicit BattlePassRewardTable(std::vector<BattlePassRewardTableEntry> table);    // at least one tier

    int GetTotalTierCount() const { return m_tierCalculator.TotalTierCount(); }
    const BigAmount& GetPointsRequirements(int tier) const { return m_table.at(tier).value; }

    const RewardPtr& GetFreeReward(int tier) const { return m_table.at(tier).freeReward; }
    const RewardPtr& GetPassReward(int tier) const { return m_table.at(tier).passReward; }
    bool FreeRewardExist(int tier) const { return GetFreeReward(tier) != nullptr; }
    bool PassRewardExist(int tier) const { return GetPassReward(tier) != nullptr; }
    bool IsFreeRewardClaimed(int tier) const { return m_table.at(tier).freeRewardClaimed; }
    bool IsPassRewardClaimed(int tier) const { return m_table.at(tier).passRewardClaimed; }
    void SetFreeRewardClaimed(int tier) { m_table.at(tier).freeRewardClaimed = true; }
    void SetPassRewardClaimed(int tier) { m_table.at(tier).passRewardClaimed = true; }
    void SetPassPurchased() { m_passPurchased = true; }
    bool PassUnlocked() const { return m_passPurchased; }

    int GetCurrentTier(const BigAmount& points) const { return m_tierCalculator.GetRewardTier(points); }
    bool IsMaxTierReached(const BigAmount& points) const { return m_tierCalculator.IsMaxTierReached(points); }
    BigAmount GetCurrentTierPoints(const BigAmount& points) const {
        return m_tierCalculator.GetCurrentTierPoints(points);
    }
    BigAmount GetNextTierPoints(const BigAmount& points) const {
        return m_tierCalculator.GetNextTierPoints(points);
    }

    bool IsRewardAvailable(const BigAmount& points) const { return !GetUnclaimed(points).empty(); }
    std::vector<RewardPtr> GetUnclaimed(const BigAmount& points) const;
    // What a widget shows: the best reward to claim, else the best of the next tier. May be none.
    RewardPtr GetBestReward(const BigAmount& victoryPoints) const;

    Json GetJSON() const;    // the claims
    void PopulateJSON(const Json& json);

private:
    std::vector<BattlePassRewardTableEntry> m_table;
    MilestoneTierCalculator m_tierCalculator;
    bool m_passPurchased = false;
};
