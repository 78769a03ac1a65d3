#include "engine/gfx/RenderContext.h"

#include "engine/anim/Figure.h"
#include "engine/anim/FigureGeometry.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Light.h"
#include "engine/gfx/MeshStore.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/ShadowMap.h"
#include "engine/gfx/StaticGeometry.h"

#include <glm/gtc/matrix_access.hpp>

#include <algorithm>
#include <cstring>

namespace {
const Uniform kViewProjection("_ViewProjection"), kCameraPosition("_CameraPosition"),
    kCameraRight("_CameraRight"), kCameraUp("_CameraUp"), kGamma("_Gamma"), kOwnColor("_Color");

// So far from a figure its shadow may still fall into the view, in heights of the figure.
constexpr float kShadowReach = 2.5f;

// Up to so many pixels of height a figure's facets are too small to show the edge of a shadow.
constexpr float kSmallFigure = 130;

constexpr uint64_t kKeptFrames = 60;

Rect Whole(IVec2 size) { return {0, 0, static_cast<float>(size.x), static_cast<float>(size.y)}; }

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
}    // namespace

RenderContext::RenderContext(Services& services)
    : m_device(services),
      m_shaders(services),
      m_materials(services),
      m_meshes(services),
      m_world(services),
      m_figures(std::make_unique<FigureGeometry>(services)),
      m_shadowMap(std::make_unique<ShadowMap>(services)) {
    m_shaders->SwitchKeyword("_SOFT_SHADOWS", m_device->HasGraphicsCard());
    m_values.Set("_BlackPoint", Vec4(0));
    m_values.Set("_Exposure", Vec4(1));
    m_values.Set("_Gamma", Vec4(1));
    m_values.Set("_Gain", Vec4(1));
    m_values.Set("_Offset", Vec4(0));
}

RenderContext::~RenderContext() = default;

void RenderContext::BeginFrame() {
    m_world->BeginFrame();
    m_figures->BeginFrame();
    m_drawnTexture = nullptr;
    std::erase_if(m_temporaries,
                  [this](const Temporary& temporary) {    // of a size that nobody wants any more
                      return !temporary.name && temporary.usedIn + kKeptFrames < m_world->Frame();
                  });
    SetTarget(0, Whole(m_device->Size()));
    m_state = {};
    Clear(Color{0, 0, 0, 1}, true);
}

std::optional<Seen> RenderContext::Cull(const Camera& camera) {
    Seen seen;
    seen.view = camera.View();
    seen.layers = camera.layers;
    const Rect pixels = seen.view.Pixels();
    if (pixels.width < 1 || pixels.height < 1 || seen.view.far <= seen.view.near) return std::nullopt;

    const Frustum frustum(seen.view.ViewProjection());
    for (Renderer* renderer : m_world->Renderers()) {
        if (!camera.Sees(renderer->GetObject())) continue;
        const Bounds bounds = renderer->WorldBounds();
        if (!bounds.IsEmpty() && frustum.Touches(bounds)) renderer->AddTo(seen.draws);
    }
    seen.lights = m_world->Lights();
    std::stable_partition(seen.lights.begin(), seen.lights.end(), [](const Light* light) {
        return light->kind == Light::Kind::Spot && light->castsShadows;
    });
    return seen;
}

void RenderContext::SetTarget(TargetId target, const Rect& viewport) {
    m_target = target;
    m_viewport = viewport;
    m_device->SetTarget(target, viewport);
}

void RenderContext::ApplyCamera(const CameraView& view) {
    SetTarget(m_target, view.Pixels());
    m_values.Set(kViewProjection, view.ViewProjection());
    m_values.Set(kCameraPosition, view.position);
    m_values.Set(kCameraRight, view.rotation * Vec3(1, 0, 0));
    m_values.Set(kCameraUp, view.rotation * Vec3(0, 1, 0));
    m_values.Set("_AmbientSky", environment.ambientSky);
    m_values.Set("_AmbientHorizon", environment.ambientHorizon);
    m_values.Set("_AmbientGround", environment.ambientGround);
    m_values.Set("_FogColor", environment.fogColor);
    const float length = std::max(environment.fogEnd - environment.fogStart, 1e-3f);
    m_values.Set("_FogRange", Vec4(environment.fogStart, environment.hasFog ? 1 / length : 0,
                                   environment.hasFog ? environment.fogDensity : 0,
                                   static_cast<float>(environment.fogMode)));
    m_shaders->SwitchKeyword("_FOG_EXPONENTIAL", environment.hasFog && environment.fogMode > FogMode::Linear);
}

