/*
 * Bends the figures of a frame on the processor, in world space, and lays their vertices one after
 * another into a single mesh. BeginFrame empties the lists, Add bends a figure and notes its
 * entry, Upload hands the result to the device, and RunsOf finds the index ranges to draw. The
 * order of the entries ties this together: vertices, first indices and index buffer all follow it.
 */
#include "engine/anim/FigureGeometry.h"

#include "engine/anim/Figure.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "engine/gfx/MeshStore.h"

#include <algorithm>
#include <cmath>
#include <cstring>
#include <limits>

namespace {
// Four floats that the processor works on at once. This is the busiest loop of a frame.
using Four = float __attribute__((vector_size(16)));
using FourWhole = int32_t __attribute__((vector_size(16)));
using FourSmall = int8_t __attribute__((vector_size(4)));

// A matrix as four columns of four floats, so that a transform multiplies whole columns by single
// numbers.
struct Columns {
    Four column[4];
};

Columns ToColumns(const Mat4& matrix) {
    Columns columns;
    std::memcpy(&columns, &matrix[0][0], sizeof columns);
    return columns;
}

// The fourth column, which moves, is left out: normals mustn't be moved, and Bend adds it for
// positions.
Four Times(const Columns& m, float x, float y, float z) {
    return m.column[0] * x + m.column[1] * y + m.column[2] * z;
}
}    // namespace

void FigureGeometry::BeginFrame() {
    m_entries.clear();
    m_vertices.clear();
    m_indexCount = 0;
}

void FigureGeometry::Add(Figure& figure, uint64_t frame) {
    // The exchange marks the figure with this frame and tells whether it had the mark already.
    // Marks start at 0, so frames have to be counted from 1.
    if (!figure.GetMesh() || std::exchange(figure.m_skinnedIn, frame) == frame) return;
    const Mesh& mesh = *figure.GetMesh();
    const size_t first = m_vertices.size();
    m_vertices.resize(first + mesh.vertices.size());
    // Bend writes straight into the room just made at the end of the list; its pointer is good
    // until the next resize. The index count is still without this figure, which makes it the
    // figure's first index.
    m_entries.push_back({&figure, &mesh, m_indexCount, Bend(figure, m_vertices.data() + first)});
    m_indexCount += static_cast<int>(mesh.indices.size());
    m_isChanged = true;
}

Bounds FigureGeometry::Bend(Figure& figure, Vertex* out) const {
    const Model& model = *figure.GetModel();
    const Mat4& place = figure.GetObject().LocalToWorld();
    // Measured on the x axis alone, so the object's scale is expected to be even.
    const float scale = glm::length(Vec3(place[0]));
    Columns bones[256];
    const size_t count = std::min<size_t>(model.bones.size(), std::size(bones));
    // Read from the right: toBone comes first, then the node's place in the object, then the
    // object's place in the world.
    for (size_t i = 0; i < count; ++i)
        bones[i] = ToColumns(place * figure.PlaceOf(model.bones[i].node) * model.bones[i].toBone);

    const Mesh& mesh = *figure.GetMesh();
    const float unscale = scale > 0 ? 1 / scale : 0;
    constexpr float kFar = std::numeric_limits<float>::max();
    Four low = {kFar, kFar, kFar, kFar}, high = -low;
    for (size_t i = 0; i < mesh.vertices.size(); ++i) {
        const Vertex& vertex = mesh.vertices[i];
        const BoneWeights& weights = mesh.weights[i];
        const Columns &a = bones[weights.bones[0]], &b = bones[weights.bones[1]];
        Columns bone;
        // Two bones share a vertex. With first at 0.75 this gives three quarters of a and one
        // quarter of b.
        for (int c = 0; c < 4; ++c)
            bone.column[c] = b.column[c] + (a.column[c] - b.column[c]) * weights.first;

        const Vec3& at = vertex.position;
        const Four position = Times(bone, at.x, at.y, at.z) + bone.column[3];
        // Compares and picks each of the four lanes by itself; the fourth is dropped when the
        // bounds are returned.
        low = position < low ? position : low;
        high = position > high ? position : high;
        // At a scale of 2 a component of 127 would become 254 and no longer fit into a signed
        // byte; unscale brings it back to 127. The conversion by way of whole numbers then cuts
        // off fractions.
        const Four normal = Times(bone, vertex.normal[0], vertex.normal[1], vertex.normal[2]) * unscale;
        const FourSmall rounded =
            __builtin_convertvector(__builtin_convertvector(normal, FourWhole), FourSmall);
        // Copies three of the four floats, or the fourth lane would run over what follows the
        // position.
        std::memcpy(&out[i].position, &position, sizeof(Vec3));
        std::memcpy(out[i].normal, &rounded, 3);
        out[i].normal[3] = vertex.normal[3];
        std::memcpy(out[i].color, vertex.color, sizeof vertex.color);
    }
    return {{low[0], low[1], low[2]}, {high[0], high[1], high[2]}};
}

Bounds FigureGeometry::BoundsOf(const Figure& figure) const {
    const Entry* entry = FindBy(m_entries, &figure, &Entry::figure);
    return entry ? entry->bounds : Bounds();
}

std::vector<FigureGeometry::Run> FigureGeometry::RunsOf(std::span<Figure* const> figures) const {
    std::vector<Run> runs;
    for (const Entry& entry : m_entries) {
        if (!Contains(figures, entry.figure)) continue;
        const int count = static_cast<int>(entry.mesh->indices.size());
        // Entries lie in ascending order of their first index. After a run from 0 with 300
        // indices, an entry that starts at 300 lengthens it, and one that starts at 450 opens a
        // new run.
        if (!runs.empty() && runs.back().firstIndex + runs.back().indexCount == entry.firstIndex)
            runs.back().indexCount += count;
        else
            runs.push_back({entry.firstIndex, count});
    }
    return runs;
}

MeshId FigureGeometry::Upload() {
    if (!std::exchange(m_isChanged, false)) return m_mesh;
    if (!m_mesh) {
        m_vertexBuffer = m_device->MakeBuffer(0, nullptr, true);
        m_indexBuffer = m_device->MakeBuffer(0, nullptr, true);
        const Device::VertexStream stream{m_vertexBuffer, sizeof(Vertex), attributes::OfVertex()};
        m_mesh = m_device->MakeMesh({&stream, 1}, m_indexBuffer, true);
    }
    m_device->ReplaceBuffer(m_vertexBuffer, m_vertices.size() * sizeof(Vertex), m_vertices.data());

    // Triangles change only with who is in view.
    const auto sameMesh = [](const Entry& a, const Entry& b) { return a.mesh == b.mesh; };
    // Compares lengths as well as meshes. Another figure with the same mesh in the same slot needs
    // no new indices, as these depend on the meshes and their order alone.
    if (std::equal(m_entries.begin(), m_entries.end(), m_indexed.begin(), m_indexed.end(), sameMesh))
        return m_mesh;
    m_indexed = m_entries;
    std::vector<uint32_t> indices;
    indices.reserve(m_indexCount);
    uint32_t first = 0;
    for (const Entry& entry : m_entries) {
        // A mesh counts its vertices from 0. Behind a figure of 500 vertices, index 3 becomes 503.
        for (const uint32_t index : entry.mesh->indices) indices.push_back(first + index);
        first += static_cast<uint32_t>(entry.mesh->vertices.size());
    }
    m_device->ReplaceBuffer(m_indexBuffer, indices.size() * 4, indices.data());
    return m_mesh;
}
