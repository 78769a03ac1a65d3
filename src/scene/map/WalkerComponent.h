#pragma once

#include "engine/scene/Component.h"

class Animator;
class Random;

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
