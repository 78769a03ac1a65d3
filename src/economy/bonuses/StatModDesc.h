#pragma once

#include "data/UpgradeableVector.h"
#include "data/definitions/StatModifierHelper.h"

#include <string>
#include <variant>
#include <vector>

// Names a bonus whose number is still open.
struct StatModDesc {
    ManagerStat stat = ManagerStat::Undefined;
    std::string objectId;
    StatModifierPtr CreateStatMod(float value) const {
        return StatModifierHelper::CreateStatMod(stat, objectId, value);
    }
};
struct StatMod2Desc {
    ConfigStatModType stat = ConfigStatModType::Undefined;
    StatModifierPtr CreateStatMod(float value) const {
        return StatModifierHelper::CreateStatMod(stat, value);
    }
};
using StatModProvider = std::variant<StatModDesc, StatMod2Desc>;

// A bonus with levels: one number a level, which may feed several bonuses at once.
template <class PriceType>
class StatModFactoryUpgradeable {
public:
    StatModFactoryUpgradeable(std::string name, UpgradeableVector<float, PriceType> levels,
                              std::vector<StatModProvider> providers)
        : nameKey(std::move(name)), upgradeable(levels), m_statModDesc(std::move(providers)) {}

    void SetLevel(int level) { upgradeable.SetLevel(level); }

    StatModifiers Create() const {    // of the current level: the user registers them anew
        StatModifiers modifiers;
        for (const StatModProvider& provider : m_statModDesc)
            modifiers.push_back(std::visit(
                [this](const auto& description) { return description.CreateStatMod(upgradeable.Value()); },
                provider));
        return modifiers;
    }

    std::string nameKey;
    UpgradeableVector<float, PriceType> upgradeable;

private:
    std::vector<StatModProvider> m_statModDesc;
};
