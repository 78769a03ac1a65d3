#pragma once

#include "engine/base/Event.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/Component.h"

class Collider;
class Physics;

// Makes the collider of its object a thing that others meet, as long as it is on. A mesh can't be loose.
class Body : public Component {
public:
    using Kind = PhysicsWorld::Kind;
    Kind kind = Kind::Trigger;    // a loose one takes its object along
    float mass = 1;
    float bounce = 0.3f;
    float friction = 0.6f;

    void Push(const Vec3& impulse);    // a loose one

    // Told to both, after the step in which they met. One that is switched off leaves; it may be told of
    // then.
    Event<Body&> onEntered, onLeft;

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    friend class Physics;

    PhysicsWorld::Form FormNow() const;
    PhysicsWorld::Place PlaceNow() const;    // of the collider's middle
    void Follow(const PhysicsWorld::Place& place);

    Injected<Physics> m_physics;
    Collider* m_collider = nullptr;
    PhysicsWorld::BodyId m_id = 0;
    PhysicsWorld::Place m_before, m_now;    // after the last two steps

    HAS_FIELDS(Body);
};
