/*
 * Finds which objects of the scene a ray meets, by plain shapes or by the triangles of a model.
 * Collider::Hit takes the world ray into the object's space, and HitLocal picks the function for
 * the shape; the answer is a multiple of the ray's direction. Colliders lists the colliders that
 * are switched on, which enter and leave by themselves, and sorts their hits by that number.
 * Pointer events come in through CollectHits, which makes the ray from the main camera.
 */
#include "engine/input/Collider.h"

#include "engine/base/Log.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Models.h"
#include "engine/gfx/RenderWorld.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>
#include <cmath>

FIELDS(Collider, Component, optional(shape), optional(centre), optional(size), optional(radius),
       optional(height), optional(model))

namespace {
// All of them answer how many times "along" lies between the start and the surface.
std::optional<float> HitBox(const Vec3& from, const Vec3& along, const Vec3& half) {
    // The ray is in the box while it is between all three pairs of faces: from the last entry to
    // the first exit. As enter begins at 0, a start within the box gives 0 and a box behind it
    // gives nothing. From z -5 along z 1 with half 0.5, the faces are at 4.5 and 5.5, so the
    // answer is 4.5.
    float enter = 0, leave = std::numeric_limits<float>::max();
    for (int axis = 0; axis < 3; ++axis) {
        // A ray parallel to these faces never crosses them, and dividing by 0 could give NaN for a
        // start exactly on a face.
        if (along[axis] == 0) {
            if (std::abs(from[axis]) > half[axis]) return std::nullopt;
            continue;
        }
        const float a = (-half[axis] - from[axis]) / along[axis], b = (half[axis] - from[axis]) / along[axis];
        enter = std::max(enter, std::min(a, b));
        leave = std::min(leave, std::max(a, b));
    }
    return enter <= leave ? std::optional(enter) : std::nullopt;
}

// Solves a*t*t + 2*b*t + c = 0 for the nearer crossing. From z -5 along z 1 with radius 1: a = 1,
// b = -5, c = 24, root = 1, which gives 4.
std::optional<float> HitBall(const Vec3& from, const Vec3& along, float radius) {
    const float a = glm::dot(along, along), b = glm::dot(from, along),
                c = glm::dot(from, from) - radius * radius;
    if (c <= 0) return 0;    // from within
    const float root = b * b - a * c;
    // With the start outside, b > 0 means that the ray leads away from the centre, so both
    // crossings lie behind it.
    if (root < 0 || b > 0) return std::nullopt;
    return (-b - std::sqrt(root)) / a;
}

std::optional<float> HitCapsule(const Vec3& from, const Vec3& along, float radius, float height) {
    const float half = std::max(height / 2 - radius, 0.0f);    // of the straight part
    std::optional<float> nearest;
    const auto take = [&](std::optional<float> hit) {
        if (hit && (!nearest || *hit < *nearest)) nearest = hit;
    };
    take(HitBall(from - Vec3(0, half, 0), along, radius));
    take(HitBall(from + Vec3(0, half, 0), along, radius));
    // The tube is a ball test with y left out, valid only where the hit lies between the ball
    // centres. A vertical ray outside the tube yields NaN here, which fails the comparison and is
    // dropped.
    if (const std::optional<float> hit = HitBall({from.x, 0, from.z}, {along.x, 0, along.z}, radius);
        hit && std::abs(from.y + along.y * *hit) <= half)
        take(hit);
    return nearest;
}

// The Möller–Trumbore test: u and v are the weights of the second and third corner, and the point
// is inside while neither is negative and their sum is at most 1. Dividing by the signed volume
// makes both sides of a triangle count.
std::optional<float> HitMesh(const Vec3& from, const Vec3& along, const Mesh& mesh) {
    std::optional<float> nearest;
    for (size_t i = 0; i + 2 < mesh.indices.size(); i += 3) {
        const Vec3& a = mesh.vertices[mesh.indices[i]].position;
        const Vec3 ab = mesh.vertices[mesh.indices[i + 1]].position - a;
        const Vec3 ac = mesh.vertices[mesh.indices[i + 2]].position - a;
        const Vec3 across = glm::cross(along, ac);
        const float volume = glm::dot(ab, across);
        // The ray runs along the triangle's plane, or the triangle has no area.
        if (std::abs(volume) < 1e-12f) continue;
        const Vec3 way = from - a, turned = glm::cross(way, ab);
        const float u = glm::dot(way, across) / volume, v = glm::dot(along, turned) / volume;
        const float hit = glm::dot(ac, turned) / volume;
        if (u >= 0 && v >= 0 && u + v <= 1 && hit >= 0 && (!nearest || hit < *nearest)) nearest = hit;
    }
    return nearest;
}
}    // namespace

