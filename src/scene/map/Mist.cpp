/*
 * Builds and draws the mist around the open land as one mesh: a flat layer of squares plus puffs
 * of cloud along the rim. Surround fills the index buffer in a fixed order, first the misty
 * squares, then the clouds, then the squares over clear land. Draw relies on that order: it
 * usually stops before the clear squares and includes them only while isParting is set. AddTo
 * offers the mist for drawing only while there is a mesh.
 */
#include "scene/map/Mist.h"

#include "engine/gfx/RenderContext.h"
#include "engine/scene/Scene.h"
#include "scene/camera/OpenLand.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>
#include <cstddef>
#include <limits>
#include <numbers>

FIELDS(Mist, Renderer, optional(shore))

namespace {
constexpr float kCell = 10, kMargin = 90;    // units: of the layer, and how far it reaches beyond open land
constexpr float kHeight = 3;                 // rocks and trees stand out of it
constexpr float kFade = 45, kFadeToWater = 15;    // units over which the layer thins out at its ends
constexpr float kBetweenClouds = 34;
// A wave whose rate is a multiple of 0.01 has run whole turns by then, as 0.01 * 200 pi = 2 pi,
// and so starts again without a jump.
constexpr double kRound = 200 * std::numbers::pi;    // seconds after which the shader's waves begin anew

// Between 0 and 1, always the same for a place.
float ChanceAt(Vec2 place) {
    const float mixed = std::sin(place.x * 12.9898f + place.y * 78.233f) * 43758.547f;
    // Taking off the floor keeps negative values in range too: -3.2 becomes 0.8.
    return mixed - std::floor(mixed);
}
}    // namespace

void Mist::OnCreate() {
    castsShadows = false;
    m_material.shader = "mist";
    m_material.isTransparent = true;
    m_material.state = {
        .blend = DrawState::Blend::Alpha, .cull = DrawState::Cull::None, .writesDepth = false};
    m_material.hasValues = true;
}

float Mist::ShoreAt(float x) const {
    // The shore is a line of points ordered by x. Outside its ends the clamp holds the end values:
    // with (0, 10) and (20, 30), x = 5 gives 15, x = -5 gives 10 and x = 50 gives 30.
    for (size_t i = 1; i < shore.size(); ++i)
        if (x < shore[i].x || i + 1 == shore.size()) {
            const Vec2 from = shore[i - 1], to = shore[i];
            return std::lerp(from.y, to.y, std::clamp((x - from.x) / (to.x - from.x), 0.0f, 1.0f));
        }
    // With fewer than two points there is no shore, and this value lies below any place, so
    // nothing is cut off.
    return std::numeric_limits<float>::lowest();
}

// Neither in the mist nor at its soft edge, which is widest where two openings meet.
bool Mist::IsClear(const OpenLand& land, Vec2 cell) {
    constexpr float kEdge = 15, kStep = 5;
    // Samples from 15 units before the cell to 15 beyond it; a single one outside the open land
    // keeps the cell misty.
    for (float x = cell.x - kEdge; x <= cell.x + kCell + kEdge; x += kStep)
        for (float z = cell.y - kEdge; z <= cell.y + kCell + kEdge; z += kStep)
            if (!land.Holds({x, z})) return false;
    return true;
}

void Mist::Shape::AddSquare(const std::array<uint32_t, 4>& ends) {
    // Two triangles along the diagonal from 0 to 2, so the ends must be given in order around the
    // square.
    for (const int end : {0, 1, 2, 0, 2, 3}) indices.push_back(ends[end]);
}

// Neighbours share their corners: the processor works each of them out anew in every frame.
void Mist::AddLayer(const OpenLand& land, bool isClear, Shape& shape) const {
    const Rect area = land.Area();
    // Rounded up so that the margin is never cut short: a width of 205 gives 385 / 10, so 39
    // columns.
    const int columns = static_cast<int>(std::ceil((area.width + 2 * kMargin) / kCell)),
              rows = static_cast<int>(std::ceil((area.height + 2 * kMargin) / kCell));
    const auto placeOf = [&](int column, int row) {
        return Vec2(area.x, area.y) - kMargin + kCell * Vec2(column, row);
    };
    const Vec2 from = placeOf(0, 0), to = placeOf(columns, rows);
    const auto thinnessAt = [&](Vec2 place) {    // 0 where the layer is whole, 1 where it ends
        // 45 units or more from an end the thinness is 0; at 9 units it is 1 - 0.2 = 0.8.
        const Vec2 toEnd = glm::min(place - from, to - place) / kFade;
        const float toWater = (place.y - ShoreAt(place.x)) / kFadeToWater;
        // The two directions stay apart, x in the first number and z in the second, where the
        // nearer of far end and water decides.
        return glm::max(1.0f - Vec2(toEnd.x, std::min(toEnd.y, toWater)), 0.0f);
    };
    constexpr uint32_t kNone = std::numeric_limits<uint32_t>::max();
    // One slot for each grid corner, row by row, hence one more than the cells in both directions.
    // It holds the corner's index once a square has asked for it.
    std::vector<uint32_t> known(static_cast<size_t>(columns + 1) * (rows + 1), kNone);
    const auto cornerAt = [&](int column, int row) {
        uint32_t& corner = known[static_cast<size_t>(row) * (columns + 1) + column];
        if (corner == kNone) {
            Vec2 place = placeOf(column, row);
            // Corners beyond the shore are pulled onto it, so the layer's edge follows the water
            // line instead of the grid. The thinness is worked out afterwards, from the moved
            // place.
            place.y = std::max(place.y, ShoreAt(place.x));
            corner = static_cast<uint32_t>(shape.corners.size());
            shape.corners.push_back({{place.x, kHeight, place.y}, thinnessAt(place), 0});
        }
        return corner;
    };
    for (int row = 0; row < rows; ++row)
        for (int column = 0; column < columns; ++column) {
            const Vec2 cell = placeOf(column, row);
            const float shoreLine = std::min(ShoreAt(cell.x), ShoreAt(cell.x + kCell));
            // Leaves out cells that end before the shore on both sides. The others belong to just
            // one of the two passes, by isClear.
            if (cell.y + kCell < shoreLine || IsClear(land, cell) != isClear) continue;
            shape.AddSquare({cornerAt(column, row), cornerAt(column + 1, row), cornerAt(column + 1, row + 1),
                             cornerAt(column, row + 1)});
        }
}