void RenderContext::Clear(const std::optional<Color>& color, bool depth) {
    const float far = 1;
    m_device->SetState({.scissor = m_viewport});
    m_device->Clear(color ? &*color : nullptr, depth ? &far : nullptr);
}

void RenderContext::DrawSky() {
    m_device->SetState({.cull = DrawState::Cull::None, .writesDepth = false});
    if (m_shaders->Use("sky", 0, m_values)) m_device->DrawFullScreen();
}

bool RenderContext::Use(const Material& material, int pass) {
    DrawState state = material.state;
    state.depthBias = m_state.depthBias;
    state.slopeBias = m_state.slopeBias;
    m_device->SetState(state);
    if (const ShaderValues::Value* gamma = m_values.Find(kGamma))
        m_shaders->SwitchKeyword("_HAS_GAMMA",
                                 gamma->numbers[0] != 1 || gamma->numbers[1] != 1 || gamma->numbers[2] != 1);
    return m_shaders->Use(material.shader, pass, m_values, material.hasValues ? &material.values : nullptr);
}

bool RenderContext::UseFor(const Material& material, Pass pass) {
    if (!IsCast(pass)) return Use(material, static_cast<int>(pass));
    DrawState state = m_state;
    state.cull = m_castsBothSides ? DrawState::Cull::None : DrawState::Cull::Back;
    state.writesColor = false;
    m_device->SetState(state);
    return m_shaders->Use("lit", static_cast<int>(pass), m_values);
}

void RenderContext::DrawOpaque(const Seen& seen) {
    std::vector<const MeshDraw*> draws;
    for (const MeshDraw& draw : seen.draws.meshes)
        if (!draw.material->isTransparent) draws.push_back(&draw);
    DrawMeshes(draws, Pass::Instances);
    std::vector<Figure*> small, large;
    for (Figure* figure : seen.draws.figures) {
        const float high = 2 * figure->WorldBounds().HalfSize().y;
        (seen.view.PixelsOf(high, figure->GetObject().Position()) < kSmallFigure ? small : large)
            .push_back(figure);
    }
    DrawFigures(small, Pass::Small);
    DrawFigures(large, Pass::World);
    // The ground last: most of what hides it has been drawn.
    m_world->Statics().ForEach(Frustum(seen.view.ViewProjection()), {.layers = seen.layers},
                               [this](const Mesh& mesh, const Material& material, int first, int count) {
                                   if (UseFor(material, Pass::World))
                                       m_device->Draw(m_meshes->Get(mesh, 0), first, count);
                               });
}

void RenderContext::DrawTransparent(const Seen& seen) {
    struct Item {
        float distance;
        const MeshDraw* mesh;
        Renderer* own;
    };
    std::vector<Item> items;
    const Vec3 forward = seen.view.Forward();
    const auto distance = [&](const Vec3& point) { return glm::dot(point - seen.view.position, forward); };
    for (const MeshDraw& draw : seen.draws.meshes)
        if (draw.material->isTransparent) items.push_back({distance(Vec3(draw.place[3])), &draw, nullptr});
    for (Renderer* own : seen.draws.ownDrawers)
        items.push_back({distance(own->WorldBounds().Centre()), nullptr, own});
    std::stable_sort(items.begin(), items.end(),
                     [](const Item& a, const Item& b) { return a.distance > b.distance; });
    for (const Item& item : items) {
        if (item.own) {
            item.own->Draw(*this, seen.view);
            continue;
        }
        std::vector<const MeshDraw*> one{item.mesh};
        DrawMeshes(one, Pass::Instances);
    }
    if (drawCanvases && m_target == 0) drawCanvases(seen.view.ViewProjection());
}

