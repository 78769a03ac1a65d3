#pragma once

#include "engine/scene/Component.h"

#include <vector>

class Collider;
class DestructableOreShard;

// A heap of ore. It bursts when the saw touches it, once.
class DestructableOreDeposit : public Component {
public:
    void StartDestruction();

protected:
    void OnCreate() override;

private:
    Routine Sink();    // so that the machine notices the end of it

    std::vector<DestructableOreShard*> shards;
    Object* m_core = nullptr;    // in the way of what others burst into, while it is whole
    Collider* m_collider = nullptr;
    bool m_destructed = false;
    bool m_destructable = false;

    HAS_FIELDS(DestructableOreDeposit);
};
