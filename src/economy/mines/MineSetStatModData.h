#pragma once

#include "core/BigAmount.h"
#include "core/MineStat.h"
#include "data/definitions/StatModDataDefinition.h"

#include <array>
#include <vector>

// What the beacon has done for one set of mines. All its upgrades share one ladder of prices.
class MineSetStatModData {
public:
    using Levels = std::array<int, 3>;    // of MiningRate, ShippingSpeed and LoadCapacity, as saves hold them
    static constexpr std::array<MineStat, 3> stats = {MineStat::MiningRate, MineStat::ShippingSpeed,
                                                      MineStat::LoadCapacity};

    // Both belong to the game's tables.
    MineSetStatModData(const StatModDataDefinition& definition, const std::vector<int>& prices)
        : m_definition(&definition), m_price(&prices) {}

    const Levels& StatLevels() const { return m_statLevels; }
    int Level() const { return m_statLevels[0] + m_statLevels[1] + m_statLevels[2]; }
    int MaxLevel() const { return static_cast<int>(m_price->size()); }
    bool MaxLevelReached() const { return Level() >= MaxLevel(); }
    int UpgradePrice() const { return MaxLevelReached() ? 0 : (*m_price)[Level()]; }    // AdToken
    BigAmount GetTokensSpent() const;

    float GetStatMultiplier(MineStat stat) const;
    float GetStatMultiplierDelta(MineStat stat) const {
        return m_definition->Step(stat);
    }    // of the next level

    void Upgrade(MineStat stat);
    // Of a saved game. No more than have a price; anything but three: a line in the log, and no change.
    void SetLevel(const std::vector<int>& levels);
    void ResetLevel() { m_statLevels = {}; }

private:
    const StatModDataDefinition* m_definition;
    const std::vector<int>* m_price;
    Levels m_statLevels{};
};
