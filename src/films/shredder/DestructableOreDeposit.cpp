/*
 * Breaks a heap into loose shards and lowers its collider out of the way. OnCreate decides whether
 * the heap can burst; StartDestruction then hides the core, doubles the shards and starts Sink.
 */
#include "films/shredder/DestructableOreDeposit.h"

#include "engine/input/Collider.h"
#include "engine/physics/Body.h"
#include "films/shredder/DestructableOreShard.h"

FIELDS(DestructableOreDeposit, Component, optional(shards), optional(m_core))

void DestructableOreDeposit::OnCreate() {
    m_collider = GetObject().Get<Collider>();
    GetObject().Add<Body>();
    // The first shard speaks for the whole heap, and a heap without shards never bursts.
    m_destructable = !shards.empty() && shards.front()->shardType != OreShardType::GREEN;
}

void DestructableOreDeposit::StartDestruction() {
    if (!m_destructable || m_destructed) return;
    m_destructed = true;
    if (m_core) m_core->SetActive(false);
    for (DestructableOreShard* shard : shards) {    // each becomes two
        // Copied before the shard is shrunk to 0.7; a later copy would end at 0.49.
        DestructableOreShard& copy = shard->Copy();
        shard->DepositDestroyed();
        copy.DepositDestroyed();
    }
    Run([this] { return Sink(); });
}

Routine DestructableOreDeposit::Sink() {
    constexpr float kSeconds = 6, kDepth = 25;
    const Vec3 centre = m_collider->centre;
    for (float progress = 0; progress < 1; progress += DeltaTime() / kSeconds) {
        m_collider->centre = centre - Vec3(0, kDepth * progress, 0);
        co_await NextFrame{};
    }
    // The loop ends without placing progress 1, so the full depth is set here.
    m_collider->centre = centre - Vec3(0, kDepth, 0);
}
