/*
 * Moves the machine and keeps its animation, saw and bin in step. Script orders are remembered
 * until replaced and are joined with the keys in each Update, which walks, turns and lets the ore
 * detector decide about the saw; when the walk ends, the saw goes off. SetSawState makes the saw
 * and the collector exclude each other. Touching the upgrade wall can slow the machine, and the
 * upgrades change its speed and its saw.
 */
#include "films/shredder/ShredderControls.h"

#include "engine/anim/Animator.h"
#include "engine/anim/ParticleSystem.h"
#include "engine/input/Keys.h"
#include "engine/physics/Body.h"
#include "engine/scene/Tween.h"
#include "films/shredder/ShredderCollector.h"
#include "films/shredder/ShredderOreDetector.h"
#include "films/shredder/ShredderUpgradeWall.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <utility>

FIELDS(ShredderControls, Component, required(shredderOreDetector), required(shredderCollector),
       optional(speed), optional(angularSpeed), required(animator), required(legs), required(saw1),
       required(saw2), required(saw3), required(saw4), required(saw5), required(upgradeFX), optional(sawFX))

namespace {
constexpr float kPunchSeconds = 0.333f;

// Swells by so much of its size, fast, and comes back slower.
Tween Punch(Tweens& tweens, Object& object) {
    // At time 1/6, half of the rise, OutQuad gives 0.75, so 0.525 is added to each axis.
    constexpr float kSwell = 0.7f, kTop = 1 / 3.0f;
    // The size is read when the tween is made, not when it runs, and is what the object returns to
    // at time 1. So make it while the object has its normal size.
    return tweens
        .To(&object, 0, 1, kPunchSeconds,
            [&object, scale = object.LocalScale()](float time) {
                const float share = time < kTop ? Eased(Ease::OutQuad, time / kTop)
                                                : 1 - Eased(Ease::OutQuad, (time - kTop) / (1 - kTop));
                object.SetLocalScale(scale + Vec3(kSwell * share));
            })
        .SetEase(Ease::Linear);
}

Quat TurnedTowards(const Quat& from, const Quat& to, float degrees) {
    // A quaternion and its negative are the same rotation, hence the abs. The min keeps a rounding
    // error above 1 from making acos return NaN.
    const float way = glm::degrees(2 * std::acos(std::min(std::abs(glm::dot(from, to)), 1.0f)));
    // The first case also covers equal rotations, where the division would be by 0.
    return way <= degrees ? to : glm::slerp(from, to, degrees / way);
}
}    // namespace

void ShredderControls::OnCreate() {
    Body& body = GetObject().Add<Body>();
    m_subscriptions.Listen(body.onEntered, [this](const Body& other) { Enter(other); });
    m_subscriptions.Listen(body.onLeft, [this](const Body& other) { Leave(other); });
}

void ShredderControls::SetWay(bool up, bool left, bool right) {
    m_upPressed = up;
    m_leftPressed = left;
    m_rightPressed = right;
}

void ShredderControls::Update() {
    const bool up = m_upPressed || m_keys->IsDown(Key::Up);
    const bool left = m_leftPressed || m_keys->IsDown(Key::Left);
    const bool right = m_rightPressed || m_keys->IsDown(Key::Right);
    if (up || left || right) {
        Walk(left, right);
        SetWalking(true);
        SetSawState(shredderOreDetector->OreIsNear());
    } else if (m_walking) {
        SetWalking(false);
        SetSawState(false);
    }
}

void ShredderControls::Walk(bool left, bool right) {
    constexpr float kUnit = 5, kTurn = 0.75f;
    Object& machine = GetObject();
    // By default this is 5 units a second, 0.75 when slowed at the wall and 6.5 once upgraded.
    machine.SetPosition(machine.Position() +
                        machine.Forward() * (DeltaTime() * speed * kUnit * m_speedMult * m_upgradeSpeed));
    // The goal lies 45 degrees to one side of the present heading, so it moves on as the machine
    // turns; left and right together cancel out. The turn is 150 * 0.75 = 112.5 degrees a second
    // by default.
    Vec3 way = machine.Forward();
    if (left) way -= machine.Right();
    if (right) way += machine.Right();
    const Quat goal = glm::quatLookAtLH(glm::normalize(way), Vec3(0, 1, 0));
    machine.SetRotation(TurnedTowards(machine.Rotation(), goal, angularSpeed * DeltaTime() * kTurn));
}

void ShredderControls::SetWalking(bool isWalking) {
    if (std::exchange(m_walking, isWalking) != isWalking) animator->SetBool("walking", isWalking);
}

void ShredderControls::SetSawState(bool isActive) {
    // Update calls this in each walking frame; without the check the effects and the blend would
    // start over each time.
    if (std::exchange(m_sawActive, isActive) == isActive) return;
    shredderCollector->SetCollectorEnabled(!isActive);
    for (ParticleSystem* effect : sawFX) isActive ? effect->Play() : effect->Stop();
    // Two blends at once would both write MiningTransition.
    m_sawTransition.Stop();
    m_sawTransition = Run([this, isActive] { return BlendSaw(isActive); });
}

// If the saw is switched off at 0.4, the way back begins with progress 0.6 and takes 0.2 seconds.
Routine ShredderControls::BlendSaw(bool isActive) {
    constexpr float kSeconds = 0.5f;
    const auto set = [this](float share) {
        m_miningTransition = share;
        animator->SetFloat("MiningTransition", share);
    };
    // An unfinished change goes back from where it stands.
    for (float progress = isActive ? m_miningTransition : 1 - m_miningTransition; progress < 1;
         progress += DeltaTime() / kSeconds) {
        set(isActive ? progress : 1 - progress);
        co_await NextFrame{};
    }
    set(isActive ? 1 : 0);
}

void ShredderControls::Enter(const Body& other) {
    const bool comesFromBehind = GetObject().Forward().z >= 0;    // the wall stops only the way back
    if (comesFromBehind || !other.GetObject().Get<ShredderUpgradeWall>()) return;
    m_speedMult = 0.15f;
    animator->SetFloat("WalkingSpeed", 0.33f);
}

void ShredderControls::Leave(const Body& other) {
    if (GetObject().Forward().z <= 0 && !other.GetObject().Get<ShredderUpgradeWall>()) return;
    m_speedMult = 1;
    animator->SetFloat("WalkingSpeed", 1);
}

void ShredderControls::UpgradeSpeed() {
    m_upgradeSpeed = 1.3f;
    animator->SetFloat("WalkingSpeed", 1.1f);
}

void ShredderControls::UpgradeSaw() {
    upgradeFX->GetObject().SetActive(true);
    Sequence sequence = m_tweens->MakeSequence(this);
    const auto play = [this] { upgradeFX->Play(); };
    for (int swelling = 0; swelling < 4; ++swelling) {
        // This empty tween gives the legs' punches one beat to join, and it is there even if there
        // are no legs.
        sequence.Call(play).Append(m_tweens->To(this, 0, 1, kPunchSeconds, [](float) {}));
        for (Object* leg : legs) sequence.Join(Punch(*m_tweens, *leg));
    }
    sequence.Wait(0.3f);
    Object* const saws[] = {saw1, saw2, saw3, saw4, saw5};
    for (size_t next = 1; next < std::size(saws); ++next) {
        // The pointers are captured by value, since the array is gone when the sequence runs.
        sequence.Call([play, before = saws[next - 1], saw = saws[next]] {
            before->SetActive(false);
            saw->SetActive(true);
            play();
        });
        sequence.Append(Punch(*m_tweens, *saws[next]));
    }
    sequence.Call([this] { upgradeFX->Stop(); });
}
