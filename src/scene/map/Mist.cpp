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
constexpr float kBetweenClouds = 34;
constexpr double kRound = 200 * std::numbers::pi;    // seconds after which the shader's waves begin anew

// Between 0 and 1, always the same for a place.
float ChanceAt(Vec2 place) {
    const float mixed = std::sin(place.x * 12.9898f + place.y * 78.233f) * 43758.547f;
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
    for (size_t i = 1; i < shore.size(); ++i)
        if (x < shore[i].x || i + 1 == shore.size()) {
            const Vec2 from = shore[i - 1], to = shore[i];
            return std::lerp(from.y, to.y, std::clamp((x - from.x) / (to.x - from.x), 0.0f, 1.0f));
        }
    return std::numeric_limits<float>::lowest();
}

// Neither in the mist nor at its soft edge.
bool Mist::IsClear(const OpenLand& land, Vec2 cell) {
    constexpr float kEdge = 10, kStep = 5;
    for (float x = cell.x - kEdge; x <= cell.x + kCell + kEdge; x += kStep)
        for (float z = cell.y - kEdge; z <= cell.y + kCell + kEdge; z += kStep)
            if (!land.Holds({x, z})) return false;
    return true;
}

void Mist::AddLayer(const OpenLand& land, bool isClear, std::vector<Corner>& corners) const {
    const Rect area = land.Area();
    for (float x = area.x - kMargin; x < area.x + area.width + kMargin; x += kCell)
        for (float z = area.y - kMargin; z < area.y + area.height + kMargin; z += kCell) {
            const float left = ShoreAt(x), right = ShoreAt(x + kCell);
            if (z + kCell < std::min(left, right) || IsClear(land, {x, z}) != isClear) continue;
            const Vec2 ends[] = {{x, std::max(z, left)},
                                 {x + kCell, std::max(z, right)},
                                 {x + kCell, std::max(z + kCell, right)},
                                 {x, std::max(z + kCell, left)}};
            for (const int end : {0, 1, 2, 0, 2, 3})
                corners.push_back({{ends[end].x, kHeight, ends[end].y}, Vec2(0), 0});
        }
}

void Mist::AddClouds(const OpenLand& land, std::vector<Corner>& corners) const {
    const Rect area = land.Area();
    std::vector<Vec2> clouds;
    for (float x = area.x; x < area.x + area.width; x += kCell / 2)
        for (float z = area.y; z < area.y + area.height; z += kCell / 2) {
            const Vec2 place(x, z);
            const auto isNear = [&](Vec2 other) { return glm::distance(other, place) < kBetweenClouds; };
            bool isRim = land.Holds(place) && z > ShoreAt(x) + kCell;
            for (const float behind : {1, 2, 3})
                isRim = isRim && !land.Holds(place + Vec2(0, behind * kCell));
            if (isRim && ChanceAt(place) > 0.4f && std::ranges::none_of(clouds, isNear))
                clouds.push_back(place);
        }
    for (const Vec2 place : clouds)
        for (const Vec3 puff : {Vec3(-7, 0, 6), Vec3(6.5f, 0.4f, 5.5f), Vec3(-0.5f, 1.8f, 7.5f)}) {
            const float size = puff.z * (0.8f + 0.5f * ChanceAt(place + Vec2(puff)));
            const Vec3 middle(place.x + puff.x, kHeight + 2 + puff.y, place.y + 6);
            for (const Vec2 corner :
                 {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, -1), Vec2(1, 1), Vec2(-1, 1)})
                corners.push_back({middle, corner, size});
        }
}

void Mist::Surround(const OpenLand& land) {
    Free();
    if (land.IsEmpty() || !m_device->Draws()) return;
    std::vector<Corner> corners;
    AddLayer(land, false, corners);
    AddClouds(land, corners);
    m_corners = static_cast<int>(corners.size());
    AddLayer(land, true, corners);
    m_allCorners = static_cast<int>(corners.size());
    m_buffer = m_device->MakeBuffer(corners.size() * sizeof(Corner), corners.data(), false);
    const Device::VertexStream stream{m_buffer,
                                      sizeof(Corner),
                                      {{.location = 0, .components = 3, .offset = offsetof(Corner, place)},
                                       {.location = 1, .components = 3, .offset = offsetof(Corner, offset)}}};
    m_mesh = m_device->MakeMesh({&stream, 1}, 0, false);
}

void Mist::Free() {
    if (!m_mesh) return;
    m_device->FreeMesh(m_mesh);
    m_device->FreeBuffer(m_buffer);
    m_mesh = m_buffer = 0;
}

// Behind all other things that one sees through.
Bounds Mist::WorldBounds() { return {Vec3(-1000, -10, -1000), Vec3(1000, 10, 3000)}; }

void Mist::AddTo(DrawList& list) {
    if (m_mesh) list.ownDrawers.push_back(this);
}

void Mist::Draw(RenderContext& context, const CameraView&) {
    m_material.values.Set("_Seconds", static_cast<float>(std::fmod(GetScene().Time().Now(), kRound)));
    if (context.Use(m_material)) m_device->Draw(m_mesh, 0, isParting ? m_allCorners : m_corners);
}
