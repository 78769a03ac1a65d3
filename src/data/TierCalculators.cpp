/*
 * Finds the tier for a number of points or for a rank by searching the thresholds from the front.
 * Both searches stop at the first match, so they rely on ascending order.
 */
#include "data/TierCalculators.h"

#include <algorithm>
#include <cassert>

MilestoneTierCalculator::MilestoneTierCalculator(std::vector<BigAmount> thresholds)
    : m_tiers(std::move(thresholds)) {
    assert(!m_tiers.empty() && "Tier list couldn't be empty");
}

int MilestoneTierCalculator::GetRewardTier(const BigAmount& points) const {
    // Without points there is no tier, even if the first threshold is 0.
    if (points < 1) return -1;
    const auto open = std::find_if(m_tiers.begin(), m_tiers.end(),
                                   [&](const BigAmount& threshold) { return threshold > points; });
    // With thresholds 10, 20 and 30, 25 points stop at index 2 and give tier 1; 30 points find no
    // open threshold and give tier 2.
    return static_cast<int>(open - m_tiers.begin()) - 1;
}

BigAmount MilestoneTierCalculator::GetCurrentTierPoints(const BigAmount& points) const {
    const int tier = GetRewardTier(points);
    return tier < 0 || IsMaxTierReached(points) ? 0 : m_tiers[tier];
}

BigAmount MilestoneTierCalculator::GetNextTierPoints(const BigAmount& points) const {
    // The top is ruled out first, as tier + 1 would lie past the end. Below the first tier, -1 + 1
    // picks the first threshold.
    return IsMaxTierReached(points) ? 0 : m_tiers[GetRewardTier(points) + 1];
}

TournamentTierCalculator::TournamentTierCalculator(std::vector<BigAmount> thresholds)
    : m_tiers(std::move(thresholds)) {
    assert(!m_tiers.empty() && "Tier list couldn't be empty");
}

int TournamentTierCalculator::GetRewardTier(const BigAmount& rank) const {
    const auto earned = std::find_if(m_tiers.begin(), m_tiers.end(),
                                     [&](const BigAmount& threshold) { return threshold >= rank; });
    // With thresholds 1, 3 and 10, rank 2 earns tier 1 and rank 11 nothing.
    return earned == m_tiers.end() ? -1 : static_cast<int>(earned - m_tiers.begin());
}
