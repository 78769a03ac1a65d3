#pragma once

#include "engine/base/Services.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/Model.h"

#include <unordered_map>

// How vertices and instances reach the shaders: one numbering for all programs of the scene.
namespace attributes {
constexpr int kPosition = 0, kNormal = 1, kColor = 2;
constexpr int kRow0 = 3, kRow1 = 4, kRow2 = 5, kTint = 6;    // of each instance

std::vector<VertexAttribute> OfVertex();
std::vector<VertexAttribute> OfInstance();
}    // namespace attributes

struct Instance {
    Vec4 rows[3];    // of its place in the world
    Vec4 color;

    Instance(const Mat4& place, const Vec4& tint);
};

// The meshes of models on the device, each uploaded when it is first drawn.
class MeshStore {
public:
    // Ready to be drawn once for each of the instances that stand from this offset on.
    MeshId Get(const Mesh& mesh, size_t firstInstance);
    void SetInstances(std::span<const Instance> instances);
    void Forget(const Mesh& mesh);

private:
    struct Stored {
        BufferId vertices = 0, indices = 0;
        MeshId mesh = 0;
    };
    void Free(const Stored& stored);

    Injected<Device> m_device;
    BufferId m_instances = 0;
    std::unordered_map<const Mesh*, Stored> m_meshes;
};
