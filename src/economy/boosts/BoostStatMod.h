#pragma once

#include "core/StatModifier.h"
#include "economy/boosts/TimedEffect.h"

class IdleRewardDomainController;
class StatModifierDomainController;

// A timed effect that gives bonuses. They are made when it starts and stay as they are until it ends.
class BoostStatMod : public TimedEffect {
public:
    // For a boost that ended while the player was away: the replay of that time gives its bonuses for as long
    // as it really ran. A boost that runs now is left alone.
    void ForceRegister();
    void ForceUnregister();
    // For a replay of time that it had no part in: one that runs has no effect meanwhile.
    void Rest();
    void GoOn();

protected:
    virtual StatModifiers CreateStatMod() const = 0;
    void OnStarted() override { RegisterNew(); }
    void OnStopped(DateTime end) override;
    void RegisterNew();
    void TakeBack();

    Injected<StatModifierDomainController> m_statModifierDC;

private:
    Injected<IdleRewardDomainController> m_idleRewardDC;
    StatModifiers m_statMod;    // while they are registered
};
