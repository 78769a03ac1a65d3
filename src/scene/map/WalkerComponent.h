#pragma once

#include "engine/scene/Component.h"

class Animator;
class Random;

// An orc who walks straight on and looks neither left nor right.
class WalkerComponent : public Component {
protected:
    void OnSwitchOn() override;
    void Update() override;

private:
    Animator* m_animator = nullptr;
    float speed = 4;    // units a second

    Injected<Random> m_random;

    HAS_FIELDS(WalkerComponent);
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
