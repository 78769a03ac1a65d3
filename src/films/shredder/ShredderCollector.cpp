/*
 * Takes loose shards in and turns their arrival into visible pieces of cargo. Each physics step
 * sends up to two near shards to the target. On arrival a shard sets the kind of ore and refills a
 * timer, and Update shows hidden pieces while that timer runs, so pieces and shards do not match
 * one to one. Unload sends the visible pieces away.
 */
#include "films/shredder/ShredderCollector.h"

#include "core/Random.h"
#include "engine/input/Collider.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Scene.h"
#include "films/shredder/DestructableOreShard.h"
#include "films/shredder/ShredderCargoItem.h"

#include <algorithm>

FIELDS(ShredderCollector, Component, required(collectorTarget), required(cargo),
       optional(cargoAppearDuration), optional(cargoAppearRate))

void ShredderCollector::OnCreate() {
    for (const ShredderCargoItem* item : cargo) item->GetObject().SetActive(false);
    if (const auto* reach = GetObject().Get<Collider>()) m_collectRadius = reach->radius;
    GetObject().Add<Body>();    // by which unload sites notice it
    m_subscriptions.Listen(m_physics->onStep, [this] {
        if (IsActive() && m_collectorEnabled) CollectNearShards();
    });
}

void ShredderCollector::CollectNearShards() {
    constexpr int kAtOnce = 2;
    std::vector<DestructableOreShard*> ready;
    for (const Body* body : m_physics->InBall(GetObject().Position(), m_collectRadius)) {
        auto* shard = body->GetObject().Get<DestructableOreShard>();
        if (shard && shard->shardType != OreShardType::GREEN && shard->ReadyToBeCollected())
            ready.push_back(shard);
    }
    for (DestructableOreShard* shard : m_random->TakeRandom(ready, kAtOnce))
        shard->Collect(*collectorTarget, [this](const DestructableOreShard& one) { OnShardCollected(one); });
}

void ShredderCollector::OnShardCollected(const DestructableOreShard& shard) {
    m_currentOreType = shard.shardType;
    // The timer is topped up, not added to: two shards landing together still give 0.1 seconds by
    // default, about six pieces at 60 frames a second.
    m_collectTimer = std::max(m_collectTimer, cargoAppearDuration);
}

void ShredderCollector::Update() {
    if (m_collectTimer <= 0) return;
    m_collectTimer -= DeltaTime();
    const double now = GetScene().Time().Now();
    if (now < m_nextCollectTime) return;
    m_nextCollectTime = now + cargoAppearRate;
    ShowNextItem();
}

void ShredderCollector::ShowNextItem() {
    const auto next = std::ranges::find_if(
        cargo, [](const ShredderCargoItem* item) { return !item->GetObject().IsSwitchedOn(); });
    // A full bin still swallows shards but shows no more pieces.
    if (next == cargo.end()) return;
    (*next)->SetActive(m_currentOreType);
    m_loaded = true;
}

void ShredderCollector::Unload(Object& target) {
    // Cleared at once, so repeated calls do nothing until another piece has been shown.
    if (!std::exchange(m_loaded, false)) return;
    Run([this, &target] { return UnloadItems(target); });
}

Routine ShredderCollector::UnloadItems(Object& target) {
    // The bin fills from the front and empties from the back, one piece a frame.
    for (size_t i = cargo.size(); i-- > 0;) {
        if (!cargo[i]->GetObject().IsSwitchedOn()) continue;
        cargo[i]->MoveTo(target);
        co_await NextFrame{};
    }
}
