// The one file that knows the physics library. It becomes a module of its own, which shares nothing with the
// program but the class that it implements.

#include "engine/physics/PhysicsWorld.h"

#include <btBulletDynamicsCommon.h>

#include <algorithm>
#include <memory>
#include <unordered_map>

namespace {
btVector3 ToLibrary(const Vec3& vector) { return {vector.x, vector.y, vector.z}; }
btTransform ToLibrary(const PhysicsWorld::Place& place) {
    // Bullet's quaternion takes w last, while Quat takes it first; FromLibrary turns the order
    // back.
    const Quat& turn = place.rotation;
    return btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToLibrary(place.position));
}
PhysicsWorld::Place FromLibrary(const btTransform& place) {
    const btVector3& at = place.getOrigin();
    const btQuaternion turn = place.getRotation();
    return {{at.x(), at.y(), at.z()}, Quat(turn.w(), turn.x(), turn.y(), turn.z())};
}

// Keeps its triangles.
struct MeshShape : private std::unique_ptr<btTriangleMesh>, public btBvhTriangleMeshShape {
    // Bullet's shape only points to its triangles. Their holder is the first base, so it is built
    // before the shape and destroyed after it.
    explicit MeshShape(std::unique_ptr<btTriangleMesh> triangles)
        : std::unique_ptr<btTriangleMesh>(std::move(triangles)),
          btBvhTriangleMeshShape(std::unique_ptr<btTriangleMesh>::get(), true) {}
};

std::unique_ptr<btCollisionShape> MakeMeshShape(const std::vector<Vec3>& corners) {
    auto triangles = std::make_unique<btTriangleMesh>();
    for (size_t i = 0; i + 2 < corners.size(); i += 3)
        triangles->addTriangle(ToLibrary(corners[i]), ToLibrary(corners[i + 1]), ToLibrary(corners[i + 2]));
    return std::make_unique<MeshShape>(std::move(triangles));
}

std::unique_ptr<btCollisionShape> MakeShape(const PhysicsWorld::Form& form) {
    using Shape = PhysicsWorld::Form::Shape;
    if (form.shape == Shape::Ball) return std::make_unique<btSphereShape>(form.radius);
    // Bullet measures a capsule between the centres of its round ends: a height of 3 with a radius
    // of 0.5 becomes 2. One lower than its own width becomes 0, which is a ball.
    if (form.shape == Shape::Capsule)
        return std::make_unique<btCapsuleShape>(form.radius, std::max(form.height - 2 * form.radius, 0.0f));
    if (form.shape == Shape::Mesh && !form.corners.empty()) return MakeMeshShape(form.corners);
    // Bullet wants half the sides. A mesh without corners ends up here as well, as a box of the
    // form's size.
    return std::make_unique<btBoxShape>(ToLibrary(form.size * 0.5f));
}

// Who takes notice of whom: loose ones of everybody, solid ones never of each other.
constexpr int kTrigger = 1, kSolid = 2, kLoose = 4, kAll = kTrigger | kSolid | kLoose;

// Bullet also keeps contact points for shapes that are merely close, with a distance above zero.
// Only zero or less counts as touching.
bool Touch(const btPersistentManifold& contact) {
    for (int i = 0; i < contact.getNumContacts(); ++i)
        if (contact.getContactPoint(i).getDistance() <= 0) return true;
    return false;
}

// Owns the Bullet world and all the bodies in it. An id is both the key in m_bodies and the body's
// user index, by which a contact found by Bullet leads back to it.
class LibraryWorld : public PhysicsWorld {
public:
    LibraryWorld() { m_world.setGravity({0, -9.81f, 0}); }
    // m_bodies is destroyed before m_world, which would be left pointing at dead bodies, so they
    // are taken out first.
    ~LibraryWorld() override {
        while (!m_bodies.empty()) Remove(m_bodies.begin()->first);
    }

    BodyId Add(const Form& form, const Place& place) override {
        // Ids start at 1, which leaves 0 for a body that never entered and for the ball of
        // FindInBall.
        const BodyId id = m_nextId++;
        Entry& entry = m_bodies[id];
        entry.shape = MakeShape(form);
        const bool isLoose = form.kind == Kind::Loose;
        btVector3 inertia(0, 0, 0);
        // Only loose bodies have mass and inertia. A mass of 0 tells Bullet that forces don't move
        // the body.
        if (isLoose) entry.shape->calculateLocalInertia(form.mass, inertia);
        btRigidBody::btRigidBodyConstructionInfo info(isLoose ? form.mass : 0, nullptr, entry.shape.get(),
                                                      inertia);
        // There is no motion state, so the starting place comes from here. Blending between steps
        // is left to Physics.
        info.m_startWorldTransform = ToLibrary(place);
        info.m_restitution = form.bounce;
        info.m_friction = form.friction;
        info.m_rollingFriction = info.m_spinningFriction = 0.05f;    // balls come to rest
        entry.body = std::make_unique<btRigidBody>(info);
        entry.body->setUserIndex(static_cast<int>(id));
        if (!isLoose) {
            // Kinematic bodies go where Move puts them. Triggers also lose their contact response,
            // which stops them from blocking anybody and is how FindMeetings knows them.
            int flags = btCollisionObject::CF_KINEMATIC_OBJECT;
            if (form.kind == Kind::Trigger) flags |= btCollisionObject::CF_NO_CONTACT_RESPONSE;
            entry.body->setCollisionFlags(flags);
            // Bullet skips a pair when both are asleep, so a trigger that dozed off would miss a
            // resting body inside it.
            entry.body->setActivationState(DISABLE_DEACTIVATION);
        }
        const int group = isLoose ? kLoose : form.kind == Kind::Solid ? kSolid : kTrigger;
        // Both sides' masks must agree before Bullet tests a pair. For solid ones the mask is 7
        // without 2, that is 5: triggers and loose ones.
        m_world.addRigidBody(entry.body.get(), group, group == kSolid ? kAll & ~kSolid : kAll);
        return id;
    }

