/*
 * Keeps the registered modifiers and works out what they make of a base value, as late and as
 * rarely as possible. Adding or removing one gives its stat a new version. The next question sees
 * that the kept sum and product carry an older version and walks the list again; until then an
 * answer costs one multiplication and one addition. Results for a target are kept in the target,
 * those without one in m_global.
 */
#include "economy/bonuses/StatModifierDomainController.h"

#include "engine/base/Contains.h"
#include "engine/base/Log.h"

#include <algorithm>
#include <atomic>
#include <cmath>

namespace {
// Unique in the whole program: tables may be shared by several games, and what a definition has kept for one
// must mean nothing to the others.
uint64_t NextVersion() {
    // The first number given is 1, so 0 never stands for a real state.
    static std::atomic<uint64_t> last = 0;
    return ++last;
}
}    // namespace

StatModifierDomainController::StatModifierDomainController() {
    for (uint64_t& version : m_versions) version = NextVersion();
}

void StatModifierDomainController::Register(const StatModifierPtr& modifier) {
    if (modifier && Add(modifier)) OnStatModifiersUpdated.Raise();
}

void StatModifierDomainController::Register(std::span<const StatModifierPtr> modifiers) {
    for (const StatModifierPtr& modifier : modifiers)
        if (modifier) Add(modifier);
    // Raised even if the list was empty or each entry was refused, unlike in the overload for a
    // single modifier.
    OnStatModifiersUpdated.Raise();
}

void StatModifierDomainController::Unregister(const StatModifierPtr& modifier) {
    if (modifier && Remove(modifier)) OnStatModifiersUpdated.Raise();
}

void StatModifierDomainController::Unregister(std::span<const StatModifierPtr> modifiers) {
    // The span must not be a view of All(), as Remove erases from that list while this loop walks
    // it.
    for (const StatModifierPtr& modifier : modifiers)
        if (modifier) Remove(modifier);
    OnStatModifiersUpdated.Raise();
}

bool StatModifierDomainController::Has(const StatModifierPtr& modifier) const {
    return Contains(m_statModifiers, modifier);
}

bool StatModifierDomainController::HasAny(std::span<const StatModifierPtr> modifiers) const {
    return std::any_of(modifiers.begin(), modifiers.end(),
                       [this](const StatModifierPtr& modifier) { return Has(modifier); });
}

float StatModifierDomainController::GetGlobalModifiedValue(ModifiableStat stat, float baseValue) const {
    StatTarget::Kept& kept = m_global[static_cast<size_t>(stat)];
    if (const uint64_t version = m_versions[static_cast<size_t>(stat)]; kept.version != version) {
        kept = {.version = version};
        for (const StatModifierPtr& modifier : m_statModifiers) {
            // No object is given, so the condition has to match on the stat alone.
            if (!modifier->condition.IsMatch(nullptr, stat)) continue;
            kept.sum += modifier->statModData.offset;
            kept.product *= modifier->statModData.multiplier;
        }
    }
    // Offsets aren't multiplied: with an offset of 2, factors of 1.5 and 1.2 and a base of 10 this
    // is 2 + 1.8 * 10 = 20.
    return kept.sum + kept.product * baseValue;
}

BigAmount StatModifierDomainController::GetPrice(const StatTarget& target, ModifiableStat stat,
                                                 const BigAmount& full) const {
    // With a base of 1 the answer is itself a factor, offsets included: an offset of -0.1 and a
    // product of 0.8 leave 0.7 of the price.
    const float factor = GetModifiedValue(target, stat, 1);
    if (factor == 1) return full;
    constexpr double kSixDigits = 1e5;    // one of them stands before the point
    const BigAmount price = full * factor;
    // A mantissa of 6.00000009 becomes 600000.009, is rounded to 600000 and ends as 6.
    return BigAmount::FromParts(std::round(price.Mantissa() * kSixDigits) / kSixDigits, price.Exponent());
}

float StatModifierDomainController::GetMaterialPrice(const StatTarget& target, ModifiableStat stat,
                                                     float full) const {
    const double price = GetModifiedValue(target, stat, full);
    const double lastDigit = std::min(full * 1.2e-7, 0.5);    // what a factor that is a float may add
    // A full price of 75 allows 0.000009 for the float, so 60.000004 still costs 60, while 60.3
    // costs 61. A price of 0 or below comes to 1.
    return static_cast<float>(std::ceil(std::max(price - lastDigit, 1.0)));
}

StatTarget::Kept StatModifierDomainController::Combine(const StatTarget& target, ModifiableStat stat) const {
    StatTarget::Kept kept{.version = m_versions[static_cast<size_t>(stat)]};
    for (const StatModifierPtr& modifier : m_statModifiers) {
        if (!modifier->condition.IsMatch(&target, stat)) continue;
        kept.sum += modifier->statModData.offset;
        // The way over the difference decides the last digit of every rate.
        kept.product *= (modifier->statModData.multiplier - 1) + 1;
    }
    return kept;
}

bool StatModifierDomainController::Add(const StatModifierPtr& modifier) {
    if (Has(modifier)) {
        LogError(this, "Statmod already registred");
        return false;
    }
    m_statModifiers.push_back(modifier);
    Renew(*modifier);
    return true;
}

bool StatModifierDomainController::Remove(const StatModifierPtr& modifier) {
    // Compares pointers: an equal modifier made anew isn't found, so sources must hand back the
    // ones they registered.
    const auto found = std::find(m_statModifiers.begin(), m_statModifiers.end(), modifier);
    if (found == m_statModifiers.end()) {
        LogError(this, "Statmod is not registred");
        return false;
    }
    const StatModifierPtr removed = *found;    // the caller's may be the list that holds it last
    m_statModifiers.erase(found);
    Renew(*removed);
    return true;
}

void StatModifierDomainController::Renew(const StatModifier& changed) {
    const std::optional<ModifiableStat> stat = changed.condition.modifiedStat;
    if (!stat) {
        // Without a stat of its own the modifier may touch any of them, so all kept results become
        // stale. OnStatChanged isn't raised in this case.
        for (uint64_t& version : m_versions) version = NextVersion();
        return;
    }
    // The list has changed already and the version changes before the event, because a listener
    // may ask for the value at once and would otherwise get the kept one.
    m_versions[static_cast<size_t>(*stat)] = NextVersion();
    OnStatChanged.Raise(*stat);
}
