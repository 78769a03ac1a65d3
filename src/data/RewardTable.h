#pragma once

#include "data/TierCalculators.h"

#include <set>
#include <vector>

template <class T>
struct RewardTableEntry {
    BigAmount value;    // the worst rank that still earns it
    T reward;
};

// What each final rank earns, the best rank first.
template <class T>
class RewardTable {
public:
    explicit RewardTable(std::vector<RewardTableEntry<T>> table)    // at least one tier
        : m_table(std::move(table)), m_tierCalculator(Thresholds()) {}

    const T* GetReward(const BigAmount& rank) const {    // none beyond the last tier
        const int tier = GetCurrentTier(rank);
        return tier < 0 ? nullptr : &m_table[tier].reward;
    }
    int GetCurrentTier(const BigAmount& rank) const { return m_tierCalculator.GetRewardTier(rank); }
    bool IsRewardClaimed(int tier) const { return m_claimedTiers.contains(tier); }
    void SetRewardClaimed(int tier) { m_claimedTiers.insert(tier); }
    const std::vector<RewardTableEntry<T>>& Entries() const { return m_table; }

private:
    std::vector<BigAmount> Thresholds() const {
        std::vector<BigAmount> thresholds;
        for (const RewardTableEntry<T>& entry : m_table) thresholds.push_back(entry.value);
        return thresholds;
    }

    std::vector<RewardTableEntry<T>> m_table;
    TournamentTierCalculator m_tierCalculator;
    std::set<int> m_claimedTiers;
};
