/*
 * Counts upgrades per stat for one mine set, while the sum of the three counts gives the place on
 * the shared price ladder.
 */
#include "economy/mines/MineSetStatModData.h"

#include "engine/base/Log.h"

#include <algorithm>
#include <numeric>

BigAmount MineSetStatModData::GetTokensSpent() const {
    // At levels 1, 0 and 2 the first three prices were paid, whichever stat each went to.
    return std::accumulate(m_price->begin(), m_price->begin() + std::min(Level(), MaxLevel()), 0);
}

float MineSetStatModData::GetStatMultiplier(MineStat stat) const {
    const auto place = std::find(stats.begin(), stats.end(), stat);
    if (place == stats.end()) return 1;
    return 1 + m_definition->Step(stat) * static_cast<float>(m_statLevels[place - stats.begin()]);
}

void MineSetStatModData::Upgrade(MineStat stat) {
    const auto place = std::find(stats.begin(), stats.end(), stat);
    if (place != stats.end()) ++m_statLevels[place - stats.begin()];
}

void MineSetStatModData::SetLevel(const std::vector<int>& levels) {
    if (levels.size() != m_statLevels.size()) {
        LogError(this, "Something went wrong, incorrect number of levels during StatModData levels override");
        return;
    }
    ResetLevel();
    // Level() grows as the loop fills in: with five prices, saved levels 3, 4, 1 become 3, 2, 0.
    for (size_t i = 0; i < levels.size(); ++i)
        m_statLevels[i] = std::clamp(levels[i], 0, MaxLevel() - Level());
}
