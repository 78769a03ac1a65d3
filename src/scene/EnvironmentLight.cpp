/*
 * Hands three ambient colours, scaled by one intensity, to the environment of the render context
 * in each late update, and blacks them out when switched off. Lerp and Tween change only the
 * component's own fields, so a blend reaches the renderer through the next LateUpdate.
 */
#include "engine/base/Services.h"
#include "engine/gfx/RenderContext.h"
#include "engine/scene/Component.h"

#include <algorithm>

// The light that comes from everywhere: one colour from above, one from the horizon, one from the ground. All
// are linear. While it is off there is none.
class EnvironmentLight : public Component {
public:
    float intensity = 1;
    Color skyColor, horizonColor, groundColor;

    // Takes what lies between.
    void Lerp(const EnvironmentLight& a, const EnvironmentLight& b, float share);
    void Tween(const EnvironmentLight& a, const EnvironmentLight& b, float seconds);

protected:
    void LateUpdate() override;
    void OnSwitchOff() override;

private:
    Injected<RenderContext> m_context;

    HAS_FIELDS(EnvironmentLight);
};

FIELDS(EnvironmentLight, Component, optional(intensity), optional(skyColor), optional(horizonColor),
       optional(groundColor))

namespace {
// Alpha is dropped: the environment takes plain vectors.
Vec3 Times(const Color& color, float intensity) { return Vec3(color.r, color.g, color.b) * intensity; }

Color Between(const Color& a, const Color& b, float share) {
    return {a.r + (b.r - a.r) * share, a.g + (b.g - a.g) * share, a.b + (b.b - a.b) * share,
            a.a + (b.a - a.a) * share};
}
}    // namespace

void EnvironmentLight::LateUpdate() {
    Environment& environment = m_context->environment;
    environment.ambientSky = Times(skyColor, intensity);
    environment.ambientHorizon = Times(horizonColor, intensity);
    environment.ambientGround = Times(groundColor, intensity);
}

void EnvironmentLight::OnSwitchOff() {
    Environment& environment = m_context->environment;
    // Needed because the environment keeps the last values written; without it the light would
    // outlive its component.
    environment.ambientSky = environment.ambientHorizon = environment.ambientGround = Vec3(0);
}

void EnvironmentLight::Lerp(const EnvironmentLight& a, const EnvironmentLight& b, float share) {
    // A share outside 0 to 1 would overshoot both lights.
    share = std::clamp(share, 0.0f, 1.0f);
    intensity = a.intensity + (b.intensity - a.intensity) * share;
    skyColor = Between(a.skyColor, b.skyColor, share);
    horizonColor = Between(a.horizonColor, b.horizonColor, share);
    groundColor = Between(a.groundColor, b.groundColor, share);
}

void EnvironmentLight::Tween(const EnvironmentLight& a, const EnvironmentLight& b, float seconds) {
    // The two lights are held as references that can be tested, since either may be gone before
    // the time is up; the blend then stops where it is.
    Run([this, from = ObjRef(&a), to = ObjRef(&b), seconds]() -> Routine {
        for (float share = 0; share < 1 && from && to; share += DeltaTime() / seconds) {
            Lerp(*from, *to, share);
            co_await NextFrame{};
        }
        // The loop ends at the first share of 1 or more without showing it, so the exact end is
        // set here.
        if (from && to) Lerp(*from, *to, 1);
    });
}
