/*
 * Shows, moves and takes away a glowing orb, and picks places for it. Once it has appeared, Update
 * lets the spark hop between points on a sphere round the orb until PickUpOrb stops it. Show and
 * PickUpOrb share one routine handle, and each stops what runs there first, so the newer call
 * wins.
 */
#include "scene/map/OreOrbComponent.h"

#include "core/Random.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/Sounds.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>
#include <numbers>

FIELDS(OreOrbComponent, MapObjectComponent, required(particleSystem), required(glow), optional(audioSource),
       optional(audioClip))
FIELDS(OreOrbGroup, Component, required(orbPositon))

namespace {
constexpr float kGlowSize = 3;
constexpr float kReach = 5;    // of the spark, from the orb's middle
constexpr float kHopsASecond = 4;
}    // namespace

void OreOrbComponent::Show(const Vec3& position, bool isImmediate) {
    // A routine left from PickUpOrb would switch the shown orb off again, up to 1.2 seconds after
    // the tap.
    m_change.Stop();
    GetObject().SetActive(true);
    if (!isImmediate) {
        PlaySound();
        // The orb moves before the reset, since the spark's next target is measured from its
        // position.
        GetObject().SetPosition(position);
        ResetMovement();
    }
    glow->SetLocalScale(Vec3(0));
    if (!IsActive()) return Appear();    // the map isn't shown yet
    m_change = Run([this]() -> Routine {
        co_await RealSeconds{0.15f};
        Appear();
    });
}

void OreOrbComponent::Appear() {
    particleSystem->Play();
    ScaleGlow(kGlowSize);
    SetTakesTaps(true);
    m_chaoticMovement = true;
    ResetMovement();
}

void OreOrbComponent::Hide() {
    particleSystem->Stop();
    SetTakesTaps(false);
    GetObject().SetActive(false);
}

void OreOrbComponent::PickUpOrb() {
    SetTakesTaps(false);    // not twice
    PlaySound();
    m_change.Stop();
    m_change = Run([this]() -> Routine {
        m_chaoticMovement = false;
        co_await RealSeconds{0.2f};
        particleSystem->Stop();
        ScaleGlow(0);
        // The glow takes 0.3 seconds to shrink, so the object is switched off only after that.
        co_await RealSeconds{1};
        GetObject().SetActive(false);
    });
}

void OreOrbComponent::ScaleGlow(float to) {
    m_tweens->To(this, glow->LocalScale().x, to, 0.3f,
                 [this](float size) { glow->SetLocalScale(Vec3(size)); });
}

void OreOrbComponent::PlaySound() {
    if (!audioSource || audioClip.empty()) return;
    audioSource->PlayOneShot(m_sounds->Get(m_random->TakeRandom(audioClip)), m_random->Range(0.5f, 0.85f));
}

void OreOrbComponent::Update() {
    if (!m_chaoticMovement) return;
    particleSystem->GetObject().SetPosition(
        glm::mix(m_sourcePosition, m_targetPosition, std::clamp(m_rate, 0.0f, 1.0f)));
    m_rate += kHopsASecond * DeltaTime();
    if (m_rate > 1) ResetMovement();
}

void OreOrbComponent::ResetMovement() {
    const float height = m_random->Range(-1, 1), angle = m_random->Range(0, 2 * std::numbers::pi_v<float>);
    // The radius of the sphere's circle at this height: a height of 0.6 gives 0.8, so with a reach
    // of 5 the target lies 3 up and 4 out.
    const float round = std::sqrt(1 - height * height);
    m_rate = 0;
    // The hop starts where the spark is now, so the change of target makes no jump.
    m_sourcePosition = particleSystem->GetObject().Position();
    m_targetPosition =
        GetObject().Position() + kReach * Vec3(round * std::cos(angle), height, round * std::sin(angle));
}

Vec3 OreOrbGroup::RandomOorbPosition() const {
    const Object* place = m_random->TakeRandom(orbPositon);
    return place ? place->Position() : GetObject().Position();
}
