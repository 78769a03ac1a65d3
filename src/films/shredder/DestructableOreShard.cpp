/*
 * Carries a shard from lying still, through being thrown, to being drawn in. DepositDestroyed
 * gives it a loose body and a push, and only after that does Collect have any effect. Collect
 * switches the body off and lets Fly move the shard to its target. Two flags keep this order, and
 * ReadyToBeCollected reads them.
 */
#include "films/shredder/DestructableOreShard.h"

#include "core/Random.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/input/Collider.h"
#include "engine/physics/Body.h"
#include "engine/scene/Scene.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

FIELDS(DestructableOreShard, Component, optional(shardType))

namespace {
Vec3 InsideUnitSphere(Random& random) {
    Vec3 point;
    // Points outside the ball are drawn again, so that the corners of the cube are not favoured.
    do point = {random.Range(-1, 1), random.Range(-1, 1), random.Range(-1, 1)};
    while (glm::dot(point, point) > 1);
    return point;
}
}    // namespace

DestructableOreShard& DestructableOreShard::Copy() const {
    const Object& own = GetObject();
    Object& object = GetScene().MakeHidden(own.Name(), own.Parent());
    object.SetLocalPosition(own.LocalPosition());
    object.SetLocalRotation(own.LocalRotation());
    object.SetLocalScale(own.LocalScale());
    if (const auto* look = own.Get<MeshRenderer>()) {
        auto& copy = object.Add<MeshRenderer>();
        copy.model = look->model;
        copy.material = look->material;
    }
    if (const auto* form = own.Get<Collider>()) {
        auto& copy = object.Add<Collider>();
        copy.shape = form->shape;
        copy.centre = form->centre;
        copy.size = form->size;
        copy.radius = form->radius;
    }
    // The copy's flags start afresh, so it needs its own DepositDestroyed.
    auto& shard = object.Add<DestructableOreShard>();
    shard.shardType = shardType;
    return shard;
}

void DestructableOreShard::DepositDestroyed() {
    constexpr float kShrink = 0.7f, kImpulse = 10;
    Object& object = GetObject();
    object.SetActive(false);    // its body begins with the right size
    object.SetLocalScale(object.LocalScale() * kShrink);
    m_body = &object.Add<Body>();
    m_body->kind = Body::Kind::Loose;
    object.SetActive(true);
    const Vec3 way = InsideUnitSphere(GetScene().GetServices().Get<Random>());
    // The upward part is at least 1 before the impulse: -0.5 becomes 1.5, a push of 15, so no
    // shard is thrown downwards.
    m_body->Push(kImpulse * Vec3(way.x, std::abs(way.y) + 1, way.z));
    m_depositDestroyed = true;
    m_collected = false;
}

void DestructableOreShard::Collect(Object& target, Done onCollected) {
    if (!m_depositDestroyed) return;
    // Set before the flight starts, so that a later search does not pick the shard again.
    m_collected = true;
    m_body->SetEnabled(false);
    Run([this, &target, onCollected = std::move(onCollected)] { return Fly(target, onCollected); });
}

// It rises at once and comes near late, as if the machine breathed it in.
Routine DestructableOreShard::Fly(Object& target, Done onCollected) {
    constexpr float kSpeed = 40, kShrink = 0.4f;
    const Vec3 start = GetObject().Position(), scale = LocalScale();
    const float seconds = glm::distance(start, target.Position()) / kSpeed;
    // The duration is fixed at the start, 20 units taking 0.5 seconds, while the goal is read anew
    // each frame. At distance 0 the division is avoided and one step ends the flight.
    for (float progress = 0; progress < 1; progress += seconds == 0 ? 1 : DeltaTime() / seconds) {
        const Vec3 goal = target.Position();
        const float along = std::pow(progress, 3.0f), up = std::pow(progress, 0.33f);
        // Halfway through, it has covered 0.125 of the way across but about 0.8 of the way up.
        GetObject().SetPosition(glm::mix(start, goal, Vec3(along, up, along)));
        SetLocalScale(scale * glm::mix(1.0f, kShrink, progress));
        co_await NextFrame{};
    }
    GetObject().SetActive(false);
    if (onCollected) onCollected(*this);
}