    void Remove(BodyId body) override {
        // Out of the world first, since that still holds a plain pointer to the body. An unknown
        // id makes at() throw.
        m_world.removeRigidBody(m_bodies.at(body).body.get());
        m_bodies.erase(body);
    }

    void Move(BodyId body, const Place& place) override { Get(body).setWorldTransform(ToLibrary(place)); }
    Place PlaceOf(BodyId body) const override { return FromLibrary(Get(body).getWorldTransform()); }

    void Push(BodyId body, const Vec3& impulse) override {
        // Bullet lets resting bodies sleep, and a sleeping one wouldn't move however hard it was
        // pushed.
        Get(body).activate(true);
        Get(body).applyCentralImpulse(ToLibrary(impulse));
    }

    // With 0 substeps Bullet takes the whole time as one step and doesn't cut it up by a clock of
    // its own.
    void Step(float seconds) override { m_world.stepSimulation(seconds, 0); }

    void FindMeetings(std::vector<Meeting>& meetings) override {
        for (int i = 0; i < m_dispatcher.getNumManifolds(); ++i) {
            const btPersistentManifold& contact = *m_dispatcher.getInternalManifoldPointer()[i];
            const btCollisionObject &first = *contact.getBody0(), &second = *contact.getBody1();
            if (first.hasContactResponse() && second.hasContactResponse()) continue;
            // With the lower id first, a contact of 5 with 2 and one of 2 with 5 both become (2,
            // 5).
            if (Touch(contact)) meetings.push_back(std::minmax(IdOf(first), IdOf(second)));
        }
        // A pair can have more than one manifold, so doubles are removed, which needs the sorting.
        // Physics searches the result by halves and needs it as well.
        std::ranges::sort(meetings);
        meetings.erase(std::unique(meetings.begin(), meetings.end()), meetings.end());
    }

    void FindInBall(const Vec3& centre, float radius, std::vector<BodyId>& found) override {
        struct Finder : btCollisionWorld::ContactResultCallback {
            explicit Finder(std::vector<BodyId>& found) : found(found) {}
            btScalar addSingleResult(btManifoldPoint& point, const btCollisionObjectWrapper* first, int, int,
                                     const btCollisionObjectWrapper* second, int, int) override {
                // Either side may be the ball. Its index is 0, so the larger one is the body that
                // was found.
                const BodyId id =
                    std::max(IdOf(*first->getCollisionObject()), IdOf(*second->getCollisionObject()));
                // Called for each contact point. Those of one body come one after another, so
                // comparing with the last id is enough to list it once.
                if (point.getDistance() <= 0 && (found.empty() || found.back() != id)) found.push_back(id);
                return 0;
            }
            std::vector<BodyId>& found;
        } finder(found);
        finder.m_collisionFilterGroup = finder.m_collisionFilterMask = kAll;
        btSphereShape shape(radius);
        btCollisionObject ball;
        ball.setCollisionShape(&shape);
        ball.setWorldTransform(ToLibrary(Place{centre}));
        ball.setUserIndex(0);    // below all others
        m_world.contactTest(&ball, finder);
    }

private:
    // The body points to its shape, so it is declared second and destroyed first.
    struct Entry {
        std::unique_ptr<btCollisionShape> shape;
        std::unique_ptr<btRigidBody> body;
    };
    static BodyId IdOf(const btCollisionObject& object) { return static_cast<BodyId>(object.getUserIndex()); }
    btRigidBody& Get(BodyId body) const { return *m_bodies.at(body).body; }

    // The order counts: the world points to the four above it, so it is built after them and
    // destroyed before them.
    btDefaultCollisionConfiguration m_configuration;
    btCollisionDispatcher m_dispatcher{&m_configuration};
    btDbvtBroadphase m_broadphase;
    btSequentialImpulseConstraintSolver m_solver;
    btDiscreteDynamicsWorld m_world{&m_dispatcher, &m_broadphase, &m_solver, &m_configuration};
    std::unordered_map<BodyId, Entry> m_bodies;
    BodyId m_nextId = 1;
};
}    // namespace

// extern "C" keeps the plain name by which the program looks the function up. The caller owns the
// world, and its virtual destructor brings the deletion back into this module.
extern "C" __attribute__((visibility("default"))) PhysicsWorld* MakePhysicsWorld() {
    return new LibraryWorld;
}
