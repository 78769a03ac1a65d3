/*
 * Carries out the drawing that a pipeline asks for. BeginFrame resets the state of the frame;
 * then, for each camera, Cull collects what is in view, ApplyCamera sets viewport and values, and
 * the Draw methods turn the collected lists into device calls. They share m_values, which the
 * programs read, and m_target, m_viewport and m_state, which say where and how to draw. DrawOpaque
 * can replace still things by a kept picture, which is why the order of shadows, sky and meshes
 * matters.
 */
#include "engine/gfx/RenderContext.h"

#include "engine/anim/Figure.h"
#include "engine/anim/FigureGeometry.h"
#include "engine/base/Fingerprint.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/CasterGeometry.h"
#include "engine/gfx/MeshStore.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/ShadowMap.h"
#include "engine/gfx/StaticGeometry.h"
#include "engine/gfx/StillPicture.h"

#include <algorithm>

namespace {
const Uniform kCameraPosition("_CameraPosition"), kCameraRight("_CameraRight"), kCameraUp("_CameraUp"),
    kGamma("_Gamma"), kSun("_MainLightColor");

// Up to so many pixels of height a figure's facets are too small to show the edge of a shadow.
constexpr float kSmallFigure = 130;

constexpr uint64_t kKeptFrames = 60;

Rect Whole(IVec2 size) { return {0, 0, static_cast<float>(size.x), static_cast<float>(size.y)}; }
}    // namespace

RenderContext::RenderContext()
    : m_figures(std::make_unique<FigureGeometry>()),
      m_solidCasters(std::make_unique<CasterGeometry>()),
      m_shadowMap(std::make_unique<ShadowMap>()),
      m_stillPicture(std::make_unique<StillPicture>()) {
    m_shaders->SwitchKeyword("_SOFT_SHADOWS", m_device->HasGraphicsCard());
    // A neutral grade, so that these values exist before a pipeline sets its own.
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
    m_stillPicture->BeginFrame();
    m_casters = {};
    m_areMoversCast = true;    // until somebody asks for shadows
    m_drawnTexture = nullptr;
    m_openSamples.clear();
    m_samples.clear();
    // Of a size that nobody wants any more.
    std::erase_if(m_temporaries, [this](const Temporary& temporary) {
        // A free texture last used in frame 100 stays through frame 160 and goes in 161. Adding on
        // the left avoids a subtraction that would wrap around in the first frames, as the
        // counters are unsigned.
        return !temporary.name && temporary.usedIn + kKeptFrames < m_world->Frame();
    });
    // Has to come before Clear, which takes its scissor from m_viewport.
    SetTarget(0, Whole(m_device->Size()));
    m_state = {};
    Clear(Color{0, 0, 0, 1}, true);
}

std::optional<Seen> RenderContext::Cull(const Camera& camera) {
    Seen seen;
    seen.view = camera.View();
    seen.layers = camera.layers;
    seen.isOnScreen = !camera.targetTexture;
    seen.hasSky = camera.clear == Camera::Clear::Sky;
    const Rect pixels = seen.view.Pixels();
    // Less than one pixel, or a far plane that isn't beyond the near one, leaves nothing to draw
    // and no usable projection.
    if (pixels.width < 1 || pixels.height < 1 || seen.view.far <= seen.view.near) return std::nullopt;

    const Frustum frustum(seen.view.ViewProjection());
    for (Renderer* renderer : m_world->Renderers()) {
        if (!camera.Sees(renderer->GetObject())) continue;
        const Bounds bounds = renderer->WorldBounds();
        if (!bounds.IsEmpty() && frustum.Touches(bounds)) renderer->AddTo(seen.draws);
    }
    seen.lights = m_world->Lights();
    return seen;
}

// Remembers both, because ApplyCamera later changes the viewport alone and ShowStillPicture has to
// find its way back to them.
void RenderContext::SetTarget(TargetId target, const Rect& viewport) {
    m_target = target;
    m_viewport = viewport;
    m_device->SetTarget(target, viewport);
}

void RenderContext::ApplyCamera(const CameraView& view) {
    SetTarget(m_target, view.Pixels());
    m_isSkyDrawn = false;
    m_values.Set(kViewProjection, view.ViewProjection());
    m_values.Set(kCameraPosition, view.position);
    m_values.Set(kCameraRight, view.rotation * Vec3(1, 0, 0));
    m_values.Set(kCameraUp, view.rotation * Vec3(0, 1, 0));
    m_values.Set("_AmbientSky", environment.ambientSky);
    m_values.Set("_AmbientHorizon", environment.ambientHorizon);
    m_values.Set("_AmbientGround", environment.ambientGround);
    m_values.Set("_FogColor", environment.fogColor);
    // Fog from 10 to 60 gives 1 / 50 = 0.02 per unit. The lower limit covers an end at or before
    // the start, and without fog the factor and the density are 0.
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
    // The flag is good for one call: a sky that came with the still picture isn't drawn again, and
    // the next call draws as usual.
    if (std::exchange(m_isSkyDrawn, false)) return;
    // Writes no depth, so that the sky can't hide what is drawn after it.
    m_device->SetState({.cull = DrawState::Cull::None, .writesDepth = false});
    if (m_shaders->Use("sky", 0, m_values)) m_device->DrawFullScreen();
}

