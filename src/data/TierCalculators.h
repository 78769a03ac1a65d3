#pragma once

#include "core/BigAmount.h"

#include <vector>

// Which tier of a milestone track a number of points has reached. The thresholds ascend.
class MilestoneTierCalculator {
public:
    explicit MilestoneTierCalculator(std::vector<BigAmount> thresholds);

    int TotalTierCount() const { return static_cast<int>(m_tiers.size()); }
    int GetRewardTier(const BigAmount& points) const;    // -1 below the first
    bool IsMaxTierReached(const BigAmount& points) const { return points >= m_tiers.back(); }
    BigAmount GetCurrentTierPoints(const BigAmount& points) const;    // 0 below the first and at the top
    BigAmount GetNextTierPoints(const BigAmount& points) const;       // 0 at the top

private:
    std::vector<BigAmount> m_tiers;    // never empty
};

// Which tier a final rank earns, 1 being the best. The thresholds are the worst rank of each tier.
class TournamentTierCalculator {
public:
    explicit TournamentTierCalculator(std::vector<BigAmount> thresholds);

    int TotalTierCount() const { return static_cast<int>(m_tiers.size()); }
    int GetRewardTier(const BigAmount& rank) const;    // -1 beyond the last

private:
    std::vector<BigAmount> m_tiers;    // never empty
};
