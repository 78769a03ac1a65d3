#pragma once

#include "engine/base/Services.h"

#include <vector>

class Animator;
class FrameTime;
class ParticleSystem;

// Everything that moves by itself. The frame loop calls it after the tweens and before LateUpdate.
class Animations {
public:
    void Enter(Animator& animator) { m_animators.push_back(&animator); }
    void Enter(ParticleSystem& particles) { m_particles.push_back(&particles); }
    void Leave(Animator& animator) { std::erase(m_animators, &animator); }
    void Leave(ParticleSystem& particles) { std::erase(m_particles, &particles); }

    void Advance();    // all poses, then the events of the clips, then particles

private:
    Injected<FrameTime> m_time;
    std::vector<Animator*> m_animators;
    std::vector<ParticleSystem*> m_particles;
};
