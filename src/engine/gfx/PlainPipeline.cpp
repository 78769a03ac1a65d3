/*
 * Draws a frame: RenderScene starts it in the RenderContext and passes the world's cameras to the
 * pipeline. Render chooses the lights and asks for the shadow map once, from what the last camera
 * sees, then goes through the cameras in order, each with its own target, viewport, grade and
 * clearing. SetLights and SetShadows leave their results in the context's shared ShaderValues for
 * all cameras, so they have to run before the first one draws.
 */
#include "engine/gfx/PlainPipeline.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/Light.h"
#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderWorld.h"

#include <glm/ext/matrix_clip_space.hpp>

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {
constexpr size_t kMostLamps = 4;

// Where a spot's cone ends, as the factor and the summand for the cosine of the way to a point.
Vec4 SpotAngles(const Light& light) {
    // The angles span the whole cone, so this halves them: 90 degrees * pi / 360 is 45 degrees in
    // radians.
    const auto cosine = [](float degrees) { return std::cos(degrees * std::numbers::pi_v<float> / 360); };
    const float outer = cosine(light.outerAngle);
    // For 90 degrees outside and 60 inside, the factor is 1 / (0.866 - 0.707), about 6.3, and the
    // summand about -4.45: the result runs from 0 at the outer edge to 1 at the inner. The lower
    // limit keeps equal angles from dividing by zero.
    const float factor = 1 / std::max(cosine(light.innerAngle) - outer, 0.001f);
    return {factor, -outer * factor, 0, 0};
}

Vec4 PlaceOf(const Light& light) {
    return {light.GetObject().Position(), 1 / std::max(light.range * light.range, 0.00001f)};
}

Vec4 DirectionTo(const Light& light) { return {-light.GetObject().Forward(), 0}; }

void SetGrade(ShaderValues& values, const Grade& grade) {
    values.Set("_BlackPoint", grade.blackPoint);
    values.Set("_Exposure", grade.exposure);
    values.Set("_Gamma", grade.gamma);
    values.Set("_Gain", grade.gain);
    values.Set("_Offset", grade.offset);
}
}    // namespace

void RenderScene(Services& services) {
    RenderContext& context = services.Get<RenderContext>();
    context.BeginFrame();
    services.Get<RenderPipeline>().Render(context, services.Get<RenderWorld>().Cameras());
}

void PlainPipeline::Render(RenderContext& context, std::span<Camera* const> cameras) {
    if (cameras.empty()) return;
    // If the last camera can't show anything, none of them is drawn, since the lights are taken
    // from its view.
    const std::optional<Seen> main = context.Cull(*cameras.back());
    if (!main) return;
    SetLights(context, *main);

    for (const Camera* camera : cameras) {
        const bool isMain = camera == cameras.back();
        const std::optional<Seen> own = isMain ? std::nullopt : context.Cull(*camera);
        if (!isMain && !own) continue;
        const Seen& seen = isMain ? *main : *own;
        CommandList start(camera->GetObject().Name());
        if (camera->targetTexture)
            start.SetTarget(*camera->targetTexture);
        else
            start.SetTarget(Surface::CameraTarget());
        context.Execute(start);
        // Sets the viewport in the target that `start` has just chosen, and Clear keeps to that
        // viewport, so these three steps can't change places.
        context.ApplyCamera(seen.view);
        SetGrade(context.Values(), camera->grade);
        context.Clear(
            camera->clear == Camera::Clear::Color ? std::optional(camera->background) : std::nullopt,
            camera->clear < Camera::Clear::Nothing);
        if (camera->clear == Camera::Clear::Sky) context.DrawSky();
        context.DrawOpaque(seen);
        context.DrawTransparent(seen);
    }
}