// "land.glb#rock" loads land.glb and takes only the nodes named "rock"; without a name behind "#"
// all nodes with a mesh count.
void Collider::OnCreate() {
    if (shape != Shape::Mesh) return;
    const size_t hash = model.find('#');
    m_model = m_models->Get(model.substr(0, hash));
    if (!m_model) return;
    const std::string only = hash == std::string::npos ? "" : model.substr(hash + 1);
    for (const ModelNode& node : m_model->nodes)
        if (node.mesh && (only.empty() || node.name == only)) m_meshes.push_back(node.mesh);
    if (m_meshes.empty()) LogError(this, "models/{} has no mesh", model);
}

void Collider::OnSwitchOn() { m_colliders->Enter(*this); }
void Collider::OnSwitchOff() { m_colliders->Leave(*this); }

Bounds Collider::LocalBounds() const {
    Vec3 half = size * 0.5f;
    if (shape == Shape::Ball) half = Vec3(radius);
    // A capsule lower than it is wide is a ball, just as in HitCapsule.
    if (shape == Shape::Capsule) half = {radius, std::max(height / 2, radius), radius};
    if (shape != Shape::Mesh) return {centre - half, centre + half};
    Bounds bounds;
    for (const ::Mesh* mesh : m_meshes) bounds.Add(mesh->bounds);
    return bounds;
}

Bounds Collider::WorldBounds() const { return LocalBounds().Placed(GetObject().LocalToWorld()); }

std::optional<float> Collider::HitLocal(const Vec3& from, const Vec3& along) const {
    switch (shape) {
        case Shape::Box:
            return HitBox(from - centre, along, size * 0.5f);
        case Shape::Ball:
            return HitBall(from - centre, along, radius);
        case Shape::Capsule:
            return HitCapsule(from - centre, along, radius, height);
        case Shape::Mesh:
            break;
    }
    std::optional<float> nearest;
    for (const ::Mesh* mesh : m_meshes)
        if (const std::optional<float> hit = HitMesh(from, along, *mesh);
            hit && (!nearest || *hit < *nearest))
            nearest = hit;
    return nearest;
}

// The ray is taken into the object's space with its length, so that distances stay those of the world.
std::optional<float> Collider::Hit(const Ray& ray) const {
    const Mat4& place = GetObject().LocalToWorld();
    // An object scaled to 0 along an axis has no inverse, and can't be hit.
    if (glm::determinant(place) == 0) return std::nullopt;
    const Mat4 back = glm::inverse(place);
    return HitLocal(Vec3(back * Vec4(ray.from, 1)), Vec3(back * Vec4(ray.along, 0)));
}

Colliders::Colliders(Services& services) : m_world(services) {
    services.Get<PointerEvents>().AddSource(*this, PointerEvents::Floor::Scene);
}

std::vector<PointerHit> Colliders::HitAll(const Ray& ray) const {
    std::vector<std::pair<float, Collider*>> found;
    for (Collider* collider : m_colliders)
        if (const std::optional<float> hit = collider->Hit(ray)) found.emplace_back(*hit, collider);
    // Stable, so that at equal distance the one switched on earlier stays in front.
    std::stable_sort(found.begin(), found.end(),
                     [](const auto& a, const auto& b) { return a.first < b.first; });
    std::vector<PointerHit> hits;
    for (const auto& [distance, collider] : found) hits.push_back({&collider->GetObject(), ray.At(distance)});
    return hits;
}

void Colliders::CollectHits(Vec2 position, std::vector<PointerHit>& hits) {
    const Camera* camera = m_world->MainCamera();
    if (!camera) return;
    const CameraView view = camera->View();
    if (!view.Pixels().Contains(position)) return;
    for (const PointerHit& hit : HitAll(view.RayThrough(position)))
        if (camera->Sees(*hit.object)) hits.push_back(hit);
}
