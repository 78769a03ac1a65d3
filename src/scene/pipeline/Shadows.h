#pragma once

#include "scene/pipeline/VantorRenderSettings.h"

class Light;
class RenderContext;
struct Seen;

// The one shadow map of a frame, for the main spot light.
class Shadows {
public:
    // Draws what this light can't see through, and tells all shaders. Without a light the map is a single
    // texel, and everything is lit.
    void Render(RenderContext& context, Seen& seen, const ShadowSettings& settings, const Light* light);
};
