/*
 * Turns the vertices of a mesh into a cloud of points with baked light. GetPoints finds the mesh,
 * draws a limited number of vertices, thins out crowded ones, scales the rest and has Bake write
 * normals and alpha. GetPointCloudMesh wraps the result in a model through MakeModel, which also
 * takes points from elsewhere.
 */
#include "films/points/MeshToPointCloud.h"

#include "core/Random.h"
#include "engine/base/Log.h"
#include "engine/gfx/Models.h"

#include <algorithm>
#include <cmath>
#include <numeric>

FIELDS(MeshToPointCloud, NoBase, required(mesh), optional(scale), optional(limitVertexCount),
       optional(distanceThreshold), optional(occlusionPointSize))

namespace {
constexpr float kHiddenByOne = 0.1f;

// The share of a direction that is free, seen from one point.
float Visibility(const PointSet& points, size_t from, const Vec3& direction, float radius) {
    float visibility = 1;
    for (size_t i = 0; i < points.size(); ++i) {
        const Vec3 way = points[i].position - points[from].position;
        const float along = glm::dot(way, direction);
        // Skips the point itself, those behind it and those too far from the ray. By Pythagoras, a
        // way of (3, 4, 0) along (0, 1, 0) gives 25 - 16 = 9, so it lies 3 away and hides from a
        // radius of 3 on. The direction must have length 1.
        if (i == from || along < 0 || glm::dot(way, way) - along * along > radius * radius) continue;
        visibility -= kHiddenByOne;
        // Nine hiders leave about 0.1, the tenth leaves nothing. The small margin absorbs rounding
        // and ends the loop early.
        if (visibility <= 0.01f) return 0;
    }
    return visibility;
}

void Bake(PointSet& points, float radius) {
    for (size_t i = 0; i < points.size(); ++i) {
        const auto sees = [&](float x, float y, float z) { return Visibility(points, i, {x, y, z}, radius); };
        const float up = sees(0, 1, 0), right = sees(1, 0, 0), left = sees(-1, 0, 0), forward = sees(0, 0, 1),
                    back = sees(0, 0, -1);
        // Opposite sides cancel out. With only the left hidden the light is (1, 1, 0), and alpha
        // is 4 / 5, stored as 52428.
        const Vec3 light(right - left, up, forward - back);
        const float length = glm::length(light);
        points[i].SetNormal(length > 0.00001f ? light / length : Vec3(0));
        const float alpha = (up + right + left + forward + back) / 5;
        points[i].color[3] = static_cast<uint16_t>(std::lround(alpha * 65535));
    }
}

std::shared_ptr<const Mesh> FindMesh(Models& models, const std::string& name) {
    // Without a '#' the whole name is the model's and its node 0 is taken.
    const size_t hash = std::min(name.find('#'), name.size());
    const std::shared_ptr<Model> model = models.Get(name.substr(0, hash));
    if (!model) return nullptr;
    const int node = hash < name.size() ? model->FindNode(name.substr(hash + 1)) : 0;
    // The pointer leads to the mesh but shares ownership of the model, which therefore lives as
    // long as the mesh is used.
    if (node >= 0 && model->nodes[node].mesh) return {model, model->nodes[node].mesh};
    LogError<Model>(nullptr, "models/{} has no mesh", name);
    return nullptr;
}
}    // namespace

PointSet MeshToPointCloud::GetPoints(Models& models, Random& random) const {
    const std::shared_ptr<const Mesh> source = FindMesh(models, mesh);
    return source ? GetPoints(*source, random) : PointSet();
}

PointSet MeshToPointCloud::GetPoints(const Mesh& source, Random& random) const {
    const bool isTooMany = source.vertices.size() > static_cast<size_t>(limitVertexCount);
    const PointSet all =
        isTooMany ? random.TakeRandomWithRepeat(source.vertices, limitVertexCount) : source.vertices;
    PointSet points;
    for (size_t i = 0; i < all.size(); ++i) {
        // Later points count even if they are dropped themselves: of three in a row, each 0.008
        // from the next, only the last stays at a threshold of 0.01. Repeated draws of one vertex
        // vanish the same way.
        const bool isCrowded = std::any_of(all.begin() + i + 1, all.end(), [&](const Vertex& later) {
            return glm::distance(all[i].position, later.position) < distanceThreshold;
        });
        if (!isCrowded) points.push_back(all[i]);
    }
    // Scaled before baking, so the occlusion radius is measured in the final size, but
    // distanceThreshold in that of the source.
    for (Vertex& point : points) point.position *= scale;
    Bake(points, occlusionPointSize);
    return points;
}

std::shared_ptr<Model> MeshToPointCloud::GetPointCloudMesh(Models& models, Random& random) const {
    PointSet points = GetPoints(models, random);
    if (points.empty()) return nullptr;
    LogInfo<MeshToPointCloud>(nullptr, "Vertex count: {}", points.size());
    // Never all dark.
    for (Vertex& point : points) point.color[3] = std::max<uint16_t>(point.color[3], 655);
    std::string name = mesh + ".points";
    std::ranges::replace(name, '#', '/');    // it is a model of its own, not a part of one
    return MakeModel(std::move(name), std::move(points));
}

std::shared_ptr<Model> MeshToPointCloud::MakeModel(std::string name, PointSet points) {
    auto mesh = std::make_unique<Mesh>();
    for (const Vertex& point : points) mesh->bounds.Add(point.position);
    mesh->indices.resize(points.size());
    std::iota(mesh->indices.begin(), mesh->indices.end(), 0);
    mesh->parts = {{.material = "points", .indexCount = static_cast<int>(points.size())}};
    // Moved last, since bounds, indices and the count are all taken from the points.
    mesh->vertices = std::move(points);

    auto model = std::make_shared<Model>();
    model->name = std::move(name);
    // The node only borrows the mesh. Its address stays valid when the model takes over ownership
    // in the next line.
    model->nodes.push_back({.name = "points", .mesh = mesh.get()});
    model->meshes.push_back(std::move(mesh));
    return model;
}
