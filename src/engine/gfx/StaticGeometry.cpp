/*
 * Merges the meshes of all entered renderers into a few big ones and draws only the parts that a
 * view touches. Enter, Leave and Touch merely mark the result as stale; the next Version or
 * ForEach rebuilds all of it through Merge. There Take copies each mesh into world space and sorts
 * its triangles by square, after which every square becomes one unbroken run of indices with its
 * own bounds. ForEach tests these bounds and joins neighbouring runs into one draw.
 */
#include "engine/gfx/StaticGeometry.h"

#include "engine/base/Contains.h"
#include "engine/gfx/MeshRenderer.h"
#include "engine/gfx/MeshStore.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <iterator>
#include <map>

namespace {
constexpr float kSquare = 48;    // units

using SquareKey = std::pair<int, int>;

SquareKey SquareOf(const Vec3& point) {
    // Floor, not a plain cast, which would round towards zero and throw the squares on both sides
    // of it together. A point with x = 100 and z = -10 lies in {-1, 2}. With z in front, the map
    // orders squares row by row, so neighbours along x mostly follow each other in the index list
    // and can be drawn together.
    return {static_cast<int>(std::floor(point.z / kSquare)), static_cast<int>(std::floor(point.x / kSquare))};
}

// Corners of one drawn mesh in the world, and its triangles by the square in which they lie.
void Take(const MeshDraw& draw, Mesh& into, std::map<SquareKey, std::vector<uint32_t>>& squares) {
    // Where each vertex of the source went in the merged mesh, -1 while it hasn't been copied.
    // Triangles that share a corner go on sharing it, and vertices that this draw doesn't use are
    // left behind.
    std::vector<int64_t> places(draw.mesh->vertices.size(), -1);
    const glm::mat3 turn(draw.place);
    const auto place = [&](uint32_t index) {
        if (places[index] >= 0) return static_cast<uint32_t>(places[index]);
        places[index] = static_cast<int64_t>(into.vertices.size());
        Vertex& vertex = into.vertices.emplace_back(draw.mesh->vertices[index]);
        vertex.position = Vec3(draw.place * Vec4(vertex.position, 1));
        vertex.SetNormal(glm::normalize(turn * vertex.Normal()));
        // The draw's colour is multiplied into the vertices, since one merged mesh holds draws of
        // different colours. The product is capped because it may not fit 16 bits: 40000 times 2
        // becomes 65535.
        for (int c = 0; c < 3; ++c)
            vertex.color[c] = static_cast<uint16_t>(std::min(vertex.color[c] * draw.color[c], 65535.0f));
        return static_cast<uint32_t>(places[index]);
    };
    // Only whole triangles are taken: of 7 indices the last is ignored.
    for (int i = draw.firstIndex; i + 2 < draw.firstIndex + draw.indexCount; i += 3) {
        uint32_t corners[3];
        for (int c = 0; c < 3; ++c) corners[c] = place(draw.mesh->indices[i + c]);
        // The first corner decides for the whole triangle, which may reach into the next square.
        // That does no harm to culling, as Merge takes the bounds from the vertices themselves and
        // not from the grid.
        std::vector<uint32_t>& square = squares[SquareOf(into.vertices[corners[0]].position)];
        square.insert(square.end(), corners, corners + 3);
    }
}

// The camera looks down and forward: what stands in front comes first, and hides the rest before it is drawn.
void SortFromTheFront(const std::vector<Vertex>& vertices, std::vector<uint32_t>& indices) {
    struct Triangle {
        float away;
        uint32_t corners[3];
    };
    std::vector<Triangle> triangles;
    for (size_t i = 0; i + 2 < indices.size(); i += 3) {
        Triangle& triangle =
            triangles.emplace_back(Triangle{0, {indices[i], indices[i + 1], indices[i + 2]}});
        for (const uint32_t corner : triangle.corners)
            triangle.away += vertices[corner].position.z - vertices[corner].position.y;
    }
    // Smallest first, so low z and great height win: three corners at z = 2 and y = 0 add up to 6,
    // at y = 3 to -3, and the higher triangle is drawn earlier. The sum orders like the mean
    // would. Equal ones keep their order.
    std::ranges::stable_sort(triangles, {}, &Triangle::away);
    indices.clear();
    for (const Triangle& triangle : triangles)
        indices.insert(indices.end(), std::begin(triangle.corners), std::end(triangle.corners));
}
}    // namespace

