/*
 * Moves figures without any search for a way: one walks straight on, one goes round a fixed track,
 * and one works on the spot. The straight walker adds to his position in each update, while the
 * one on a round computes his place anew from the distance walked, so his track doesn't drift.
 */
#include "core/Random.h"
#include "engine/anim/Animator.h"
#include "engine/scene/Component.h"

#include <glm/gtc/quaternion.hpp>

#include <cmath>
#include <numbers>

// An orc who walks straight on and looks neither left nor right.
class WalkerComponent : public Component {
protected:
    void OnSwitchOn() override;
    void Update() override;

    float speed = 4;    // units a second

private:
    Animator* m_animator = nullptr;

    Injected<Random> m_random;

    HAS_FIELDS(WalkerComponent);
};

// One who has his round: straight on, a small turn, and back beside his own tracks.
class RoundWalkerComponent : public WalkerComponent {
protected:
    void OnCreate() override;
    void Update() override;

private:
    float length = 10;
    Vec3 m_home{0};
    Quat m_homeward{1, 0, 0, 0};
    float m_way = 0;    // since he was there last

    HAS_FIELDS(RoundWalkerComponent);
};

// A miner who only decorates the scene.
class MinerRandomComponent : public Component {
protected:
    void OnSwitchOn() override;

private:
    Animator* m_animator = nullptr;
    Injected<Random> m_random;

    HAS_FIELDS(MinerRandomComponent);
};

// The walker uses his animator unchecked, the miner tests his first: hence required here and
// optional there.
FIELDS(WalkerComponent, Component, required(m_animator), optional(speed))
FIELDS(RoundWalkerComponent, WalkerComponent, optional(length))
FIELDS(MinerRandomComponent, Component, optional(m_animator))

void WalkerComponent::OnSwitchOn() { m_animator->Play("Walking", m_random->Range(0, 1)); }

void WalkerComponent::Update() {
    GetObject().SetPosition(GetObject().Position() + GetObject().Forward() * (speed * DeltaTime()));
}

void RoundWalkerComponent::OnCreate() {
    m_home = LocalPosition();
    m_homeward = LocalRotation();
}

void RoundWalkerComponent::Update() {
    constexpr float kRadius = 1.8f, kHalfTurn = std::numbers::pi_v<float>;
    const float half = length + kRadius * kHalfTurn;
    // With a length of 10, half a round is 10 + 1.8 * pi, about 15.65 units; at twice that the
    // count wraps to the start.
    m_way = std::fmod(m_way + speed * DeltaTime(), 2 * half);
    const bool isOnWayBack = m_way > half;
    const float way = isOnWayBack ? m_way - half : m_way;
    float turn = std::max(way - length, 0.0f) / kRadius;
    // In the middle of the turn, at a way of about 12.83, turn is pi / 2: he is 11.8 ahead and 1.8
    // aside.
    float ahead = std::min(way, length) + kRadius * std::sin(turn), aside = kRadius * (1 - std::cos(turn));
    // The second half is the first one turned about: it starts at 10 ahead and 3.6 aside, where
    // the first ended, and comes back to 0 and 0.
    if (isOnWayBack) {
        ahead = length - ahead;
        aside = 2 * kRadius - aside;
        turn += kHalfTurn;
    }
    SetLocalPosition(m_home + m_homeward * Vec3(aside, 0, ahead));
    SetLocalRotation(m_homeward * glm::angleAxis(turn, Vec3(0, 1, 0)));
}

void MinerRandomComponent::OnSwitchOn() {
    if (!m_animator) return;
    // Different paces soon bring miners who stand together out of step.
    m_animator->SetFloat("Speed", m_random->Range(0.7f, 1.3f));
    m_animator->Play("Mining", m_random->Range(0, 1));
}
