/*
 * Turns boosters into stat modifiers for one mine or one type of producer. Strength and duration
 * start from the base values and pass through the stat modifier controller. Strength is read when
 * a boost registers, so a later change does not reach one that runs.
 */
#include "economy/boosts/Booster.h"

#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"

namespace {
constexpr float kPorterFactor = 1.5f;
}

template <class T>
float Booster<T>::Modified(ModifiableStat stat, float baseValue) const {
    return m_statModifierDC->GetModifiedValue(*this, stat, baseValue);
}
// Modified is defined here but called by inline code in the header, so a new booster type needs
// its own line to link.
template class Booster<BoostOrc>;
template class Booster<BoostRefinery>;
template class Booster<BoostConstructor>;

BoostOrc::BoostOrc(int mineId) : m_activeMineId(mineId) {
    m_subscriptions.Listen(onActiveStateChanged, [this](bool isActive) {
        onBoostActiveStateChanged.Raise(isActive, m_activeMineId);
    });
}

// Bonuses to booster strength reach only the first two modifiers; the porter keeps its fixed 1.5.
StatModifiers BoostOrc::CreateStatMod() const {
    using Make = StatModifierHelper;
    return {Make::ConcreteMineConcreteStat(Strength(), m_activeMineId, ModifiableStat::MineMiningRate),
            Make::ConcreteMineConcreteStat(Strength(), m_activeMineId, ModifiableStat::MineLoadCapacity),
            Make::ConcreteMineConcreteStat(kPorterFactor, m_activeMineId, ModifiableStat::MineShippingSpeed)};
}

StatModifiers BoostRefinery::CreateStatMod() const {
    return {StatModifierHelper::ProducerSpeed(Strength(), ItemProducerType::Refinery)};
}

StatModifiers BoostConstructor::CreateStatMod() const {
    return {StatModifierHelper::ProducerSpeed(Strength(), ItemProducerType::Constructor)};
}
