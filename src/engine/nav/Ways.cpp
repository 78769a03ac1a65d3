/*
 * Turns walkable triangles into a navigation mesh with Recast and finds ways on it with Detour.
 * Bake runs the whole chain from triangles to a flat block of bytes and needs no Ways to do it.
 * Load copies such a block, checks its header and opens a mesh and a query on the copy, and Find
 * asks that query for a row of polygons and pulls it straight into corners. Failure is an empty
 * vector from Bake and Find, and null from Load.
 */
#include "engine/nav/Ways.h"

#include <recastnavigation/DetourAlloc.h>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/DetourNavMeshQuery.h>
#include <recastnavigation/Recast.h>

#include <algorithm>
#include <cmath>
#include <cstring>

namespace {
constexpr float kCellHeight = 0.2f;
constexpr int kMostPolygons = 512;    // a way passes through
constexpr float kReach = 8;           // how far beside the ground an end may lie

// Makes a deleter type out of a free function, so that what Recast allocated goes back to Recast's
// own function and not to delete.
template <class T, void (*kFree)(T*)>
struct Freeing {
    void operator()(T* value) const { kFree(value); }
};
using Field = std::unique_ptr<rcHeightfield, Freeing<rcHeightfield, rcFreeHeightField>>;
using CompactField =
    std::unique_ptr<rcCompactHeightfield, Freeing<rcCompactHeightfield, rcFreeCompactHeightfield>>;
using Contours = std::unique_ptr<rcContourSet, Freeing<rcContourSet, rcFreeContourSet>>;
using Polygons = std::unique_ptr<rcPolyMesh, Freeing<rcPolyMesh, rcFreePolyMesh>>;

// Ground counts as ground whichever way its triangles are wound.
std::vector<Vec3> FacingUp(std::span<const Vec3> triangles) {
    std::vector<Vec3> corners(triangles.begin(), triangles.end());
    for (size_t i = 0; i + 2 < corners.size(); i += 3) {
        // Compares two edges from the first corner: the sign is that of the upward part of their
        // cross product. Corners (0,0,0), (1,0,0), (0,0,1) give 0 * 0 - 1 * 1 = -1, so the
        // triangle faces down and its last two corners change places.
        const Vec3 a = corners[i + 1] - corners[i], b = corners[i + 2] - corners[i];
        if (a.z * b.x - a.x * b.z < 0) std::swap(corners[i + 1], corners[i + 2]);
    }
    return corners;
}
}    // namespace

std::vector<std::byte> Ways::Bake(std::span<const Vec3> triangles, const Walker& walker, std::string& error) {
    const std::vector<Vec3> corners = FacingUp(triangles);
    const int triangleCount = static_cast<int>(corners.size() / 3);
    // Recast wants indexed triangles. No corners are shared here, so the indices are simply 0, 1,
    // 2 and so on; one or two corners left over at the end are dropped by the division above.
    std::vector<int> indices(static_cast<size_t>(triangleCount) * 3);
    for (size_t i = 0; i < indices.size(); ++i) indices[i] = static_cast<int>(i);

    rcConfig config{};
    config.cs = walker.cell;
    config.ch = kCellHeight;
    config.walkableSlopeAngle = walker.slope;
    // Height and radius round up and climb rounds down, so that rounding costs ground and doesn't
    // invent any. The defaults give 3 / 0.2 = 15 cells of height, 0.6 / 0.2 = 3 of climb, and 0.8
    // / 0.3 = 2.67, so 3 of radius.
    config.walkableHeight = static_cast<int>(std::ceil(walker.height / kCellHeight));
    config.walkableClimb = static_cast<int>(std::floor(walker.climb / kCellHeight));
    config.walkableRadius = static_cast<int>(std::ceil(walker.radius / walker.cell));
    config.maxEdgeLen = static_cast<int>(20 / walker.cell);
    config.maxSimplificationError = 1.0f;
    // Both areas count cells, so they shrink with the cell: at 0.3, 40 cells are 3.6 square units.
    // Islands smaller than that vanish, and regions below 400 cells join a neighbour where they
    // can.
    config.minRegionArea = 40;
    config.mergeRegionArea = 400;
    config.maxVertsPerPoly = DT_VERTS_PER_POLYGON;
    // An empty vector has no first corner to point at, so without triangles the bounds stay zero.
    if (triangleCount > 0)
        rcCalcBounds(&corners[0].x, static_cast<int>(corners.size()), config.bmin, config.bmax);
    rcCalcGridSize(config.bmin, config.bmax, config.cs, &config.width, &config.height);

    rcContext context(false);
    std::vector<unsigned char> areas(static_cast<size_t>(triangleCount), RC_NULL_AREA);
    // Looks at the upward part of each normal, which is why FacingUp has to come first. Steeper
    // triangles keep RC_NULL_AREA.
    rcMarkWalkableTriangles(&context, config.walkableSlopeAngle, triangleCount ? &corners[0].x : nullptr,
                            static_cast<int>(corners.size()), indices.data(), triangleCount, areas.data());
    const Field field(rcAllocHeightfield());
    const CompactField compact(rcAllocCompactHeightfield());
    const Contours contours(rcAllocContourSet());
    const Polygons polygons(rcAllocPolyMesh());
    // Each stage reads what the one before it wrote, and the first failure ends the chain. Erosion
    // comes before the regions, so that the outlines are traced on ground already drawn in by the
    // walker's radius.
    const bool isMeasured =
        triangleCount > 0 &&
        rcCreateHeightfield(&context, *field, config.width, config.height, config.bmin, config.bmax,
                            config.cs, config.ch) &&
        rcRasterizeTriangles(&context, &corners[0].x, static_cast<int>(corners.size()), indices.data(),
                             areas.data(), triangleCount, *field, config.walkableClimb) &&
        rcBuildCompactHeightfield(&context, config.walkableHeight, config.walkableClimb, *field, *compact) &&
        rcErodeWalkableArea(&context, config.walkableRadius, *compact) &&
        rcBuildDistanceField(&context, *compact) &&
        rcBuildRegions(&context, *compact, 0, config.minRegionArea, config.mergeRegionArea) &&
        rcBuildContours(&context, *compact, config.maxSimplificationError, config.maxEdgeLen, *contours) &&
        rcBuildPolyMesh(&context, *contours, config.maxVertsPerPoly, *polygons);
    // The chain can succeed and still leave no polygon, as when erosion eats up a narrow strip.
    if (!isMeasured || polygons->npolys == 0) {
        error = "has no ground to walk on";
        return {};
    }
    // Recast leaves the flags to its caller. Detour's default filter passes only polygons with
    // some flag set, so with zeros Find would get nowhere.
    std::fill_n(polygons->flags, polygons->npolys, static_cast<unsigned short>(1));

    dtNavMeshCreateParams params{};
    params.verts = polygons->verts;
    params.vertCount = polygons->nverts;
    params.polys = polygons->polys;
    params.polyAreas = polygons->areas;
    params.polyFlags = polygons->flags;
    params.polyCount = polygons->npolys;
    params.nvp = polygons->nvp;
    // These three are in world units, not in cells as in the config.
    params.walkableHeight = walker.height;
    params.walkableRadius = walker.radius;
    params.walkableClimb = walker.climb;
    std::copy_n(polygons->bmin, 3, params.bmin);
    std::copy_n(polygons->bmax, 3, params.bmax);
    params.cs = config.cs;
    params.ch = config.ch;
    params.buildBvTree = true;
    unsigned char* data = nullptr;
    int size = 0;
    // The whole scene is a single tile, and Detour turns down a tile whose vertices can't be
    // numbered with 16 bits.
    if (!dtCreateNavMeshData(&params, &data, &size)) {
        error = "is too large for a mesh of ways";
        return {};
    }
    // The block belongs to Detour's allocator, hence the copy and dtFree.
    const auto* first = reinterpret_cast<const std::byte*>(data);
    std::vector<std::byte> baked(first, first + size);
    dtFree(data);
    return baked;
}

