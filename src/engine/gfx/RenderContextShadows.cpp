/*
 * Casts the shadows of one light in two parts, so that still things can be kept apart from moving
 * ones. DrawShadows gathers the casters, hands the still ones to the shadow map together with a
 * key of their content, and arms the moving pass. DrawMovingShadows then casts moving meshes and
 * figures, at most once for each DrawShadows, and adds the bounds of the figures to the movers.
 * LayMovingShadows turns the movers into triangles over the view, so it must come later if figures
 * are to count. All three share m_casters, which the next DrawShadows replaces.
 */
#include "engine/anim/Figure.h"
#include "engine/anim/FigureGeometry.h"
#include "engine/base/Fingerprint.h"
#include "engine/gfx/CasterGeometry.h"
#include "engine/gfx/MeshStore.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/ShadowMap.h"
#include "engine/gfx/StaticGeometry.h"
#include "engine/gfx/StillPicture.h"

#include <glm/matrix.hpp>

#include <algorithm>
#include <limits>

// What throws shadows, and what of it has to be drawn anew.

namespace {
// So far from a figure its shadow may still fall into the view, in heights of the figure.
constexpr float kShadowReach = 2.5f;

// The box in clip space; empty where the light can't see it.
std::optional<Rect> AreaOf(const Bounds& box, const Mat4& viewProjection) {
    // The limits start inside out. A box with x from -0.5 to 1.5 gives x -0.5 and width 1.5; one
    // from 1.5 to 2 ends with both limits at 1 and counts as empty.
    Vec2 low(1), high(-1);
    for (int corner = 0; corner < 8; ++corner) {
        const Vec3 point(corner & 1 ? box.max.x : box.min.x, corner & 2 ? box.max.y : box.min.y,
                         corner & 4 ? box.max.z : box.min.z);
        const Vec4 clip = viewProjection * Vec4(point, 1);
        // A corner behind the light can't be divided by w, so the whole map counts as touched.
        if (clip.w <= 0) return Rect{-1, -1, 2, 2};
        low = glm::min(low, Vec2(clip) / clip.w);
        high = glm::max(high, Vec2(clip) / clip.w);
    }
    low = glm::max(low, Vec2(-1));
    high = glm::min(high, Vec2(1));
    if (low.x >= high.x || low.y >= high.y) return std::nullopt;
    return Rect{low.x, low.y, high.x - low.x, high.y - low.y};
}

// The outline of all points, anticlockwise.
std::vector<Vec2> HullOf(std::vector<Vec2> points) {
    // Sorted from left to right, the points are walked once for the lower edge and once back for
    // the upper. There must be at least one point.
    std::sort(points.begin(), points.end(),
              [](const Vec2& a, const Vec2& b) { return a.x != b.x ? a.x < b.x : a.y < b.y; });
    std::vector<Vec2> hull;
    const auto walk = [&hull](const Vec2& point, size_t start) {
        // Equality counts as a right turn too, so that points in line and duplicates are dropped.
        const auto turnsRight = [&] {
            const Vec2 &a = hull[hull.size() - 2], &b = hull.back();
            return (b.x - a.x) * (point.y - a.y) <= (b.y - a.y) * (point.x - a.x);
        };
        while (hull.size() >= start + 2 && turnsRight()) hull.pop_back();
        hull.push_back(point);
    };
    for (const Vec2& point : points) walk(point, 0);
    // The way back starts from the rightmost point. It must not be popped, as the lower edge ends
    // there.
    const size_t upper = hull.size() - 1;
    for (size_t i = points.size() - 1; i-- > 0;) walk(points[i], upper);
    // The way back ends at the first point, which the hull already has.
    hull.pop_back();
    return hull;
}

// Around the thing and its shadow, as far down as the ground; in clip space.
std::vector<Vec2> OutlineOfShadow(const Bounds& box, const Vec3& light, float ground, const Mat4& view) {
    std::vector<Vec2> points;
    for (int corner = 0; corner < 8; ++corner) {
        const Vec3 point(corner & 1 ? box.max.x : box.min.x, corner & 2 ? box.max.y : box.min.y,
                         corner & 4 ? box.max.z : box.min.z);
        const Vec3 way = point - light;
        // The ray from the light is followed down to the ground. With the light at height 10, a
        // corner at 2 and the ground at 0, way.y is -8 and the corner moves on by a quarter of the
        // way. A ray that doesn't fall ends at the corner itself.
        const Vec3 end = point + way * (way.y < 0 ? (ground - point.y) / way.y : 0);
        for (const Vec3& one : {point, end}) {
            const Vec4 clip = view * Vec4(one, 1);
            // With a point behind the camera the outline becomes the whole view, rather too much
            // than too little.
            if (clip.w <= 0) return {{-1, -1}, {1, -1}, {1, 1}, {-1, 1}};
            points.push_back(Vec2(clip) / clip.w);
        }
    }
    return HullOf(std::move(points));
}

// Shadows of figures matter only where they fall into the view.
bool ThrowsIntoView(const Bounds& figure, const Frustum& camera) {
    // A figure 2 high is widened by 5 along x and z, but not in height.
    const float reach = kShadowReach * (figure.max.y - figure.min.y);
    return camera.Touches({figure.min - Vec3(reach, 0, reach), figure.max + Vec3(reach, 0, reach)});
}
}    // namespace

