#pragma once

#include "core/BigAmount.h"
#include "core/StatModifier.h"
#include "engine/base/Enum.h"
#include "engine/base/Event.h"

#include <array>
#include <span>

// Every bonus of the game. Whoever needs a rate, a price, a duration or a chance asks here for what a base
// value comes to: the sum of all offsets plus the base times the product of all factors. Sources take back
// their whole list when a bonus changes, and register a new one.
class StatModifierDomainController {
public:
    StatModifierDomainController();

    // Registering twice, or taking back what isn't registered: a line in the log, and nothing changes.
    void Register(const StatModifierPtr& modifier);
    void Register(std::span<const StatModifierPtr> modifiers);
    void Unregister(const StatModifierPtr& modifier);
    void Unregister(std::span<const StatModifierPtr> modifiers);
    bool Has(const StatModifierPtr& modifier) const;
    bool HasAny(std::span<const StatModifierPtr> modifiers) const;
    const StatModifiers& All() const { return m_statModifiers; }

    float GetModifiedValue(const StatTarget& target, ModifiableStat stat, float baseValue) const {
        StatTarget::Kept& kept = target.KeptFor(stat);
        if (kept.version != m_versions[static_cast<size_t>(stat)]) kept = Combine(target, stat);
        return kept.sum + kept.product * baseValue;
    }
    // Of what concerns no object, such as the rate of valor.
    float GetGlobalModifiedValue(ModifiableStat stat, float baseValue) const;
    // What is left to pay of the full price. Factors are floats, 0.80000001 for four fifths, so it is rounded
    // to six digits: what comes to 60 costs 60, and not a coin more. Without a bonus it stays as it is.
    BigAmount GetPrice(const StatTarget& target, ModifiableStat stat, const BigAmount& full) const;
    // The same in goods: whole ones, rounded up, and at least one.
    float GetMaterialPrice(const StatTarget& target, ModifiableStat stat, float full) const;

    Event<ModifiableStat> OnStatChanged;    // for each bonus that came or went
    Event<> OnStatModifiersUpdated;         // once a call, after all of them

private:
    bool Add(const StatModifierPtr& modifier);
    bool Remove(const StatModifierPtr& modifier);
    void Renew(const StatModifier& changed);
    StatTarget::Kept Combine(const StatTarget& target, ModifiableStat stat) const;

    StatModifiers m_statModifiers;    // in the order of registration
    // A new one whenever a stat's bonuses change.
    std::array<uint64_t, EnumCount<ModifiableStat>()> m_versions;
    mutable std::array<StatTarget::Kept, EnumCount<ModifiableStat>()> m_global;
};
