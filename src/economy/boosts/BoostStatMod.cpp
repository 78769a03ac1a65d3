/*
 * Registers a boost's bonuses when it starts and takes them back when it stops; the stopped boost
 * then goes to the idle reward controller to be replayed up to its end. A filled m_statMod means
 * registered, so repeated calls change nothing. The bonuses are gone before the replay begins,
 * which lets ForceRegister put them in again.
 */
#include "economy/boosts/BoostStatMod.h"

#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"

#include <utility>

void BoostStatMod::ForceRegister() {
    if (!IsActive()) RegisterNew();
}

void BoostStatMod::ForceUnregister() {
    if (!IsActive()) TakeBack();
}

void BoostStatMod::Rest() {
    if (!IsActiveForever()) TakeBack();
}

void BoostStatMod::GoOn() {
    if (IsActive()) RegisterNew();
}

// While the player is away nothing is produced: that comes when they are back.
void BoostStatMod::OnStopped(DateTime end) {
    TakeBack();
    m_idleRewardDC->ReplayBoost(*this, m_idleRewardDC->OwedSince(), end);
}

void BoostStatMod::RegisterNew() {
    if (!m_statMod.empty()) return;
    m_statMod = CreateStatMod();
    m_statModifierDC->Register(m_statMod);
}

// Unregisters the stored modifiers, not newly made ones: CreateStatMod could give other values by
// now.
void BoostStatMod::TakeBack() {
    if (m_statMod.empty()) return;
    const StatModifiers old = std::exchange(m_statMod, {});
    m_statModifierDC->Unregister(old);
}
