#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

#include <vector>

class Animator;
class Body;
class Keys;
class ParticleSystem;
class ShredderCollector;
class ShredderOreDetector;
class Tweens;

// The machine: walks and turns by the arrow keys or by a script, cuts whatever ore comes before it, and is
// slow at the wall until it has been upgraded.
class ShredderControls : public Component {
public:
    // What it does until it is told otherwise. A machine that turns walks on.
    void GoForward() { SetWay(true, false, false); }
    void TurnLeft() { SetWay(m_upPressed, true, false); }
    void TurnRight() { SetWay(m_upPressed, false, true); }
    void Stop() { SetWay(false, false, false); }

    void SetSawState(bool isActive);    // the bin rests meanwhile
    void UpgradeSpeed();
    void UpgradeSaw();    // one saw after the other, up to the best

protected:
    void OnCreate() override;
    void Update() override;

private:
    void SetWay(bool up, bool left, bool right);
    void Walk(bool left, bool right);
    void SetWalking(bool isWalking);
    Routine BlendSaw(bool isActive);
    void Enter(const Body& other);
    void Leave(const Body& other);

    ShredderOreDetector* shredderOreDetector = nullptr;
    ShredderCollector* shredderCollector = nullptr;
    float speed = 1;             // in five units a second
    float angularSpeed = 150;    // degrees a second
    Animator* animator = nullptr;
    std::vector<Object*> legs;
    Object *saw1 = nullptr, *saw2 = nullptr, *saw3 = nullptr, *saw4 = nullptr, *saw5 = nullptr;
    ParticleSystem* upgradeFX = nullptr;
    std::vector<ParticleSystem*> sawFX;    // sparks and dust of the saw

    bool m_walking = false;
    bool m_upPressed = false, m_leftPressed = false, m_rightPressed = false;    // by a script
    bool m_sawActive = false;
    float m_speedMult = 1;    // at the wall
    float m_upgradeSpeed = 1;
    float m_miningTransition = 0;    // 1: cuts
    RoutineHandle m_sawTransition;
    Injected<Keys> m_keys;
    Injected<Tweens> m_tweens;
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderControls);
};
