/*
 * Keeps one set of device buffers for each mesh and a single instance buffer that all of them
 * share as their second stream. Get uploads a mesh at its first use and then points that stream at
 * the wanted instances. Meshes are known by their address, so Forget has to be called before one
 * is destroyed: another at the same address would be drawn with the old buffers.
 */
#include "engine/gfx/MeshStore.h"

#include <glm/gtc/matrix_access.hpp>

#include <cstddef>

std::vector<VertexAttribute> attributes::OfVertex() {
    using Type = VertexAttribute::Type;
    return {{.location = kPosition, .components = 3, .offset = offsetof(Vertex, position)},
            {.location = kNormal,
             .components = 4,
             .type = Type::Byte,
             .normalized = true,
             .offset = offsetof(Vertex, normal)},
            {.location = kColor,
             .components = 4,
             .type = Type::UnsignedShort,
             .normalized = true,
             .offset = offsetof(Vertex, color)}};
}

std::vector<VertexAttribute> attributes::OfInstance() {
    std::vector<VertexAttribute> list;
    // Locations 3 to 6 at offsets 0, 16, 32 and 48. The fourth is the tint, so this relies on
    // Instance being four Vec4 in a row.
    for (int i = 0; i < 4; ++i)
        list.push_back(
            {.location = kRow0 + i, .offset = i * static_cast<int>(sizeof(Vec4)), .perInstance = 1});
    return list;
}

// The bottom row of a place is 0, 0, 0, 1 and is left out.
Instance::Instance(const Mat4& place, const Vec4& tint)
    : rows{glm::row(place, 0), glm::row(place, 1), glm::row(place, 2)}, color(tint) {}

void MeshStore::Free(const Stored& stored) {
    m_device->FreeMesh(stored.mesh);
    m_device->FreeBuffer(stored.vertices);
    m_device->FreeBuffer(stored.indices);
}

void MeshStore::SetInstances(std::span<const Instance> instances) {
    // Made once and then refilled under the same id, because the meshes made in Get name it in
    // their streams.
    if (!m_instances) m_instances = m_device->MakeBuffer(0, nullptr, true);
    m_device->ReplaceBuffer(m_instances, instances.size_bytes(), instances.data());
}

MeshId MeshStore::Get(const Mesh& mesh, size_t firstInstance) {
    Stored& stored = m_meshes[&mesh];
    if (!stored.mesh) {
        stored.vertices =
            m_device->MakeBuffer(mesh.vertices.size() * sizeof(Vertex), mesh.vertices.data(), false);
        stored.indices = m_device->MakeBuffer(mesh.indices.size() * 4, mesh.indices.data(), false);
        if (!m_instances) m_instances = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream streams[] = {{stored.vertices, sizeof(Vertex), attributes::OfVertex()},
                                                {m_instances, sizeof(Instance), attributes::OfInstance()}};
        stored.mesh = m_device->MakeMesh(streams, stored.indices, true);
    }
    // Instance 10 starts at byte 640. The offset stays with the mesh, so it has to be drawn before
    // Get is called for it with another one.
    m_device->MoveStream(stored.mesh, 1, firstInstance * sizeof(Instance));
    return stored.mesh;
}

void MeshStore::Forget(const Mesh& mesh) {
    const auto found = m_meshes.find(&mesh);
    if (found == m_meshes.end()) return;
    Free(found->second);
    m_meshes.erase(found);
}
