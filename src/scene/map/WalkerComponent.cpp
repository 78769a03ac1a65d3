#include "scene/map/WalkerComponent.h"

#include "core/Random.h"
#include "engine/anim/Animator.h"

FIELDS(WalkerComponent, Component, required(m_animator), optional(speed))
FIELDS(MinerRandomComponent, Component, optional(m_animator))

void WalkerComponent::OnSwitchOn() { m_animator->Play("Walking", m_random->Range(0, 1)); }

void WalkerComponent::Update() {
    GetObject().SetPosition(GetObject().Position() + GetObject().Forward() * (speed * DeltaTime()));
}

void MinerRandomComponent::OnSwitchOn() {
    if (!m_animator) return;
    m_animator->SetFloat("Speed", m_random->Range(0.7f, 1.3f));
    m_animator->Play("Mining", m_random->Range(0, 1));
}