void PlainPipeline::SetLights(RenderContext& context, const Seen& seen) const {
    ShaderValues& values = context.Values();
    const Light *sun = nullptr, *fill = nullptr;
    std::array<Vec4, kMostLamps> colors{}, places{}, directions{}, angles{};
    size_t lamps = 0;
    for (const Light* light : seen.lights) {
        // The first spot with shadows becomes the sun and the first directional light the fill;
        // further ones of these two kinds are dropped and don't become lamps. Other lights fill
        // the four places in order, and the rest are ignored.
        if (light->kind == Light::Kind::Spot && light->castsShadows) {
            if (!sun) sun = light;
        } else if (light->kind == Light::Kind::Directional) {
            if (!fill) fill = light;
        } else if (lamps < kMostLamps) {
            const bool isSpot = light->kind == Light::Kind::Spot;
            colors[lamps] = Vec4(light->FinalColor(), 1);
            places[lamps] = PlaceOf(*light);
            directions[lamps] = isSpot ? DirectionTo(*light) : Vec4(0);
            // Factor 0 and summand 1 give 1 for any direction, so a lamp that isn't a spot has no
            // cone.
            angles[lamps++] = isSpot ? SpotAngles(*light) : Vec4(0, 1, 0, 0);
        }
    }
    values.Set("_DirectionalLightColor", fill ? Vec4(fill->FinalColor(), 1) : Vec4(0, 0, 0, 1));
    values.Set("_DirectionalLightDirection", fill ? DirectionTo(*fill) : Vec4(0));
    values.Set("_OtherLightCount", static_cast<int>(lamps));
    values.Set("_OtherLightColors", std::span<const Vec4>(colors));
    values.Set("_OtherLightPositions", std::span<const Vec4>(places));
    values.Set("_OtherLightDirections", std::span<const Vec4>(directions));
    values.Set("_OtherLightSpotAngles", std::span<const Vec4>(angles));
    values.Set("_MainLightColor", sun ? Vec4(sun->FinalColor(), 1) : Vec4(0, 0, 0, 1));
    values.Set("_MainLightPosition", sun ? PlaceOf(*sun) : Vec4(0, 1, 0, 1));
    values.Set("_MainLightDirection", sun ? DirectionTo(*sun) : Vec4(0, 1, 0, 0));
    values.Set("_MainLightSpotAngles", sun ? SpotAngles(*sun) : Vec4(0, 1, 0, 0));
    CommandList switches("Lighting");
    switches.SwitchKeyword("_MAIN_LIGHT_NOATTENUATION", !sun || !sun->fades);
    switches.SwitchKeyword("_MAIN_LIGHT_NOCONE", !sun || !sun->fades);
    context.Execute(switches);
    SetShadows(context, seen, sun);
}

void PlainPipeline::SetShadows(RenderContext& context, const Seen& seen, const Light* sun) const {
    ShaderValues& values = context.Values();
    // Without a sun the same steps run with a map of one texel, so the shadow values and the
    // texture are set either way.
    const int size = sun ? shadowMapSize : 1;
    const CameraView light = sun ? sun->ShadowView() : CameraView();
    const Mat4 projection = light.Projection();
    // From clip space to the texture: 0 to 1 on all axes.
    Mat4 half(0.5f);
    // Halves and shifts: -1 becomes 0, 0 becomes 0.5 and 1 stays 1. The last 1 replaces the
    // diagonal's 0.5, so that w passes through unchanged.
    half[3] = Vec4(0.5f, 0.5f, 0.5f, 1);
    values.Set("_ShadowMatrix", half * projection * light.ToView());
    // 2 / (projection[0][0] * size) is a texel's width at distance 1, and 1.414213 makes it the
    // diagonal. With projection[0][0] = 1 and 2048 texels, a bias of 1 gives about 0.00138.
    values.Set("_NormalBias",
               sun ? sun->normalBias * 2 / (projection[0][0] * static_cast<float>(size)) * 1.414213f : 0);
    values.Set("_ShadowMapSize",
               Vec4(size, 1.0f / static_cast<float>(size), size, 1.0f / static_cast<float>(size)));
    values.SetTexture("_ShadowMap",
                      context.DrawShadows(seen, light.ToView(), projection, size, sun ? sun->shadowBias : 0));
}
