#pragma once

#include "scene/map/MapObjectComponent.h"

class AudioSource;
class ParticleSystem;
class Random;
class Sounds;

// A ball of light that now and then appears somewhere in the camp, with a spark that flits round it. Whoever
// taps it gets ore.
class OreOrbComponent : public MapObjectComponent {
public:
    // At once: where it stands, without a sound. Else it is heard, and comes to the given place.
    void Show(const Vec3& position, bool isImmediate);
    void Hide();
    void PickUpOrb();
    void Shutdown() override { Hide(); }

protected:
    void Update() override;

private:
    void Appear();
    void ScaleGlow(float to);
    void ResetMovement();
    void PlaySound();

    ParticleSystem* particleSystem = nullptr;    // the spark
    Object* glow = nullptr;
    AudioSource* audioSource = nullptr;
    std::vector<std::string> audioClip;

    Injected<Random> m_random;
    Injected<Sounds> m_sounds;
    Injected<Tweens> m_tweens;
    RoutineHandle m_change;    // appearing or leaving
    bool m_chaoticMovement = false;
    float m_rate = 0;    // of the spark's present hop, 0 to 1
    Vec3 m_sourcePosition{0}, m_targetPosition{0};

    HAS_FIELDS(OreOrbComponent);
};

// Where the orb of an area can appear.
class OreOrbGroup : public Component {
public:
    Vec3 RandomOorbPosition() const;

private:
    std::vector<Object*> orbPositon;
    Injected<Random> m_random;

    HAS_FIELDS(OreOrbGroup);
};
