#include "scene/pipeline/Lighting.h"

#include "engine/gfx/Light.h"
#include "engine/gfx/RenderContext.h"
#include "scene/pipeline/VantorMainSpotLight.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace {
const VantorMainSpotLightSettings kUsualSpotLight;

Vec4 ColorOf(const Light* light) { return light ? Vec4(light->FinalColor(), 1) : Vec4(0, 0, 0, 1); }

Vec4 PlaceOf(const Light& light) {
    return {light.GetObject().Position(), 1 / std::max(light.range * light.range, 0.00001f)};
}

Vec4 DirectionTo(const Light& light) { return {-light.GetObject().Forward(), 0}; }

// Where a spot's cone ends, as the factor and the summand for the cosine of the way to a point.
Vec4 SpotAngles(const Light& light) {
    const auto cosine = [](float degrees) { return std::cos(degrees * std::numbers::pi_v<float> / 360); };
    const float outer = cosine(light.outerAngle);
    const float factor = 1 / std::max(cosine(light.innerAngle) - outer, 0.001f);
    return {factor, -outer * factor, 0, 0};
}
}    // namespace

void Lighting::SetupLightsAndRenderShadow(RenderContext& context, Seen& seen,
                                          const ShadowSettings& settings) {
    CommandList sample("Lighting");
    sample.BeginSample(sample.Name());
    context.Execute(sample);
    m_shadows.Render(context, seen, settings, SetupLights(context, seen));
    sample.Clear();
    sample.EndSample();
    context.Execute(sample);
}

const Light* Lighting::SetupLights(RenderContext& context, const Seen& seen) {
    const Light *main = nullptr, *directional = nullptr;
    std::array<Vec4, maxOtherLightCount> colors{}, places{}, directions{}, angles{};
    size_t count = 0;
    for (const Light* light : seen.lights) {
        const bool isSpot = light->kind == Light::Kind::Spot;
        if (light->kind == Light::Kind::Directional) {
            if (!directional) directional = light;
        } else if (count == colors.size()) {
            continue;    // no spot behind the last lamp counts, not even as the main light
        } else if (isSpot && light->castsShadows && !main) {
            main = light;
        } else {    // a second spot with shadows shines without them
            colors[count] = ColorOf(light);
            places[count] = PlaceOf(*light);
            directions[count] = isSpot ? DirectionTo(*light) : Vec4(0);
            angles[count++] = isSpot ? SpotAngles(*light) : Vec4(0, 1, 0, 0);
        }
    }
    SetupMainLight(context, main);
    ShaderValues& values = context.Values();
    values.Set("_DirectionalLightColor", ColorOf(directional));
    values.Set("_DirectionalLightDirection", directional ? DirectionTo(*directional) : Vec4(0));
    values.Set("_OtherLightCount", static_cast<int>(count));
    if (count == 0) return main;
    values.Set("_OtherLightColors", std::span<const Vec4>(colors));
    values.Set("_OtherLightPositions", std::span<const Vec4>(places));
    values.Set("_OtherLightDirections", std::span<const Vec4>(directions));
    values.Set("_OtherLightSpotAngles", std::span<const Vec4>(angles));
    return main;
}

void Lighting::SetupSH(RenderContext& context) {
    // A lamp at each end of the three axes: four of the horizon's colour, and above and below two that are
    // twice as strong. What a surface gets of each falls from its front to its back as 1/4 + cos / 2 +
    // 5/32 (3 cos^2 - 1); half of the sum, so that one colour all round stays as bright as it is.
    const Environment& light = context.environment;
    const Vec3 horizon = light.ambientHorizon, sky = 2.0f * light.ambientSky,
               ground = 2.0f * light.ambientGround;
    const Vec3 upward = (sky - ground) / 4.0f;
    const Vec3 bulge = (sky + ground - 2.0f * horizon) * (5 / 64.0f);    // times 3 y^2 - 1
    const Vec3 even = (4.0f * horizon + sky + ground) / 8.0f + bulge / 2.0f;
    const char* const kNames[][2] = {{"_SHAr", "_SHBr"}, {"_SHAg", "_SHBg"}, {"_SHAb", "_SHBb"}};
    ShaderValues& values = context.Values();
    for (int i = 0; i < 3; ++i) {
        values.Set(kNames[i][0], Vec4(0, upward[i], 0, even[i]));     // times x, y, z, 1
        values.Set(kNames[i][1], Vec4(0, 0, -1.5f * bulge[i], 0));    // times xy, yz, zz, zx
    }
    values.Set("_SHC", Vec4(-1.5f * bulge, 0));    // times xx - yy
}

void Lighting::SetupMainLight(RenderContext& context, const Light* light) {
    ShaderValues& values = context.Values();
    values.Set("_MainLightColor", ColorOf(light));
    values.Set("_MainLightPosition", light ? PlaceOf(*light) : Vec4(0, 1, 0, 1));
    values.Set("_MainLightDirection", light ? DirectionTo(*light) : Vec4(0, 1, 0, 0));
    values.Set("_MainLightSpotAngles", light ? SpotAngles(*light) : Vec4(0, 1, 0, 0));

    const VantorMainSpotLight* own = light ? light->GetObject().Get<VantorMainSpotLight>() : nullptr;
    const VantorMainSpotLightSettings& settings = own ? own->m_settings : kUsualSpotLight;
    const bool fades = light && light->fades;
    CommandList switches("Main light");
    switches.SwitchKeyword("_MAIN_LIGHT_PHYSICAL", light && settings.physicalLight);
    switches.SwitchKeyword("_MAIN_LIGHT_NOATTENUATION", !fades || !settings.falloff);
    switches.SwitchKeyword("_MAIN_LIGHT_NOCONE", !fades || !settings.lightCone);
    context.Execute(switches);
}