bool RenderContext::Use(const Material& material, int pass) {
    DrawState state = material.state;
    // All else comes from the material, but the slope bias belongs to the moment and has to
    // survive the change of material.
    state.slopeBias = m_state.slopeBias;
    m_device->SetState(state);
    SwitchGamma();
    return m_shaders->Use(material.shader, pass, m_values, material.hasValues ? &material.values : nullptr);
}

void RenderContext::SwitchGamma() {
    if (const ShaderValues::Value* gamma = m_values.Find(kGamma))
        m_shaders->SwitchKeyword("_HAS_GAMMA",
                                 gamma->numbers[0] != 1 || gamma->numbers[1] != 1 || gamma->numbers[2] != 1);
}

bool RenderContext::IsOfPoints(const Material& material) {
    return material.values.Find(kPointSize) != nullptr;
}

bool RenderContext::UseFor(const Material& material, Pass pass) {
    if (!IsCast(pass)) return Use(material, static_cast<int>(pass));
    // A caster ignores its material's state: only depth is written, with the bias and scissor of
    // the moment. Back faces are left out only while m_castsBothSides is off.
    DrawState state = m_state;
    state.cull = m_castsBothSides ? DrawState::Cull::None : DrawState::Cull::Back;
    state.writesColor = false;
    m_device->SetState(state);
    // Only the shader of points knows how large they are.
    if (IsOfPoints(material))
        return m_shaders->Use(material.shader, static_cast<int>(pass), m_values, &material.values);
    return m_shaders->Use("lit", static_cast<int>(pass), m_values);
}

void RenderContext::DrawOpaque(const Seen& seen) {
    std::vector<const MeshDraw*> moving, still;
    for (const MeshDraw& draw : seen.draws.meshes)
        if (!draw.material->isTransparent) (draw.moves ? moving : still).push_back(&draw);
    // Comes before DrawMovingShadows, because ShowStillPicture refuses once the movers are in the
    // shadow map: the picture may hold the shadows of still things only. LayMovingShadows then
    // puts the others over it. Without a picture, the still meshes join the moving ones and the
    // statics follow at the end.
    const bool isStillShown = ShowStillPicture(seen, still);
    m_isSkyDrawn = isStillShown;
    DrawMovingShadows();
    if (isStillShown)
        LayMovingShadows(seen);
    else
        moving.insert(moving.end(), still.begin(), still.end());
    DrawMeshes(moving, Pass::Instances);
    std::vector<Figure*> small, large;
    for (Figure* figure : seen.draws.figures) {
        // The bounds give half the height, so a half size of 0.9 counts as 1.8 before it is turned
        // into pixels.
        const float high = 2 * figure->WorldBounds().HalfSize().y;
        (seen.view.PixelsOf(high, figure->GetObject().Position()) < kSmallFigure ? small : large)
            .push_back(figure);
    }
    DrawFigures(small, Pass::Small);
    DrawFigures(large, Pass::World);
    if (!isStillShown) DrawStatics(seen);    // the ground last: most of what hides it has been drawn
}

void RenderContext::DrawStatics(const Seen& seen) {
    m_world->Statics().ForEach(Frustum(seen.view.ViewProjection()), {.layers = seen.layers},
                               [this](const Mesh& mesh, const Material& material, int first, int count) {
                                   if (UseFor(material, Pass::World))
                                       m_device->Draw(m_meshes->Get(mesh, 0), first, count);
                               });
}

