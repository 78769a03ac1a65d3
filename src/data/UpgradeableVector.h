#pragma once

#include "data/UpgradeableDefinition.h"

#include <algorithm>
#include <span>
#include <vector>

// Where something stands on its table of levels. The owner takes the payment, then calls Upgrade.
template <class ObjectType, class PriceType>
class UpgradeableVector {
public:
    using Definition = UpgradeableDefinition<ObjectType, PriceType>;

    // The definition must outlive the vector.
    explicit UpgradeableVector(const Definition& definition, int level = 0)
        : m_definition(&definition), m_level(level), m_initialLevel(level) {}

    int Level() const { return m_level; }
    int MaxLevel() const { return m_definition->maxLevel; }
    bool IsMaxLevel() const { return m_level == MaxLevel(); }

    const ObjectType& Value() const { return m_definition->values[m_level]; }
    const ObjectType& NextLevelValue() const { return GetValue(m_level + 1); }    // the same at the top
    const ObjectType& MaxLevelValue() const { return m_definition->values.back(); }
    const ObjectType& GetValue(int level) const {
        return m_definition->values[std::clamp(level, 0, MaxLevel())];
    }
    PriceType UpgradePrice() const {    // nothing at the top
        const auto level = static_cast<size_t>(m_level);
        return level < m_definition->upgradePrices.size() ? m_definition->upgradePrices[level] : PriceType();
    }

    void Upgrade() {
        if (!IsMaxLevel()) ++m_level;
    }
    void SetLevel(int level) { m_level = std::clamp(level, 0, MaxLevel()); }
    void _reset() { m_level = m_initialLevel; }

    std::span<const PriceType> GetResourcesSpent() const {    // the price of every step so far
        return std::span(m_definition->upgradePrices).first(m_level);
    }
    const std::vector<PriceType>& GetPricesRawData() const { return m_definition->upgradePrices; }
    const std::vector<ObjectType>& GetVectorRawData() const { return m_definition->values; }

private:
    const Definition* m_definition;
    int m_level, m_initialLevel;
};

// Groups its levels into tiers for a progress bar: the first ends at level 9, each further one ten levels
// later, the last at the top.
template <class ObjectType, class PriceType>
class UpgradeableVectorTiered : public UpgradeableVector<ObjectType, PriceType> {
public:
    using Base = UpgradeableVector<ObjectType, PriceType>;

    explicit UpgradeableVectorTiered(const typename Base::Definition& definition, int initialLevel = 0)
        : Base(definition, initialLevel) {
        InitNoTiers();
    }
    UpgradeableVectorTiered(const typename Base::Definition& definition, int levelsPerTier, int initialLevel)
        : UpgradeableVectorTiered(definition, initialLevel) {
        if (this->MaxLevel() <= levelsPerTier || levelsPerTier < 1) return;
        m_tierIndices = {0};
        for (int boundary = 9; boundary < this->MaxLevel(); boundary += levelsPerTier)
            m_tierIndices.push_back(boundary);
        m_tierIndices.push_back(this->MaxLevel());
    }

    void InitNoTiers() { m_tierIndices = {0, this->MaxLevel()}; }

    int GetTotalTierCount() const { return static_cast<int>(m_tierIndices.size()) - 1; }

    int GetTierIndex() const {
        if (this->IsMaxLevel()) return GetTotalTierCount() - 1;
        const auto next = std::upper_bound(m_tierIndices.begin(), m_tierIndices.end(), this->Level());
        return next == m_tierIndices.end() ? -1 : static_cast<int>(next - m_tierIndices.begin()) - 1;
    }

    float GetTierPercentage() const {    // 0 to 1 within the tier
        const int tier = GetTierIndex();
        if (tier < 0) return 0;
        const int begin = m_tierIndices[tier], end = m_tierIndices[tier + 1];
        return begin == end ? 1 : static_cast<float>(this->Level() - begin) / static_cast<float>(end - begin);
    }

    int GetNextTierLevel() const {
        if (this->IsMaxLevel()) return this->Level();
        const auto next = std::upper_bound(m_tierIndices.begin(), m_tierIndices.end(), this->Level());
        return next == m_tierIndices.end() ? -1 : *next;
    }

private:
    std::vector<int> m_tierIndices;    // where tiers begin, and the top level
};
