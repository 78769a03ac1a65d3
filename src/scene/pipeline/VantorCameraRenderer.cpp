/*
 * Draws the scene for one camera and gets the picture to its target. Render picks one of three
 * paths, with effects, through a temporary texture or straight to the target, and each uses
 * ClearTargetAndDraw to fill its picture. The fog switch is shared by all cameras, so Render puts
 * it back at the end, while seen.view stays as the chosen path left it.
 */
#include "scene/pipeline/VantorCameraRenderer.h"

#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/gfx/StaticGeometry.h"
#include "engine/scene/Scene.h"
#include "scene/pipeline/VantorCamera.h"
#include "scene/pipeline/effects/CameraRenderer.h"

#include <cmath>
#include <utility>

namespace {
Vec4 AsVec4(const Color& color) { return {color.r, color.g, color.b, color.a}; }

// What the camera shows on its part of the screen, over the whole of a texture.
CameraView Filling(const CameraView& view, Vec2 size) {
    CameraView filling = view;
    // Fixed before viewport and screen change below, so that the picture keeps the proportions it
    // has on its part of the screen.
    filling.ownProjection = view.Projection();
    filling.viewport = {0, 0, 1, 1};
    filling.screen = size;
    return filling;
}
}    // namespace

VantorCameraRenderer::VantorCameraRenderer(const std::string& postFXShader)
    : m_postFXShader(postFXShader), m_postFX(postFXShader) {}

VantorCameraRenderer::~VantorCameraRenderer() = default;

void VantorCameraRenderer::Render(RenderContext& context, const VantorCamera& camera, Seen& seen) {
    // Fog belongs to the scene: the next camera finds it as it was.
    bool& hasFog = context.environment.hasFog;
    // Can only switch fog off: a scene without fog stays without, whatever the camera's settings
    // say.
    const bool hadFog = std::exchange(hasFog, hasFog && !camera.IsFogDisabled());

    const RenderTexture* texture = camera.TargetTexture();
    const Rect& viewport = camera.GetCamera().viewport;
    CommandList steps(camera.GetCamera().GetObject().Name());
    steps.BeginSample(steps.Name());
    steps.Set("RectCropToFullScreen", Vec4(viewport.x, viewport.width, viewport.y, viewport.height));
    steps.SetTarget(texture ? Surface(*texture) : Surface::CameraTarget());
    context.Execute(steps);

    const bool isBlurred = camera.Settings().blur;
    const Vec2 size(camera.FinalPixelWidth(), camera.FinalPixelHeight());
    if (camera.HasEffects()) {
        if (!m_effects) m_effects = std::make_unique<CameraRenderer>(m_postFXShader);
        seen.view = Filling(seen.view, size);
        m_effects->Render(context, camera, [&] { ClearTargetAndDraw(context, camera, seen); });
    } else if (isBlurred || (!texture && camera.NeedsIntermediate())) {
        // A blurred camera comes here even with a texture of its own; one that is only scaled or
        // smoothed comes here only for the screen.
        m_postFX.Setup(context, camera);
        seen.view = Filling(seen.view, size);
        ClearTargetAndDraw(context, camera, seen);
        isBlurred ? m_postFX.ApplyBlur(context, camera) : m_postFX.DrawFinal(context, camera);
    } else {
        ClearTargetAndDraw(context, camera, seen);
    }

    // Emptied first, or the steps from the start, carried out already, would run a second time.
    steps.Clear();
    steps.SetTarget(Surface::CameraTarget());
    steps.EndSample();
    context.Execute(steps);
    hasFog = hadFog;
}

