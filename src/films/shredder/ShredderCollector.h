#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"
#include "films/shredder/OreShardType.h"

#include <vector>

class DestructableOreShard;
class Physics;
class Random;
class ShredderCargoItem;

// The machine's bin. While the saw rests it sucks in the shards round it, a few at a time, and fills piece by
// piece.
class ShredderCollector : public Component {
public:
    void SetCollectorEnabled(bool enabled) { m_collectorEnabled = enabled; }
    void Unload(Object& target);    // all that it holds flies there; nothing if it is empty

protected:
    void OnCreate() override;
    void Update() override;

private:
    void CollectNearShards();
    void OnShardCollected(const DestructableOreShard& shard);
    void ShowNextItem();
    Routine UnloadItems(Object& target);

    Object* collectorTarget = nullptr;    // where the shards fly
    std::vector<ShredderCargoItem*> cargo;
    float cargoAppearDuration = 0.1f;    // seconds of filling after each shard
    float cargoAppearRate = 0.001f;      // seconds between two pieces, but one a frame at most

    float m_collectTimer = 0;
    double m_nextCollectTime = 0;
    OreShardType m_currentOreType = OreShardType::BASIC;
    float m_collectRadius = 0;
    bool m_collectorEnabled = true;
    bool m_loaded = false;
    Injected<Physics> m_physics;
    Injected<Random> m_random;
    Subscriptions m_subscriptions;

    HAS_FIELDS(ShredderCollector);
};
