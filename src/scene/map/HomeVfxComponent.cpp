/*
 * Starts and stops a particle effect, and reports the end of a stop after a fixed wait, not by
 * watching the particles.
 */
#include "scene/map/HomeVfxComponent.h"

#include "engine/anim/ParticleSystem.h"
#include "engine/scene/Tween.h"

FIELDS(HomeVfxComponent, Component, required(particleSystem), optional(m_endDuration))

void HomeVfxComponent::Play() { particleSystem->Play(); }

void HomeVfxComponent::Stop(std::function<void()> onComplete) {
    // While switched off there is nothing to fade, so the caller hears at once.
    if (!IsActive()) return onComplete();
    particleSystem->Stop();
    m_tweens->MakeSequence(this).Wait(m_endDuration).OnComplete(std::move(onComplete));
}
