#pragma once

#include "engine/base/Enum.h"
#include "engine/base/Math.h"

#include <cstdint>
#include <utility>
#include <vector>

// How the bodies of a scene move and meet. What does the work is a library of its own
// (engine/physics/library), loaded for the first body: who plays the game never pays for it.
class PhysicsWorld {
public:
    using BodyId = uint32_t;    // never given twice

    struct Place {
        Vec3 position{0};    // of the body's middle
        Quat rotation{1, 0, 0, 0};
    };

    // A trigger notices whom it meets, and stops nobody. Solid ones stand in the way of loose ones, which
    // fall, fly and roll.
    NESTED_ENUM(Kind, Trigger, Solid, Loose)

    struct Form {
        enum class Shape { Box, Ball, Capsule, Mesh };
        Shape shape = Shape::Box;
        Vec3 size{1};                   // of a box
        float radius = 0;               // of a ball or capsule
        float height = 0;               // of a standing capsule, its round ends included
        std::vector<Vec3> corners{};    // of a mesh, three a triangle; never of a loose one
        Kind kind = Kind::Trigger;
        float mass = 1;      // of a loose one
        float bounce = 0;    // 0 to 1
        float friction = 0;
    };

    virtual ~PhysicsWorld() = default;

    virtual BodyId Add(const Form& form, const Place& place) = 0;
    virtual void Remove(BodyId body) = 0;

    virtual void Move(BodyId body, const Place& place) = 0;
    virtual void Push(BodyId body, const Vec3& impulse) = 0;
    virtual Place PlaceOf(BodyId body) const = 0;

    virtual void Step(float seconds) = 0;

    // Who lies in whom since the last step, one of them a trigger: the lower number first, in order.
    using Meeting = std::pair<BodyId, BodyId>;
    virtual void FindMeetings(std::vector<Meeting>& meetings) = 0;
    virtual void FindInBall(const Vec3& centre, float radius, std::vector<BodyId>& found) = 0;
};

// What the library answers to: "MakePhysicsWorld".
using MakePhysicsWorldFunction = PhysicsWorld* (*)();
