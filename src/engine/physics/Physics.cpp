/*
 * Drives the physics world in fixed steps and tells bodies whom they meet. The first body to enter
 * loads the library and hooks Advance to the engine's onUpdate. Advance turns frame time into
 * whole steps, then sets loose objects between their last two places. m_bodies leads from the
 * world's ids back to the components, and a body that isn't in it takes no part.
 */
#include "engine/physics/Physics.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/physics/Body.h"
#include "engine/platform/Engine.h"

#include <SDL_filesystem.h>
#include <SDL_loadso.h>
#include <SDL_stdinc.h>
#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <string>

// Lies beside the program.
struct Physics::Library {
    Library() {
        char* folder = SDL_GetBasePath();
        const std::string path = std::string(folder ? folder : "") + "copperfang-physics.so";
        SDL_free(folder);
        object = SDL_LoadObject(path.c_str());
        if (object)
            make = reinterpret_cast<MakePhysicsWorldFunction>(SDL_LoadFunction(object, "MakePhysicsWorld"));
        // A missing library and a missing function both end here. Enter then gives up early for
        // every body, and since m_library is set, loading isn't tried again.
        if (!make) Log::Write(LogLevel::Error, "Physics", std::string("Nothing falls: ") + SDL_GetError());
    }
    // The world's code lives in the library. m_world is declared after m_library and so is gone
    // before this runs.
    ~Library() {
        if (object) SDL_UnloadObject(object);
    }
    Library(const Library&) = delete;
    Library& operator=(const Library&) = delete;

    void* object = nullptr;
    MakePhysicsWorldFunction make = nullptr;
};

// Remembers the bodies beside their ids, because an id can no longer be looked up once its body
// has left.
struct Physics::Meeting {
    PhysicsWorld::Meeting ids;
    ObjRef<Body> first, second;
};

Physics::Physics() = default;
Physics::~Physics() = default;

void Physics::Enter(Body& body) {
    if (!m_library) {
        m_library = std::make_unique<Library>();
        m_subscriptions.Listen(m_engine->onUpdate, [this] { Advance(); });
    }
    if (!m_library->make) return;
    if (!m_world) {
        m_world.reset(m_library->make());
        m_owed = 0;
    }
    // Both places are the same, so there is nothing to blend before the first step.
    body.m_before = body.m_now = body.PlaceNow();
    body.m_id = m_world->Add(body.FormNow(), body.m_now);
    m_bodies.emplace(body.m_id, &body);
}

void Physics::Leave(Body& body) {
    // A body that entered without a library isn't in the map, and then there may be no world to
    // remove it from.
    if (m_bodies.erase(body.m_id) > 0) m_world->Remove(body.m_id);
}

void Physics::Push(const Body& body, const Vec3& impulse) {
    // A body keeps its old id after leaving, so the map has to confirm that the id is still its
    // own.
    if (Find(body.m_id) == &body) m_world->Push(body.m_id, impulse);
}

Body* Physics::Find(PhysicsWorld::BodyId id) const {
    const auto found = m_bodies.find(id);
    return found == m_bodies.end() ? nullptr : found->second;
}

std::vector<Body*> Physics::InBall(const Vec3& centre, float radius) {
    std::vector<PhysicsWorld::BodyId> ids;
    if (m_world) m_world->FindInBall(centre, radius, ids);
    std::vector<Body*> bodies(ids.size());
    std::ranges::transform(ids, bodies.begin(), [this](PhysicsWorld::BodyId id) { return Find(id); });
    return bodies;
}

void Physics::Advance() {
    constexpr float kMostOwed = 0.3f;    // a machine that can't keep up must not fall behind for ever
    if (!m_world) return;
    m_owed += m_time->Delta();
    if (m_owed > kMostOwed) m_owed = kMostOwed;
    // With nothing owed, a frame of 0.05 s makes two steps and leaves 0.01, which is a share of
    // one half below. The cap of 0.3 allows about 15 steps a frame.
    for (; m_owed >= kStep; m_owed -= kStep) Step();

    const float share = m_owed / kStep;    // frames fall between two steps
    for (const auto& [id, body] : m_bodies) {
        if (body->kind != Body::Kind::Loose) continue;
        const PhysicsWorld::Place &from = body->m_before, &to = body->m_now;
        if (from.position == to.position && from.rotation == to.rotation) continue;
        body->Follow(
            {glm::mix(from.position, to.position, share), glm::slerp(from.rotation, to.rotation, share)});
    }
    // Done only after the steps, as listeners may switch off the last body in the middle of one.
    // The meetings go too, because a new world counts its ids from 1 again.
    if (m_bodies.empty()) {
        m_meetings.clear();
        m_world.reset();
    }
}

void Physics::Step() {
    // Triggers and solid bodies follow their objects into the world before the step; loose ones
    // are read back after it.
    for (const auto& [id, body] : m_bodies)
        if (body->kind != Body::Kind::Loose) m_world->Move(id, body->PlaceNow());
    m_world->Step(kStep);
    for (const auto& [id, body] : m_bodies) {
        if (body->kind != Body::Kind::Loose) continue;
        body->m_before = body->m_now;
        body->m_now = m_world->PlaceOf(id);
    }
    TellMeetings();
    onStep.Raise();
}

void Physics::TellMeetings() {
    std::vector<PhysicsWorld::Meeting> now;
    m_world->FindMeetings(now);
    // Sorts the meetings by comparing with those of the last step. The binary search relies on
    // FindMeetings giving them in order.
    std::vector<Meeting> lasting, begun, over;
    for (const PhysicsWorld::Meeting& ids : now)
        if (std::ranges::none_of(m_meetings, [&](const Meeting& known) { return known.ids == ids; }))
            begun.push_back({ids, Find(ids.first), Find(ids.second)});
    for (Meeting& known : m_meetings)
        (std::ranges::binary_search(now, known.ids) ? lasting : over).push_back(std::move(known));
    m_meetings = std::move(lasting);
    m_meetings.insert(m_meetings.end(), begun.begin(), begun.end());

    // Whoever is told may switch others off, or destroy them.
    const auto tell = [](const ObjRef<Body>& hears, const ObjRef<Body>& other, Event<Body&> Body::*event) {
        // The one who hears must be active, but the other need only exist, so that leaving by
        // being switched off is still told.
        if (hears && other && hears->IsActive()) (hears.get()->*event).Raise(*other);
    };
    for (const Meeting& meeting : over) {
        tell(meeting.first, meeting.second, &Body::onLeft);
        tell(meeting.second, meeting.first, &Body::onLeft);
    }
    for (const Meeting& meeting : begun) {
        tell(meeting.first, meeting.second, &Body::onEntered);
        tell(meeting.second, meeting.first, &Body::onEntered);
    }
}
