#pragma once

#include "engine/scene/Component.h"

class Animator;
class Random;

// An orc who has nothing to do: he fidgets now and then, and cheers when something is won.
class IdleComponent : public Component {
public:
    void PlayVictory();

protected:
    void OnSwitchOn() override;
    void Update() override;

private:
    void ScheduleFidget();

    Animator* m_animator = nullptr;
    bool m_idle1 = true, m_idle2 = true;    // which of the two fidgets he has
    std::vector<std::string> victoryTrigger = {"Victory1", "Victory2", "Victory3", "Victory4", "Victory5"};

    Injected<Random> m_random;
    double m_nextFidget = 0;    // scaled seconds since the start

    HAS_FIELDS(IdleComponent);
};
