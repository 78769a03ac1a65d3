/*
 * Notes the levels whose promotion takes cards, in ascending order as the binary search for stars
 * needs them.
 */
#include "progression/chiefs/Manager20.h"

#include <algorithm>

Manager20::Manager20(const ManagerDefinition& definition)
    : m_definition(&definition), m_multiplierValue(definition.managerMultiplierValue) {
    const auto& prices = definition.managerMultiplierValue.upgradePrices;
    for (size_t level = 0; level < prices.size(); ++level)
        if (prices[level].duplicatesCount != 0) m_starLevels.push_back(static_cast<int>(level));
}

// With star levels 5 and 10, level 5 gives 0 and level 6 gives 1: a star counts once its level is
// passed.
size_t Manager20::NextStar() const {
    return std::lower_bound(m_starLevels.begin(), m_starLevels.end(), Level()) - m_starLevels.begin();
}
