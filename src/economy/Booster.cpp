/*
 * Says which stat modifiers each kind of booster brings, and passes values through the
 * StatModifierDomainController with the booster itself as the target. BoostOrc is bound to one
 * mine, the other two to a type of producer.
 */
#include "economy/Booster.h"

#include "economy/StatModifierDomainController.h"
#include "economy/StatModifierHelper.h"

namespace {
constexpr float kPorterFactor = 1.5f;
}

template <class T>
float Booster<T>::Modified(ModifiableStat stat, float baseValue) const {
    return m_statModifierDC->GetModifiedValue(*this, stat, baseValue);
}
// The body of Modified is visible only here, so a kind of booster without its line in this list
// wouldn't link where others call it.
template class Booster<BoostOrc>;
template class Booster<BoostRefinery>;
template class Booster<BoostConstructor>;

BoostOrc::BoostOrc(Services& services, int mineId) : Booster(services), m_activeMineId(mineId) {}

StatModifiers BoostOrc::CreateStatMod() const {
    using Make = StatModifierHelper;
    // Mining and load follow Strength(), while shipping has its fixed factor.
    return {Make::ConcreteMineConcreteStat(Strength(), m_activeMineId, ModifiableStat::MineMiningRate),
            Make::ConcreteMineConcreteStat(Strength(), m_activeMineId, ModifiableStat::MineLoadCapacity),
            Make::ConcreteMineConcreteStat(kPorterFactor, m_activeMineId, ModifiableStat::MineShippingSpeed)};
}

void BoostOrc::OnStarted() {
    Booster::OnStarted();
    onBoostActiveStateChanged.Raise(true, m_activeMineId);
}

void BoostOrc::OnStopped() {
    Booster::OnStopped();
    onBoostActiveStateChanged.Raise(false, m_activeMineId);
}

StatModifiers BoostRefinery::CreateStatMod() const {
    return {StatModifierHelper::ProducerSpeed(Strength(), ItemProducerType::Refinery)};
}

StatModifiers BoostConstructor::CreateStatMod() const {
    return {StatModifierHelper::ProducerSpeed(Strength(), ItemProducerType::Constructor)};
}
