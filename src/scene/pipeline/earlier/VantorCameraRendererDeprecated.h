#pragma once

#include "scene/pipeline/VantorCameraRenderer.h"

// Draws a camera as the older pipeline does: on the screen also what has no working shader.
class VantorCameraRendererDeprecated : public VantorCameraRenderer {
public:
    using VantorCameraRenderer::VantorCameraRenderer;

protected:
    void DrawObjects(RenderContext& context, const VantorCamera& camera, const Seen& seen) override;
};
