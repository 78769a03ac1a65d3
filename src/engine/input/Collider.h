#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Bounds.h"
#include "engine/gfx/CameraView.h"
#include "engine/gfx/Model.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Component.h"

class Colliders;
class Models;
class RenderWorld;

// The shape by which fingers find a thing of the scene. It moves, turns and grows with its object.
class Collider : public Component {
public:
    NESTED_ENUM(Shape, Box, Ball, Capsule, Mesh)

    Shape shape = Shape::Box;
    Vec3 centre{0};
    Vec3 size{1};           // of a box
    float radius = 0.5f;    // of a ball or capsule
    float height = 2;       // of a standing capsule, its round ends included
    std::string model;      // of a mesh: "camp/area3/land.glb", or one node of it behind "#"

    Bounds WorldBounds() const;
    std::optional<float> Hit(const Ray& ray) const;    // how far along it, or nothing
    const std::vector<const ::Mesh*>& Meshes() const { return m_meshes; }

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void OnSwitchOff() override;

private:
    Bounds LocalBounds() const;
    std::optional<float> HitLocal(const Vec3& from, const Vec3& along) const;

    Injected<Colliders> m_colliders;
    Injected<Models> m_models;
    std::shared_ptr<Model> m_model;
    std::vector<const ::Mesh*> m_meshes;

    HAS_FIELDS(Collider);
};

// All shapes that are on, and what of them lies under a finger: before the main camera and inside its
// viewport.
class Colliders : public HitSource {
public:
    explicit Colliders(Services& services);

    void Enter(Collider& collider) { m_colliders.push_back(&collider); }
    void Leave(Collider& collider) { std::erase(m_colliders, &collider); }

    void CollectHits(Vec2 position, std::vector<PointerHit>& hits) override;
    // Nearest first, on whatever layer.
    std::vector<PointerHit> HitAll(const Ray& ray) const;

private:
    Injected<RenderWorld> m_world;
    std::vector<Collider*> m_colliders;
};
