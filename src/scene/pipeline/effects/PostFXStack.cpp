/*
 * Draws a camera's finished picture to its target through bloom and a colour lookup. Both methods
 * record into a command list of their own, with m_draw as the shared means of drawing, and execute
 * it before they return. Setup has to run before Render for the same camera: it renders the lookup
 * table from the grade, and Render lets go of that table at its end.
 */
#include "scene/pipeline/effects/PostFXStack.h"

#include "engine/gfx/RenderContext.h"
#include "scene/pipeline/VantorCamera.h"
#include "scene/pipeline/effects/LutRenderer.h"
#include "scene/pipeline/effects/PostFXBloom.h"

void PostFXStack::Setup(RenderContext& context, const VantorCamera& camera) {
    CommandList commands("Post FX");
    LutRenderer::RenderLut(commands, m_draw, camera.Settings().postFXSettings.m_colorGradeSettings);
    context.Execute(commands);
}

void PostFXStack::Render(RenderContext& context, const VantorCamera& camera, Uniform source) {
    const Uniform bloomed("_BloomResult");
    const BloomSettings& bloom = camera.Settings().postFXSettings.m_bloom;
    const Camera& eye = camera.GetCamera();
    // Bloom starts at half size, in whole pixels. With ignoreRenderScale the half comes from the
    // camera's own pixels, so 1920 x 1080 gives 960 x 540 whatever the final size is.
    const IVec2 size(camera.FinalPixelWidth(), camera.FinalPixelHeight());
    const IVec2 halfSize = (bloom.ignoreRenderScale ? IVec2(eye.PixelWidth(), eye.PixelHeight()) : size) / 2;
    const bool hasBloom = PostFXBloom::IsWanted(bloom, halfSize);

    CommandList commands("Post FX");
    if (hasBloom) PostFXBloom::DoBloom(commands, m_draw, bloom, source, bloomed, size, halfSize);
    m_draw.DrawFinal(commands, hasBloom ? bloomed : source, Surface::CameraTarget(), eye.viewport,
                     PostFXDraw::Pass::Final);
    // Only after the final draw, which still reads it. Without bloom nothing was made under this
    // name; source is left to the caller.
    if (hasBloom) commands.Release(bloomed);
    LutRenderer::Dispose(commands);
    context.Execute(commands);
}
