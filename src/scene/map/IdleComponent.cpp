/*
 * Triggers a fidget every 4 to 16 seconds; a cheer sets the clock anew, so that no fidget follows
 * on its heels.
 */
#include "scene/map/IdleComponent.h"

#include "core/Random.h"
#include "engine/anim/Animator.h"
#include "engine/scene/Scene.h"

FIELDS(IdleComponent, Component, required(m_animator), optional(m_idle1), optional(m_idle2),
       optional(victoryTrigger))

void IdleComponent::ScheduleFidget() { m_nextFidget = GetScene().Time().Now() + m_random->Range(4, 16); }

void IdleComponent::OnSwitchOn() {
    ScheduleFidget();
    // A random starting point keeps several of them from moving in step.
    m_animator->Play("Idle01", m_random->Range(0, 1));
}

void IdleComponent::Update() {
    if (GetScene().Time().Now() < m_nextFidget) return;
    ScheduleFidget();
    // Equal flags, even both false, mean a coin toss; otherwise the one that is set wins.
    const bool isFirst = m_idle1 == m_idle2 ? m_random->Range(0, 1) > 0.5f : m_idle1;
    m_animator->SetTrigger(isFirst ? "Idle1" : "Idle2");
}

void IdleComponent::PlayVictory() {
    ScheduleFidget();
    m_animator->SetTrigger(m_random->TakeRandom(victoryTrigger));
}
