#pragma once

#include "engine/base/Services.h"
#include "engine/scene/Component.h"

#include <functional>

class ParticleSystem;
class Tweens;

// An effect that hangs on something of the map while a boost runs.
class HomeVfxComponent : public Component {
public:
    void Play();
    void Stop(std::function<void()> onComplete);    // which is told once the last sparks are gone

private:
    ParticleSystem* particleSystem = nullptr;
    float m_endDuration = 2;    // seconds

    Injected<Tweens> m_tweens;

    HAS_FIELDS(HomeVfxComponent);
};