// Destroyed from the bottom up: first the query, then the mesh it searches, then the bytes under
// both.
struct Ways::Parts {
    std::vector<std::byte> data;    // what the mesh points into
    dtNavMesh mesh;
    dtNavMeshQuery query;
};

Ways::Ways(std::unique_ptr<Parts> parts) : m_parts(std::move(parts)) {}
// Stands here because unique_ptr must know the whole of Parts to destroy it.
Ways::~Ways() = default;

std::unique_ptr<Ways> Ways::Load(std::span<const std::byte> baked) {
    auto parts = std::make_unique<Parts>();
    // A copy of its own, since the mesh keeps pointing into the bytes and writes its links there.
    // The caller's bytes may go after Load.
    parts->data.assign(baked.begin(), baked.end());
    dtMeshHeader header;
    if (baked.size() < sizeof header) return nullptr;
    // Copied out because the bytes need not be aligned for a header.
    std::memcpy(&header, baked.data(), sizeof header);
    if (header.magic != DT_NAVMESH_MAGIC || header.version != DT_NAVMESH_VERSION) return nullptr;
    auto* data = reinterpret_cast<unsigned char*>(parts->data.data());
    // The flag 0 leaves the bytes in the hands of Parts. 2048 is the number of nodes a search may
    // use; one that runs out can end with a partial path, which Find counts as none.
    if (dtStatusFailed(parts->mesh.init(data, static_cast<int>(parts->data.size()), 0)) ||
        dtStatusFailed(parts->query.init(&parts->mesh, 2048)))
        return nullptr;
    return std::unique_ptr<Ways>(new Ways(std::move(parts)));
}

std::vector<Vec3> Ways::Find(const Vec3& from, const Vec3& to) const {
    const dtNavMeshQuery& query = m_parts->query;
    const dtQueryFilter everywhere;
    // Half the sides of a box around each end, up and down as well as sideways. An end with no
    // polygon in its box leaves the reference at 0.
    const float reach[] = {kReach, kReach, kReach};
    dtPolyRef first = 0, last = 0;
    Vec3 begin{0}, end{0};
    query.findNearestPoly(&from.x, reach, &everywhere, &first, &begin.x);
    query.findNearestPoly(&to.x, reach, &everywhere, &last, &end.x);
    if (!first || !last) return {};

    dtPolyRef passed[kMostPolygons];
    int count = 0;
    const dtStatus status =
        query.findPath(first, last, &begin.x, &end.x, &everywhere, passed, &count, kMostPolygons);
    // findPath also succeeds when it only gets near the goal, so the last polygon is compared with
    // the wanted one.
    if (dtStatusFailed(status) || count == 0 || passed[count - 1] != last) return {};

    std::vector<Vec3> corners(kMostPolygons);
    int cornerCount = 0;
    // Cuts the row of polygons down to the points where the way bends. If both ends lie in one
    // polygon, only they are left.
    query.findStraightPath(&begin.x, &end.x, passed, count, &corners[0].x, nullptr, nullptr, &cornerCount,
                           kMostPolygons);
    corners.resize(static_cast<size_t>(cornerCount));
    return corners;
}
