#pragma once

#include "core/StatTarget.h"
#include "data/UpgradeableVector.h"
#include "data/definitions/MetaManagerDefinitions.h"

#include <cstdint>
#include <memory>
#include <string>

class Random;

// A manager of the old kind, made from a seed. He betters one stat of the mine he is assigned to and, from a
// certain level on, one of the whole camp.
class Manager : public StatTargetOf<Manager> {
public:
    struct ManagerStatModsMultipliers {
        float primaryMultiplier = 1, secondaryMultiplier = 1;
    };
    class Factory;

    const uint32_t seed;
    const bool male;
    const std::string nameKey, epithetsKey, iconKey;
    const MetaManagerDefinitions::ManagerStatModConfig &primaryStat, &secondaryStat;

    int Level() const { return m_levels.Level(); }
    bool IsMaxLevel() const { return m_levels.IsMaxLevel(); }
    const ManagerStatModsMultipliers& Multipliers() const { return m_levels.Value(); }
    bool HasSecondary() const { return Multipliers().secondaryMultiplier != 1; }
    int UpgradePrice() const { return m_levels.UpgradePrice(); }    // managers that a merge takes
    void Upgrade() { m_levels.Upgrade(); }

private:
    using Levels = UpgradeableDefinition<ManagerStatModsMultipliers, int>;
    Manager(const MetaManagerDefinitions& definitions, bool isMale, uint32_t seed, int level,
            std::string epithet);

    Levels m_definition;
    UpgradeableVector<ManagerStatModsMultipliers, int> m_levels;
};

class Manager::Factory {
public:
    // None if the seed points past the lists: nobody ever made such a manager.
    static std::unique_ptr<Manager> Create(const MetaManagerDefinitions& definitions, Random& random,
                                           bool male, uint32_t seed, int level);
    static std::unique_ptr<Manager> Create(const MetaManagerDefinitions& definitions, Random& random,
                                           int level);
};
