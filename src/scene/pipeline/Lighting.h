#pragma once

#include "scene/pipeline/Shadows.h"

// Chooses the lights that shaders see, once a frame for all cameras: the first spot with shadows is the main
// light, one light is directional, and four more may be lamps of any kind.
class Lighting {
public:
    static constexpr int maxOtherLightCount = 4;

    void SetupLightsAndRenderShadow(RenderContext& context, Seen& seen, const ShadowSettings& settings);

private:
    const Light* SetupLights(RenderContext& context, const Seen& seen);    // the main one; may be none
    void SetupMainLight(RenderContext& context, const Light* light);

    Shadows m_shadows;
};
