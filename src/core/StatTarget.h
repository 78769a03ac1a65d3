#pragma once

#include "core/ModifiableStat.h"
#include "engine/base/TypeName.h"

#include <array>
#include <cstdint>

// Something that bonuses act on: a mine, an item's definition, a recipe, a boost. It keeps what all bonuses
// on it come to, so that asking again costs next to nothing. What a bonus chooses its targets by, such as an
// id or a tier, is set before the first question and stays as it is.
class StatTarget {
public:
    TypeKey Kind() const { return m_kind; }

protected:
    explicit StatTarget(TypeKey kind) : m_kind(kind) {}
    // A copy may still be changed before anybody asks: it begins with nothing kept.
    StatTarget(const StatTarget& other) : m_kind(other.m_kind) {}
    StatTarget& operator=(const StatTarget&) {
        m_kept.fill({});
        return *this;
    }
    ~StatTarget() = default;

private:
    friend class StatModifierDomainController;

    struct Kept {
        uint64_t version = 0;    // of the stat's bonuses; tells stats and registries apart as well
        float sum = 0, product = 1;
    };
    // Nothing is asked for more than four stats. Should two share a place, the later question takes it.
    Kept& KeptFor(ModifiableStat stat) const { return m_kept[static_cast<size_t>(stat) % m_kept.size()]; }

    TypeKey m_kind;
    mutable std::array<Kept, 4> m_kept;
};

// "class Mine : public StatTargetOf<Mine>"
template <class T>
class StatTargetOf : public StatTarget {
public:
    StatTargetOf() : StatTarget(KeyOf<T>()) {}
};
