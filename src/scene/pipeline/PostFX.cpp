/*
 * Gives a camera a temporary texture to draw into and then brings the picture to its real target.
 * Setup comes first and makes the texture the target; once the scene is drawn, either ApplyBlur or
 * DrawFinal follows, and each gives the texture back. They share it by its name alone.
 */
#include "scene/pipeline/PostFX.h"

#include "engine/gfx/RenderContext.h"
#include "scene/pipeline/VantorCamera.h"

namespace {
constexpr const char* kPicture = "_PostFXSource";
}

void PostFX::Setup(RenderContext& context, const VantorCamera& camera) {
    const int width = camera.FinalPixelWidth(), height = camera.FinalPixelHeight();
    CommandList commands("Post FX");
    commands.GetTemporary(kPicture, {.width = width, .height = height, .samples = camera.MsaaSamples()},
                          true);
    commands.SetTarget(kPicture);
    commands.Set("_CameraBufferSize", camera.BufferSizeShaderConstant());
    context.Execute(commands);
}

// An eighth of the size is enough for something soft.
void PostFX::ApplyBlur(RenderContext& context, const VantorCamera& camera) {
    using Pass = PostFXDraw::Pass;
    const IVec2 size(camera.FinalPixelWidth(), camera.FinalPixelHeight());
    CommandList commands("Blur");
    m_draw.CreateDrawRelease(commands, kPicture, "_Prefilter", size / 2, Pass::Halve);
    // The name is free again, since the step before released the full picture; now it stands for
    // one of a quarter of the size.
    m_draw.CreateDrawRelease(commands, "_Prefilter", kPicture, size / 4, Pass::Halve);
    m_draw.CreateDrawRelease(commands, kPicture, "_BlurTargetA", size / 8, Pass::BlurHorizontal);
    m_draw.CreateDrawRelease(commands, "_BlurTargetA", "_BlurTargetB", size / 8, Pass::BlurVertical);
    // A texture is filled whole; the viewport counts only on the screen.
    if (camera.TargetTexture())
        m_draw.Draw(commands, "_BlurTargetB", *camera.TargetTexture());
    else    // a cropped camera leaves the rest of the screen alone, soft or not
        m_draw.DrawFinal(commands, "_BlurTargetB", Surface::CameraTarget(), camera.GetCamera().viewport);
    commands.Release("_BlurTargetB");
    context.Execute(commands);
}

void PostFX::DrawFinal(RenderContext& context, const VantorCamera& camera) {
    CommandList commands("Final");
    m_draw.DrawFinal(commands, kPicture, Surface::CameraTarget(), camera.GetCamera().viewport);
    commands.Release(kPicture);
    context.Execute(commands);
}