StaticGeometry::~StaticGeometry() = default;

void StaticGeometry::Enter(MeshRenderer& renderer) {
    // The pointer is kept but not owned, and Merge follows it later: a renderer has to leave
    // before it is destroyed.
    m_renderers.push_back(&renderer);
    m_isStale = true;
}

void StaticGeometry::Leave(MeshRenderer& renderer) {
    std::erase(m_renderers, &renderer);
    m_isStale = true;
}

uint64_t StaticGeometry::Version() {
    // Merging first lets the number take in changes that are still waiting. Several of them
    // between two calls raise it only once.
    if (m_isStale) Merge();
    return m_version;
}

void StaticGeometry::Clear() {
    // Forget is given the mesh itself, so it has to run before the meshes are destroyed below.
    for (const std::unique_ptr<Merged>& merged : m_merged) m_store->Forget(merged->mesh);
    m_merged.clear();
}

void StaticGeometry::Merge() {
    m_isStale = false;
    ++m_version;
    Clear();
    // Runs parallel to m_merged: entry i holds the triangles of m_merged[i], and both grow
    // together.
    std::vector<std::map<SquareKey, std::vector<uint32_t>>> squares;
    for (MeshRenderer* renderer : m_renderers) {
        DrawList list;
        renderer->AddTo(list);
        const std::string& layer = renderer->GetObject().layer;
        for (const MeshDraw& draw : list.meshes) {
            // Looks for a merged mesh that agrees in material, layer and shadow casting. If there
            // is none, i ends at the size and a new one is made, whose material pointer is that of
            // the first draw and has to stay valid until the next merge.
            size_t i = 0;
            while (i < m_merged.size() &&
                   (!m_merged[i]->material->DrawsLike(*draw.material) || m_merged[i]->layer != layer ||
                    m_merged[i]->castsShadows != renderer->castsShadows))
                ++i;
            if (i == m_merged.size()) {
                Merged& merged = *m_merged.emplace_back(std::make_unique<Merged>());
                merged.material = draw.material;
                merged.layer = layer;
                merged.castsShadows = renderer->castsShadows;
                squares.emplace_back();
            }
            Take(draw, m_merged[i]->mesh, squares[i]);
        }
    }
    for (size_t i = 0; i < m_merged.size(); ++i) {
        Merged& merged = *m_merged[i];
        for (auto& [key, indices] : squares[i]) {
            SortFromTheFront(merged.mesh.vertices, indices);
            // The run starts where the list ends so far: squares with 300 and 120 indices become
            // (0, 300) and (300, 120). ForEach relies on their lying end to end in this order.
            Square square{{}, static_cast<int>(merged.mesh.indices.size()), static_cast<int>(indices.size())};
            for (const uint32_t index : indices) square.bounds.Add(merged.mesh.vertices[index].position);
            merged.mesh.indices.insert(merged.mesh.indices.end(), indices.begin(), indices.end());
            merged.squares.push_back(square);
        }
    }
}

void StaticGeometry::ForEach(const Frustum& view, const Filter& filter, const Draw& draw) {
    if (m_isStale) Merge();
    for (const std::unique_ptr<Merged>& merged : m_merged) {
        if (filter.castersAlone && !merged->castsShadows) continue;
        if (!filter.layers.empty() && !Contains(filter.layers, merged->layer)) continue;
        int first = 0, count = 0;    // neighbours in the index list are drawn at once
        for (const Square& square : merged->squares) {
            if (!view.Touches(square.bounds)) continue;
            // A square that was left out makes a gap, and the run so far has to be drawn. Of (0,
            // 300), (300, 120) and (420, 60), all in view, one draw of 480 indices is made;
            // without the middle one there are two draws.
            if (count > 0 && first + count != square.firstIndex) {
                draw(merged->mesh, *merged->material, first, count);
                count = 0;
            }
            if (count == 0) first = square.firstIndex;
            count += square.indexCount;
        }
        // The last run has no gap behind it to set it off.
        if (count > 0) draw(merged->mesh, *merged->material, first, count);
    }
}
