/*
 * Lets a camera's scene be drawn into a temporary target and passes that to the effects. The
 * commands that make and bind the target are executed before "draw" runs, and its release goes out
 * only after the effects have recorded their use of it.
 */
#include "scene/pipeline/effects/CameraRenderer.h"

#include "engine/gfx/RenderContext.h"
#include "scene/pipeline/VantorCamera.h"

void CameraRenderer::Render(RenderContext& context, const VantorCamera& camera,
                            const std::function<void()>& draw) {
    const Uniform frame("_CameraFrameBuffer");
    const int width = camera.FinalPixelWidth(), height = camera.FinalPixelHeight();
    m_postFX.Setup(context, camera);
    CommandList steps("Camera with effects");
    steps.GetTemporary(frame,
                       {.width = width,
                        .height = height,
                        .format = TextureInfo::Format::Rgba16F,
                        .samples = camera.MsaaSamples()},
                       true);
    steps.SetTarget(frame);
    steps.Set("_CameraBufferSize", camera.BufferSizeShaderConstant());
    context.Execute(steps);
    draw();
    m_postFX.Render(context, camera, frame);
    // Emptied before it is used again, or the target would be requested a second time.
    steps.Clear();
    steps.Release(frame);
    context.Execute(steps);
}
