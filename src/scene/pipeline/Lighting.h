#pragma once

#include "scene/pipeline/Shadows.h"

// Chooses the lights that shaders see, once a frame for all cameras: the first spot with shadows is the main
// light, one light is directional, and four more may be lamps of any kind.
class Lighting {
public:
    static constexpr int maxOtherLightCount = 4;

    void SetupLightsAndRenderShadow(RenderContext& context, Seen& seen, const ShadowSettings& settings);

    // The scene's ambient light once more, as spherical harmonics of the second order: rounder than three
    // colours by height. Shaders read them where the keyword "_AMBIENT_SH" is on.
    static void SetupSH(RenderContext& context);

private:
    const Light* SetupLights(RenderContext& context, const Seen& seen);    // the main one; may be none
    void SetupMainLight(RenderContext& context, const Light* light);

    Shadows m_shadows;
};
