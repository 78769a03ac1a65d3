#pragma once

#include "engine/scene/Component.h"
#include "films/shredder/OreShardType.h"

#include <functional>

class Body;

// A piece of a deposit. It lies still until the deposit breaks, then it flies about until the machine sucks
// it in.
class DestructableOreShard : public Component {
public:
    using Done = std::function<void(DestructableOreShard&)>;

    OreShardType shardType = OreShardType::BASIC;

    DestructableOreShard& Copy() const;                // at the same place, still switched off
    void DepositDestroyed();                           // makes it fly
    void Collect(Object& target, Done onCollected);    // flies there, however it moves, and is gone
    bool ReadyToBeCollected() const { return m_depositDestroyed && !m_collected; }

private:
    Routine Fly(Object& target, Done onCollected);

    Body* m_body = nullptr;    // once the deposit is destroyed
    bool m_depositDestroyed = false;
    bool m_collected = false;

    HAS_FIELDS(DestructableOreShard);
};
