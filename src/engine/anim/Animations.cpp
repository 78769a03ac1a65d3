#include "engine/anim/Animations.h"

#include "engine/anim/Animator.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/base/Clock.h"

// Listeners may switch anybody on or off; whoever is destroyed stays until the end of the frame.
void Animations::Advance() {
    const float seconds = m_time->Delta();
    std::vector<Animator*> listening;
    for (Animator* animator : m_animators) {
        animator->Advance(seconds);
        if (!animator->m_passed.empty()) listening.push_back(animator);
    }
    for (Animator* animator : listening) animator->RaiseEvents();
    for (ParticleSystem* particles : m_particles) particles->Advance(seconds);
}
