#pragma once

#include "core/StatTarget.h"
#include "data/UpgradeableVector.h"
#include "data/definitions/ManagerDefinition.h"

#include <vector>

// An owned chief. The first card of a kind hires him; he is promoted level by level. At a star level that
// takes further cards of his as well.
class Manager20 : public StatTargetOf<Manager20> {
public:
    explicit Manager20(const ManagerDefinition& definition);    // which must outlive him

    const ManagerDefinition& Definition() const { return *m_definition; }
    int Id() const { return m_definition->id; }

    int Level() const { return m_multiplierValue.Level(); }    // 0 when new
    int MaxLevel() const { return m_multiplierValue.MaxLevel(); }
    bool IsMaxLevel() const { return m_multiplierValue.IsMaxLevel(); }
    float Multiplier() const { return m_multiplierValue.Value(); }    // without bonuses on chiefs
    float NextLevelMultiplier() const { return m_multiplierValue.NextLevelValue(); }
    ManagerDefinition::ManagerPromotePrice PromotePrice() const { return m_multiplierValue.UpgradePrice(); }

    int Stars() const { return static_cast<int>(NextStar()); }
    int MaxStars() const { return static_cast<int>(m_starLevels.size()); }
    int LevelCap() const { return CapAt(NextStar()); }    // up to here no cards are needed
    int LevelCapNext() const { return CapAt(NextStar() + 1); }

    void SetLevel(int level) { m_multiplierValue.SetLevel(level); }
    void Upgrade() { m_multiplierValue.Upgrade(); }

private:
    size_t NextStar() const;    // its place among the star levels
    int CapAt(size_t star) const { return star < m_starLevels.size() ? m_starLevels[star] : MaxLevel(); }

    const ManagerDefinition* m_definition;
    UpgradeableVector<float, ManagerDefinition::ManagerPromotePrice> m_multiplierValue;
    std::vector<int> m_starLevels;    // ascending
};