RenderContext::Casters RenderContext::FindCasters(const Seen& seen, const Mat4& lightView) const {
    CameraView near = seen.view;
    // Figures are tested against a view that ends at the shadow distance.
    near.far = std::min(near.far, seen.shadowDistance);
    const Frustum light(lightView), camera(near.ViewProjection());
    Casters casters;
    for (Renderer* renderer : m_world->Renderers()) {
        if (!renderer->castsShadows) continue;
        const Bounds bounds = renderer->WorldBounds();
        if (bounds.IsEmpty() || !light.Touches(bounds)) continue;
        // The counts before AddTo tell what this renderer added. Taking a figure back below relies
        // on there being only one.
        const size_t meshes = casters.all.meshes.size(), figures = casters.all.figures.size();
        renderer->AddTo(casters.all);
        const bool isFigure = casters.all.figures.size() > figures;
        if (isFigure && !ThrowsIntoView(bounds, camera)) {
            casters.all.figures.pop_back();
            continue;
        }
        if (casters.all.meshes.size() > meshes && casters.all.meshes.back().moves)
            casters.movers.push_back(bounds);
    }

    Fingerprint key;
    key.Add(lightView);
    key.Add(m_world->Statics().Version());
    // Pointers are taken only now that the list is full, since growing it would move the draws.
    // For the same reason a copied Casters would still point into the list of the original.
    for (const MeshDraw& draw : casters.all.meshes) {
        if (draw.material->isTransparent) continue;
        (draw.moves ? casters.moving : casters.still).push_back(&draw);
        // Movers stay out of the key, so their motion doesn't change it; a mesh that starts or
        // stops moving does.
        if (draw.moves) continue;
        key.Add(draw.place);
        key.Add(draw.mesh);
        key.Add(draw.firstIndex);
    }
    casters.key = key.Value();
    return casters;
}

TextureId RenderContext::DrawShadows(const Seen& seen, const Mat4& view, const Mat4& projection, int size,
                                     float slopeBias) {
    const Mat4 lightView = projection * view;
    m_casters = FindCasters(seen, lightView);
    m_areMoversCast = false;
    const TargetId target = m_target;
    const Rect viewport = m_viewport;
    // The rim stays empty: whatever lies outside the map reads it, and is lit.
    const float within = static_cast<float>(std::max(size - 4, 1));
    // The last column of the inverse view is the position of the light.
    m_casters.light = Vec3(glm::inverse(view)[3]);
    m_casters.lightView = lightView;
    // A map of 1024 gets a scissor from 2 to 1022.
    m_casters.state = {.slopeBias = slopeBias, .scissor = {2, 2, within, within}};
    const DrawState state = std::exchange(m_state, m_casters.state);
    m_values.Set(kViewProjection, lightView);

    const TextureId map = m_shadowMap->DrawStill(size, m_casters.key, [&] {
        m_world->Statics().ForEach(Frustum(lightView), {.castersAlone = true},
                                   [this](const Mesh& mesh, const Material& material, int first, int count) {
                                       if (UseFor(material, Pass::CastWorld))
                                           m_device->Draw(m_meshes->Get(mesh, 0), first, count);
                                   });
        CastMeshes(m_casters.still);
    });
    m_state = state;
    SetTarget(target, viewport);
    return map;
}

void RenderContext::CastMeshes(const std::vector<const MeshDraw*>& casters) {
    std::vector<const MeshDraw*> solid, points;
    for (const MeshDraw* caster : casters) (IsOfPoints(*caster->material) ? points : solid).push_back(caster);
    // One program serves all solid casters, chosen by the material of the first. If it can't be
    // used, none of them is drawn.
    if (!solid.empty() && UseFor(*solid.front()->material, Pass::CastWorld)) m_solidCasters->Draw(solid);
    DrawMeshes(points, Pass::CastInstances);
}

void RenderContext::DrawMovingShadows() {
    if (std::exchange(m_areMoversCast, true)) return;
    std::vector<Bounds>& movers = m_casters.movers;
    for (Figure* figure : m_casters.all.figures) {
        m_figures->Add(*figure, m_world->Frame());
        movers.push_back(m_figures->BoundsOf(*figure));
    }
    std::vector<Rect> areas;
    for (const Bounds& mover : movers)
        if (const std::optional<Rect> area = AreaOf(mover, m_casters.lightView)) areas.push_back(*area);

    // A copy and not the pointer, because the Set below overwrites what Find points to.
    const ShaderValues::Value view = *m_values.Find(kViewProjection);
    const DrawState state = std::exchange(m_state, m_casters.state);
    m_values.Set(kViewProjection, m_casters.lightView);
    const auto draw = [this] {
        CastMeshes(m_casters.moving);
        m_castsBothSides = false;
        DrawFigures(m_casters.all.figures, Pass::CastWorld);
        m_castsBothSides = true;
    };
    m_shadowMap->DrawMoving(draw, areas);
    m_state = state;
    m_values.Take(kViewProjection, view);
    // The context's own target and viewport weren't changed here, so they serve to bind the device
    // back.
    m_device->SetTarget(m_target, m_viewport);
}

void RenderContext::LayMovingShadows(const Seen& seen) {
    const std::vector<Bounds>& movers = m_casters.movers;
    float ground = std::numeric_limits<float>::max();    // the lowest on which anybody stands
    for (const Bounds& mover : movers) ground = std::min(ground, mover.min.y);
    const Mat4 view = seen.view.ViewProjection();
    std::vector<Vec2> triangles;
    for (const Bounds& mover : movers) {
        const std::vector<Vec2> outline = OutlineOfShadow(mover, m_casters.light, ground, view);
        // The outline is convex, so a fan from its first point fills it: six points give four
        // triangles.
        for (size_t i = 2; i < outline.size(); ++i)
            triangles.insert(triangles.end(), {outline[0], outline[i - 1], outline[i]});
    }
    m_stillPicture->LayShadows(triangles, view, m_viewport, m_values);
}
