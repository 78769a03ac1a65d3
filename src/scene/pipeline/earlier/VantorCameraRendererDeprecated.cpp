/*
 * Draws the objects as the base class does and then, for cameras more than 128 pixels wide, adds
 * those whose shaders are unsupported.
 */
#include "scene/pipeline/earlier/VantorCameraRendererDeprecated.h"

#include "scene/pipeline/VantorCamera.h"
#include "scene/pipeline/VantorRenderPipeline.h"

void VantorCameraRendererDeprecated::DrawObjects(RenderContext& context, const VantorCamera& camera,
                                                 const Seen& seen) {
    VantorCameraRenderer::DrawObjects(context, camera, seen);
    if (VantorRenderPipeline::IsGameCamera(camera.GetCamera())) DrawUnsupportedShaders(context, camera, seen);
}
