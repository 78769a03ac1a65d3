#pragma once

#include "core/StatTarget.h"
#include "economy/boosts/BoostStatMod.h"

// Boosts that are paid with boosters. Bonuses make them longer and stronger.
template <class T>
class Booster : public BoostStatMod, public StatTargetOf<T> {
public:
    static constexpr float baseDuration = 300;    // seconds
    static constexpr float baseStrength = 2;

    float Duration() const override { return Modified(ModifiableStat::BoosterDuration, baseDuration); }
    float Strength() const { return Modified(ModifiableStat::BoosterStrength, baseStrength); }

protected:
private:
    float Modified(ModifiableStat stat, float baseValue) const;
};

// Of one mine: more ore, more cargo, a faster porter.
class BoostOrc : public Booster<BoostOrc> {
public:
    explicit BoostOrc(int mineId);

    Event<bool, int> onBoostActiveStateChanged;    // active, mine id

protected:
    StatModifiers CreateStatMod() const override;

private:
    int m_activeMineId;
    Subscriptions m_subscriptions;
};

// Of the smelter.
class BoostRefinery : public Booster<BoostRefinery> {
public:
protected:
    StatModifiers CreateStatMod() const override;
};

// Of the crafter.
class BoostConstructor : public Booster<BoostConstructor> {
public:
protected:
    StatModifiers CreateStatMod() const override;
};