void VantorCameraRenderer::ClearTargetAndDraw(RenderContext& context, const VantorCamera& camera,
                                              const Seen& seen) {
    using Clear = Camera::Clear;
    const Camera& own = camera.GetCamera();
    const CameraSettings& settings = camera.Settings();
    context.ApplyCamera(seen.view);
    // The second value is true for each mode listed before Nothing, so the order of that enum
    // matters here.
    context.Clear(own.clear == Clear::Color ? std::optional(own.background) : std::nullopt,
                  own.clear < Clear::Nothing);

    CommandList values("Camera");
    // Shadows sets this value for its map, so it has to be set again for each camera. A height of
    // 1080 and a projection factor of 1.732 give about 1871.
    values.Set("_GlobalPointScale",
               seen.view.Projection()[1][1] * static_cast<float>(camera.FinalPixelHeight()));
    values.SwitchKeyword("_NO_SHADOW_FILTERING", !camera.HasShadowFiltering());
    values.SwitchKeyword("_FOG_FRAGMENT", camera.FogMode() == CameraSettings::FogMode::Fragment);
    values.SwitchKeyword("_SKIP_GRADE", settings.skipGrade);
    if (!settings.skipGrade) {
        const Grade grade = BaseGrade(own.grade, settings);
        values.Set("_BlackPoint", grade.blackPoint);
        values.Set("_Exposure", grade.exposure);
        values.Set("_Gamma", grade.gamma);
        values.Set("_Gain", grade.gain);
        values.Set("_Offset", grade.offset);
    }
    context.Execute(values);
    DrawObjects(context, camera, seen);
}

void VantorCameraRenderer::DrawObjects(RenderContext& context, const VantorCamera& camera, const Seen& seen) {
    context.DrawOpaque(seen);
    // Only where nothing stands before it.
    if (camera.GetCamera().clear == Camera::Clear::Sky) context.DrawSky();
    context.DrawTransparent(seen);
}

// Tries each material, gathers the draws whose material Use turns down, and draws those with one
// error material instead.
void VantorCameraRenderer::DrawUnsupportedShaders(RenderContext& context, const VantorCamera& camera,
                                                  const Seen& seen) {
    constexpr int kInstances = 1;    // the pass by which meshes are drawn
    Material error;
    error.shader = "unsupported";
    error.isTransparent = true;    // comes last
    Seen left;
    left.view = seen.view;
    left.isOnScreen = false;
    // Takes the draw by value: swapping its material leaves the one in seen as it is.
    const auto add = [&](MeshDraw draw) {
        if (context.Use(*draw.material, kInstances)) return;
        draw.material = &error;
        left.draws.meshes.push_back(draw);
    };
    for (const MeshDraw& draw : seen.draws.meshes) add(draw);
    RenderWorld& world = camera.GetCamera().GetObject().GetScene().GetServices().Get<RenderWorld>();
    world.Statics().ForEach(
        Frustum(seen.view.ViewProjection()), {.layers = seen.layers},
        [&](const Mesh& mesh, const Material& material, int first, int count) {
            add({.mesh = &mesh, .firstIndex = first, .indexCount = count, .material = &material});
        });
    context.DrawTransparent(left);
}

Grade VantorCameraRenderer::BaseGrade(const Grade& own, const CameraSettings& settings) {
    // Squared with its sign kept, so that small settings act finely: -0.4 gives -0.16, which the
    // division by 10 below turns into -0.016.
    const float offset = settings.kOffset * std::abs(settings.kOffset);
    const Vec4 gamma = AsVec4(settings.gamma) * (settings.kGamma + 1);
    // Default settings leave the colour channels as they are: 0.5 - 0.5 adds 0, and 0 + 1
    // multiplies by 1. Gamma divides, so a kGamma of 1 halves it, and -1 must not occur. The
    // divisor's fourth part is 1, which keeps the camera's own.
    return {.blackPoint = own.blackPoint + AsVec4(settings.blackPoint) - Vec4(0.5f, 0.5f, 0.5f, 1),
            .exposure = own.exposure * AsVec4(settings.colorFilter) * (settings.postExposure + 1),
            .gamma = own.gamma / Vec4(Vec3(gamma), 1),
            .gain = own.gain * AsVec4(settings.gain),
            .offset = own.offset + (AsVec4(settings.offset) + offset - 0.5f) / 10.0f};
}