void RenderContext::DrawMeshes(std::vector<const MeshDraw*>& draws, Pass pass) {
    if (draws.empty()) return;
    std::sort(draws.begin(), draws.end(), [](const MeshDraw* a, const MeshDraw* b) {
        if (a->mesh != b->mesh) return std::less<>()(a->mesh, b->mesh);
        return a->firstIndex < b->firstIndex;
    });
    std::vector<Instance> instances;
    instances.reserve(draws.size());
    for (const MeshDraw* draw : draws) instances.emplace_back(draw->place, draw->color);
    m_meshes->SetInstances(instances);

    const bool isCast = IsCast(pass);
    for (size_t first = 0, next; first < draws.size(); first = next) {
        const MeshDraw& draw = *draws[first];
        for (next = first + 1; next < draws.size(); ++next)
            if (draws[next]->mesh != draw.mesh || draws[next]->firstIndex != draw.firstIndex ||
                (!isCast && !draws[next]->material->DrawsLike(*draw.material)))
                break;
        if (UseFor(*draw.material, pass))
            m_device->Draw(m_meshes->Get(*draw.mesh, first), draw.firstIndex, draw.indexCount,
                           static_cast<int>(next - first));
    }
}

void RenderContext::DrawFigures(std::span<Figure* const> figures, Pass pass) {
    for (Figure* figure : figures) m_figures->Add(*figure, m_world->Frame());
    const std::vector<FigureGeometry::Run> runs = m_figures->RunsOf(figures);
    if (runs.empty() || !UseFor(m_materials->Get("lit"), pass)) return;
    const MeshId mesh = m_figures->Upload();
    for (const FigureGeometry::Run& run : runs) m_device->Draw(mesh, run.firstIndex, run.indexCount);
}

TextureId RenderContext::DrawShadows(const Seen& seen, const Mat4& view, const Mat4& projection, int size,
                                     float slopeBias) {
    const Mat4 lightView = projection * view;
    const Frustum light(lightView), camera(seen.view.ViewProjection());
    DrawList casters;
    std::vector<Rect> areas;
    const auto addArea = [&](const Bounds& bounds) {
        if (const std::optional<Rect> area = AreaOf(bounds, lightView)) areas.push_back(*area);
    };
    for (Renderer* renderer : m_world->Renderers()) {
        if (!renderer->castsShadows) continue;
        Bounds bounds = renderer->WorldBounds();
        if (bounds.IsEmpty() || !light.Touches(bounds)) continue;
        const size_t meshes = casters.meshes.size(), figures = casters.figures.size();
        renderer->AddTo(casters);
        if (casters.figures.size() > figures) {
            const Bounds itself = bounds;
            const float reach = kShadowReach * (bounds.max.y - bounds.min.y);
            bounds.min -= Vec3(reach, 0, reach);
            bounds.max += Vec3(reach, 0, reach);
            if (camera.Touches(bounds))
                addArea(itself);
            else
                casters.figures.pop_back();
        }
        if (casters.meshes.size() > meshes && casters.meshes.back().moves) addArea(bounds);
    }

    std::vector<const MeshDraw*> still, moving;
    const uint64_t statics = m_world->Statics().Version();
    uint64_t key = Mixed(Mixed(0, &lightView, sizeof lightView), &statics, sizeof statics);
    for (const MeshDraw& draw : casters.meshes) {
        if (draw.material->isTransparent) continue;
        (draw.moves ? moving : still).push_back(&draw);
        if (draw.moves) continue;
        key = Mixed(key, &draw.place, sizeof draw.place);
        key = Mixed(key, &draw.mesh, sizeof draw.mesh) + draw.firstIndex;
    }

    const TargetId target = m_target;
    const Rect viewport = m_viewport;
    // The rim stays empty: whatever lies outside the map reads it, and is lit.
    const float within = static_cast<float>(std::max(size - 4, 1));
    const Rect inside{2, 2, within, within};
    const DrawState state = std::exchange(m_state, {.slopeBias = slopeBias, .scissor = inside});
    m_values.Set(kViewProjection, lightView);
    const TextureId map = m_shadowMap->Draw(
        size, {.key = key,
               .drawStill =
                   [&] {
                       m_world->Statics().ForEach(
                           light, {.castersAlone = true},
                           [this](const Mesh& mesh, const Material& material, int first, int count) {
                               if (UseFor(material, Pass::CastWorld))
                                   m_device->Draw(m_meshes->Get(mesh, 0), first, count);
                           });
                       DrawMeshes(still, Pass::CastInstances);
                   },
               .drawMoving =
                   [&] {
                       DrawMeshes(moving, Pass::CastInstances);
                       m_castsBothSides = false;
                       DrawFigures(casters.figures, Pass::CastWorld);
                       m_castsBothSides = true;
                   },
               .movingAreas = std::move(areas)});
    m_state = state;
    SetTarget(target, viewport);
    return map;
}
