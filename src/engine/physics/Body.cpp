/*
 * Translates a component and its collider into the forms and places that PhysicsWorld takes, and
 * puts loose bodies' new places back on their objects. OnCreate decides whether there is a usable
 * collider. Without one the body never enters the world, and so Physics never calls FormNow,
 * PlaceNow or Follow, which use the collider unchecked.
 */
#include "engine/physics/Body.h"

#include "engine/base/Log.h"
#include "engine/input/Collider.h"
#include "engine/physics/Physics.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>

FIELDS(Body, Component, optional(kind), optional(mass), optional(bounce), optional(friction))

namespace {
// The lengths of the matrix's first three columns, so a mirrored axis comes out positive.
Vec3 ScaleOf(const Object& object) {
    const Mat4& place = object.LocalToWorld();
    return {glm::length(Vec3(place[0])), glm::length(Vec3(place[1])), glm::length(Vec3(place[2]))};
}
}    // namespace

void Body::OnCreate() {
    m_collider = GetObject().Get<Collider>();
    if (!m_collider || (m_collider->shape == Collider::Shape::Mesh && kind == Kind::Loose)) {
        LogError(this, "{} has no shape that could fall", GetObject().Name());
        m_collider = nullptr;
    }
}

void Body::OnSwitchOn() {
    if (m_collider) m_physics->Enter(*this);
}
void Body::OnSwitchOff() {
    if (m_collider) m_physics->Leave(*this);
}

void Body::Push(const Vec3& impulse) { m_physics->Push(*this, impulse); }

PhysicsWorld::Form Body::FormNow() const {
    using Shape = PhysicsWorld::Form::Shape;
    const Vec3 scale = ScaleOf(GetObject());
    // Balls and capsules can't be stretched along one axis, so the widest one counts: a scale of
    // (1, 2, 1) makes a radius of 0.5 into 1.
    const float widest = std::max({scale.x, scale.y, scale.z});
    PhysicsWorld::Form form{.size = m_collider->size * scale,
                            .radius = m_collider->radius * widest,
                            .height = m_collider->height * widest,
                            .kind = kind,
                            .mass = mass,
                            .bounce = bounce,
                            .friction = friction};
    if (m_collider->shape == Collider::Shape::Ball) form.shape = Shape::Ball;
    if (m_collider->shape == Collider::Shape::Capsule) form.shape = Shape::Capsule;
    if (m_collider->shape != Collider::Shape::Mesh) return form;
    form.shape = Shape::Mesh;
    // The scale goes into the corners, because a Place holds only position and rotation.
    for (const Mesh* mesh : m_collider->Meshes())
        for (const uint32_t corner : mesh->indices)
            form.corners.push_back(mesh->vertices[corner].position * scale);
    return form;
}

PhysicsWorld::Place Body::PlaceNow() const {
    return {Vec3(GetObject().LocalToWorld() * Vec4(m_collider->centre, 1)), GetObject().Rotation()};
}

void Body::Follow(const PhysicsWorld::Place& place) {
    GetObject().SetRotation(place.rotation);
    // Undoes PlaceNow: a centre of (0, 1, 0) at scale 2, unturned, puts the object 2 below the
    // place.
    GetObject().SetPosition(place.position - place.rotation * (m_collider->centre * ScaleOf(GetObject())));
}