void Mist::AddClouds(const OpenLand& land, Shape& shape) const {
    const Rect area = land.Area();
    std::vector<Vec2> clouds;
    for (float x = area.x; x < area.x + area.width; x += kCell / 2)
        for (float z = area.y; z < area.y + area.height; z += kCell / 2) {
            const Vec2 place(x, z);
            const auto isNear = [&](Vec2 other) { return glm::distance(other, place) < kBetweenClouds; };
            // A rim place is itself open and more than a cell past the shore, while the places 10,
            // 20 and 30 units further along z are all closed.
            bool isRim = land.Holds(place) && z > ShoreAt(x) + kCell;
            for (const float behind : {1, 2, 3})
                isRim = isRim && !land.Holds(place + Vec2(0, behind * kCell));
            // The chance thins out the row, and the distance check keeps clouds at least 34 units
            // apart. Earlier places win, so the order of the scan shapes the result, which is the
            // same each time for the same land.
            if (isRim && ChanceAt(place) > 0.4f && std::ranges::none_of(clouds, isNear))
                clouds.push_back(place);
        }
    for (const Vec2 place : clouds)
        for (const Vec3 puff : {Vec3(-7, 0, 6), Vec3(6.5f, 0.4f, 5.5f), Vec3(-0.5f, 1.8f, 7.5f)}) {
            // The third number of a puff is its size, not a depth: 6 becomes something between 4.8
            // and 7.8.
            const float size = puff.z * (0.8f + 0.5f * ChanceAt(place + Vec2(puff)));
            const Vec3 middle(place.x + puff.x, kHeight + 2 + puff.y, place.y + 6);
            const uint32_t first = static_cast<uint32_t>(shape.corners.size());
            for (const Vec2 corner : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)})
                shape.corners.push_back({middle, corner, size});
            shape.AddSquare({first, first + 1, first + 2, first + 3});
        }
}

void Mist::Surround(const OpenLand& land) {
    // The old mesh goes first, so empty land leaves no mist behind.
    Free();
    if (land.IsEmpty() || !m_device->Draws()) return;
    Shape shape;
    AddLayer(land, false, shape);
    AddClouds(land, shape);
    // Taken between the passes, as it marks where the clear squares begin.
    m_indexCount = static_cast<int>(shape.indices.size());
    AddLayer(land, true, shape);
    m_allIndexCount = static_cast<int>(shape.indices.size());
    m_cornerBuffer = m_device->MakeBuffer(shape.corners.size() * sizeof(Corner), shape.corners.data(), false);
    m_indexBuffer = m_device->MakeBuffer(shape.indices.size() * 4, shape.indices.data(), false);
    const Device::VertexStream stream{m_cornerBuffer,
                                      sizeof(Corner),
                                      {{.location = 0, .components = 3, .offset = offsetof(Corner, place)},
                                       {.location = 1, .components = 3, .offset = offsetof(Corner, offset)}}};
    m_mesh = m_device->MakeMesh({&stream, 1}, m_indexBuffer, true);
}

void Mist::Free() {
    // The mesh stands for all three handles, which are made and reset together, so a second call
    // does nothing.
    if (!m_mesh) return;
    m_device->FreeMesh(m_mesh);
    m_device->FreeBuffer(m_cornerBuffer);
    m_device->FreeBuffer(m_indexBuffer);
    m_mesh = m_cornerBuffer = m_indexBuffer = 0;
}

// Behind all other things that one sees through.
Bounds Mist::WorldBounds() { return {Vec3(-1000, -10, -1000), Vec3(1000, 10, 3000)}; }

void Mist::AddTo(DrawList& list) {
    if (m_mesh) list.ownDrawers.push_back(this);
}

void Mist::Draw(RenderContext& context, const CameraView&) {
    // The remainder is taken in double, since a float would lose fractions of a second once the
    // time has grown large.
    m_material.values.Set("_Seconds", static_cast<float>(std::fmod(GetScene().Time().Now(), kRound)));
    if (context.Use(m_material)) m_device->Draw(m_mesh, 0, isParting ? m_allIndexCount : m_indexCount);
}
