#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/scene/ObjRef.h"

#include <map>
#include <memory>
#include <vector>

class Body;
class Engine;
class FrameTime;

// Lets the bodies of the scene fall, fly and meet, in steps of the same length however long frames are,
// before the components' Update. There is no world before the first body and none after the last.
class Physics {
public:
    static constexpr float kStep = 0.02f;    // scaled seconds

    Physics();
    ~Physics();

    std::vector<Body*> InBall(const Vec3& centre, float radius);    // whoever reaches into it

    Event<> onStep;    // after every step

private:
    friend class Body;
    struct Library;
    struct Meeting;

    void Enter(Body& body);
    void Leave(Body& body);
    void Push(const Body& body, const Vec3& impulse);

    void Advance();
    void Step();
    void TellMeetings();
    Body* Find(PhysicsWorld::BodyId id) const;

    Injected<Engine> m_engine;
    Injected<FrameTime> m_time;
    std::unique_ptr<Library> m_library;
    std::unique_ptr<PhysicsWorld> m_world;
    std::map<PhysicsWorld::BodyId, Body*> m_bodies;
    std::vector<Meeting> m_meetings;    // those that last
    float m_owed = 0;                   // seconds that no step has covered yet
    Subscriptions m_subscriptions;
};
