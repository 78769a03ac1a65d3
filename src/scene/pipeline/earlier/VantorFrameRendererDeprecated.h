#pragma once

#include "scene/pipeline/VantorFrameRenderer.h"

// A frame in the same order, under ambient light as spherical harmonics.
class VantorFrameRendererDeprecated : public VantorFrameRenderer {
public:
    explicit VantorFrameRendererDeprecated(const VantorRenderSettings& settings);

    void RenderFrame(RenderContext& context, std::span<Camera* const> cameras);
};