bool RenderContext::ShowStillPicture(const Seen& seen, const std::vector<const MeshDraw*>& still) {
    // Only where the processor draws is a copy so much cheaper.
    if (!seen.isOnScreen || !seen.hasSky || m_drawnTexture || m_areMoversCast || m_device->HasGraphicsCard())
        return false;
    // Settles the keyword before the programs go into the key. The key has to cover whatever
    // changes the look of the still things, or two different views would share one picture.
    SwitchGamma();
    Fingerprint key;
    key.Add(m_device->Size());
    key.Add(m_viewport);
    key.Add(m_casters.key);
    key.Add(m_picturesDrawn);
    for (const std::string& layer : seen.layers) key.Add(std::hash<std::string>()(layer));
    m_shaders->AddTo(key, "lit", static_cast<int>(Pass::World), m_values);
    m_shaders->AddTo(key, "lit", static_cast<int>(Pass::Instances), m_values);
    for (const MeshDraw* draw : still) {
        key.Add(draw->mesh);
        key.Add(draw->firstIndex);
        key.Add(draw->material);
        key.Add(draw->place);
        key.Add(draw->color);
    }
    const auto draw = [&](bool inSun) {
        // A copy, since Set below overwrites the value and Take puts it back. _MainLightColor must
        // have been set before, as the result of Find isn't checked.
        const ShaderValues::Value sun = *m_values.Find(kSun);
        if (!inSun) m_values.Set(kSun, Vec4(0));
        m_shaders->SwitchKeyword("_SHARE_AS_ALPHA", !inSun);
        // DrawMeshes sorts the list it gets, and `still` belongs to the caller, who needs it again
        // if no picture is shown.
        std::vector<const MeshDraw*> draws = still;
        DrawMeshes(draws, Pass::Instances);
        DrawStatics(seen);
        // After ApplyCamera m_isSkyDrawn is false, and DrawOpaque raises it only when this is
        // over, so the sky does get into the picture.
        DrawSky();
        m_shaders->SwitchKeyword("_SHARE_AS_ALPHA", false);
        m_values.Take(kSun, sun);
    };
    const bool isShown = m_stillPicture->Show({key.Value(), m_viewport, draw});
    // Goes back to the camera's target whether or not a picture was shown, since the caller draws
    // on from here.
    m_device->SetTarget(m_target, m_viewport);
    return isShown;
}

void RenderContext::DrawTransparent(const Seen& seen) {
    struct Item {
        float distance;
        const MeshDraw* mesh;
        Renderer* own;
    };
    std::vector<Item> items;
    const Vec3 forward = seen.view.Forward();
    // Depth along the view, not the straight distance: a point 4 ahead and 3 aside counts as 4,
    // not 5.
    const auto distance = [&](const Vec3& point) { return glm::dot(point - seen.view.position, forward); };
    for (const MeshDraw& draw : seen.draws.meshes)
        if (draw.material->isTransparent) items.push_back({distance(Vec3(draw.place[3])), &draw, nullptr});
    for (Renderer* own : seen.draws.ownDrawers)
        items.push_back({distance(own->WorldBounds().Centre()), nullptr, own});
    // Stable, so that things at equal distance keep their order, meshes before renderers that draw
    // themselves, and don't flicker between frames.
    std::stable_sort(items.begin(), items.end(),
                     [](const Item& a, const Item& b) { return a.distance > b.distance; });
    for (const Item& item : items) {
        if (item.own) {
            item.own->Draw(*this, seen.view);
            continue;
        }
        // One at a time, because DrawMeshes would sort a longer list by mesh and lose the order
        // from far to near.
        std::vector<const MeshDraw*> one{item.mesh};
        DrawMeshes(one, Pass::Instances);
    }
    if (drawCanvases && seen.isOnScreen) drawCanvases(seen.view.ViewProjection());
}

void RenderContext::DrawMeshes(std::vector<const MeshDraw*>& draws, Pass pass) {
    if (draws.empty()) return;
    // Brings equal triangles together so that they can share a draw call. The material isn't part
    // of the order, and draws with the same triangles may end up in any order.
    std::sort(draws.begin(), draws.end(), [](const MeshDraw* a, const MeshDraw* b) {
        if (a->mesh != b->mesh) return std::less<>()(a->mesh, b->mesh);
        return a->firstIndex < b->firstIndex;
    });
    std::vector<Instance> instances;
    instances.reserve(draws.size());
    // Filled after the sorting: place i in this list belongs to draws[i], which is what lets
    // `first` below serve as the first instance too.
    for (const MeshDraw* draw : draws) instances.emplace_back(draw->place, draw->color);
    m_meshes->SetInstances(instances);

    const bool isCast = IsCast(pass);
    // Each round draws one run of equal triangles. If three draws share a mesh and an index, and
    // the third has a material that draws differently, there are two calls: first 0 with 2
    // instances, then first 2 with 1. For casters the material doesn't split a run.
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
    // One material serves all figures, so the program is set once for all runs. With no runs, or
    // no usable program, nothing is uploaded.
    if (runs.empty() || !UseFor(m_materials->Get("lit"), pass)) return;
    // Uploaded once, after all figures of the list have been added; the runs are ranges of indices
    // in this one mesh.
    const MeshId mesh = m_figures->Upload();
    for (const FigureGeometry::Run& run : runs) m_device->Draw(mesh, run.firstIndex, run.indexCount);
}
