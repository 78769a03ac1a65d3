/*
 * Joins the casters' corners and indices into one mesh and draws it with a single call. Draw
 * refills both arrays from scratch, with Add moving corners to their places, then uploads and
 * draws them. Device objects are made at the first non-empty call and used again later.
 */
#include "engine/gfx/CasterGeometry.h"

#include "engine/gfx/MeshStore.h"
#include "engine/gfx/Renderer.h"

#include <algorithm>

void CasterGeometry::Add(const MeshDraw& caster) {
    const auto from = caster.mesh->indices.begin() + caster.firstIndex, to = from + caster.indexCount;
    if (from == to) return;
    const auto [low, high] = std::minmax_element(from, to);
    // Only corners from the lowest to the highest index are copied, and indices shift to match:
    // with 5 corners stored, 10, 12, 11 become 5, 7, 6.
    const uint32_t lowest = *low, first = static_cast<uint32_t>(m_corners.size());
    for (uint32_t i = lowest; i <= *high; ++i)
        m_corners.push_back(caster.place * Vec4(caster.mesh->vertices[i].position, 1));
    for (auto index = from; index != to; ++index) m_indices.push_back(first + *index - lowest);
}

void CasterGeometry::Draw(std::span<const MeshDraw* const> casters) {
    m_corners.clear();
    m_indices.clear();
    for (const MeshDraw* caster : casters) Add(*caster);
    if (m_indices.empty()) return;
    if (!m_mesh) {
        // Both begin empty, as the contents are replaced before each draw anyway.
        m_cornerBuffer = m_device->MakeBuffer(0, nullptr, true);
        m_indexBuffer = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream stream{
            m_cornerBuffer, sizeof(Vec3), {{.location = attributes::kPosition, .components = 3}}};
        m_mesh = m_device->MakeMesh({&stream, 1}, m_indexBuffer, true);
    }
    m_device->ReplaceBuffer(m_cornerBuffer, m_corners.size() * sizeof(Vec3), m_corners.data());
    m_device->ReplaceBuffer(m_indexBuffer, m_indices.size() * 4, m_indices.data());
    m_device->Draw(m_mesh, 0, static_cast<int>(m_indices.size()));
}
