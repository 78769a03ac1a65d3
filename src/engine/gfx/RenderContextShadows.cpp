#include "engine/anim/Figure.h"
#include "engine/gfx/MeshStore.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/ShadowMap.h"
#include "engine/gfx/StaticGeometry.h"

#include <algorithm>
#include <cstring>

// What throws shadows, and what of it has to be drawn anew.

namespace {
// So far from a figure its shadow may still fall into the view, in heights of the figure.
constexpr float kShadowReach = 2.5f;

// The box in clip space; empty where the light can't see it.
std::optional<Rect> AreaOf(const Bounds& box, const Mat4& viewProjection) {
    Vec2 low(1), high(-1);
    for (int corner = 0; corner < 8; ++corner) {
        const Vec3 point(corner & 1 ? box.max.x : box.min.x, corner & 2 ? box.max.y : box.min.y,
                         corner & 4 ? box.max.z : box.min.z);
        const Vec4 clip = viewProjection * Vec4(point, 1);
        if (clip.w <= 0) return Rect{-1, -1, 2, 2};
        low = glm::min(low, Vec2(clip) / clip.w);
        high = glm::max(high, Vec2(clip) / clip.w);
    }
    low = glm::max(low, Vec2(-1));
    high = glm::min(high, Vec2(1));
    if (low.x >= high.x || low.y >= high.y) return std::nullopt;
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

uint64_t Mixed(uint64_t hash, const void* data, size_t bytes) {
    const auto* at = static_cast<const unsigned char*>(data);
    for (; bytes >= 8; at += 8, bytes -= 8) {
        uint64_t word;
        std::memcpy(&word, at, 8);
        hash = (hash ^ word) * 0x9E3779B97F4A7C15u;
        hash ^= hash >> 32;
    }
    return hash;
}

// Shadows of figures matter only where they fall into the view.
bool ThrowsIntoView(const Bounds& figure, const Frustum& camera) {
    const float reach = kShadowReach * (figure.max.y - figure.min.y);
    return camera.Touches({figure.min - Vec3(reach, 0, reach), figure.max + Vec3(reach, 0, reach)});
}
}    // namespace

struct RenderContext::Casters {
    DrawList all;
    std::vector<const MeshDraw*> still, moving;
    std::vector<Rect> movingAreas;
    uint64_t key = 0;    // of the light and of all that stands still
};

RenderContext::Casters RenderContext::FindCasters(const Seen& seen, const Mat4& lightView) const {
    CameraView near = seen.view;
    near.far = std::min(near.far, seen.shadowDistance);
    const Frustum light(lightView), camera(near.ViewProjection());
    Casters casters;
    for (Renderer* renderer : m_world->Renderers()) {
        if (!renderer->castsShadows) continue;
        const Bounds bounds = renderer->WorldBounds();
        if (bounds.IsEmpty() || !light.Touches(bounds)) continue;
        const size_t meshes = casters.all.meshes.size(), figures = casters.all.figures.size();
        renderer->AddTo(casters.all);
        const bool isFigure = casters.all.figures.size() > figures;
        if (isFigure && !ThrowsIntoView(bounds, camera)) {
            casters.all.figures.pop_back();
            continue;
        }
        if (isFigure || (casters.all.meshes.size() > meshes && casters.all.meshes.back().moves))
            if (const std::optional<Rect> area = AreaOf(bounds, lightView))
                casters.movingAreas.push_back(*area);
    }

    const uint64_t statics = m_world->Statics().Version();
    casters.key = Mixed(Mixed(0, &lightView, sizeof lightView), &statics, sizeof statics);
    for (const MeshDraw& draw : casters.all.meshes) {
        if (draw.material->isTransparent) continue;
        (draw.moves ? casters.moving : casters.still).push_back(&draw);
        if (draw.moves) continue;
        casters.key = Mixed(casters.key, &draw.place, sizeof draw.place);
        casters.key = Mixed(casters.key, &draw.mesh, sizeof draw.mesh) + draw.firstIndex;
    }
    return casters;
}

TextureId RenderContext::DrawShadows(const Seen& seen, const Mat4& view, const Mat4& projection, int size,
                                     float slopeBias) {
    const Mat4 lightView = projection * view;
    Casters casters = FindCasters(seen, lightView);
    const TargetId target = m_target;
    const Rect viewport = m_viewport;
    // The rim stays empty: whatever lies outside the map reads it, and is lit.
    const float within = static_cast<float>(std::max(size - 4, 1));
    const DrawState state =
        std::exchange(m_state, {.slopeBias = slopeBias, .scissor = {2, 2, within, within}});
    m_values.Set("_ViewProjection", lightView);

    const auto drawStill = [&] {
        m_world->Statics().ForEach(Frustum(lightView), {.castersAlone = true},
                                   [this](const Mesh& mesh, const Material& material, int first, int count) {
                                       if (UseFor(material, Pass::CastWorld))
                                           m_device->Draw(m_meshes->Get(mesh, 0), first, count);
                                   });
        DrawMeshes(casters.still, Pass::CastInstances);
    };
    const auto drawMoving = [&] {
        DrawMeshes(casters.moving, Pass::CastInstances);
        m_castsBothSides = false;
        DrawFigures(casters.all.figures, Pass::CastWorld);
        m_castsBothSides = true;
    };
    const TextureId map =
        m_shadowMap->Draw(size, {casters.key, drawStill, drawMoving, std::move(casters.movingAreas)});
    m_state = state;
    SetTarget(target, viewport);
    return map;
}
