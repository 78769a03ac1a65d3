/*
 * Keeps a copy of the camera target and later draws it back with a tint and an offset. CreateCache
 * fills a texture, either sharp or shrunk and blurred; ReuseCache draws that texture over the
 * whole target and can be repeated until ReleaseCache frees it. Both record their steps first and
 * then have the context execute them.
 */
#include "scene/pipeline/FramebufferCache.h"

#include "engine/gfx/RenderContext.h"
#include "engine/gfx/RenderTexture.h"
#include "scene/pipeline/VantorRenderSettings.h"

namespace {
constexpr int kBlurredShare = 16;    // of the screen's size each way; stretched over it again, it is soft
}

FramebufferCache::FramebufferCache(const VantorRenderSettings& settings) : m_blur(settings.postFXShader) {
    m_blitMaterial.shader = settings.blitCacheShader;
    m_blitMaterial.state = {.cull = DrawState::Cull::None, .testsDepth = false, .writesDepth = false};
    m_blitMaterial.hasValues = true;
}

FramebufferCache::~FramebufferCache() = default;

void FramebufferCache::ReleaseCache() { m_framebufferCache = nullptr; }

void FramebufferCache::CreateCache(RenderContext& context, bool blur) {
    using Pass = PostFXDraw::Pass;
    const IVec2 screen = context.GetDevice().Size(), size = blur ? screen / kBlurredShare : screen;
    // The new texture is made before the old one is freed, so for a moment both take up memory.
    m_framebufferCache = std::make_unique<RenderTexture>(
        context.GetDevice(), TextureInfo{.width = size.x, .height = size.y}, false);

    CommandList steps("Cached framebuffer");
    steps.BeginSample("Freeze");
    if (blur) {
        steps.GetTemporary("_GrabPass", {.width = screen.x, .height = screen.y});
        steps.Copy(Surface::CameraTarget(), "_GrabPass");
        // Each step gets its target, draws, then releases its source, which is why _Pass1 can be
        // used again two steps on at another size. A screen of 1920 by 1080 goes through 960 by
        // 540, 480 by 270 and 240 by 135 to 120 by 67.
        m_blur.CreateDrawRelease(steps, "_GrabPass", "_Pass1", screen / 2, Pass::Halve);
        m_blur.CreateDrawRelease(steps, "_Pass1", "_Pass2", screen / 4, Pass::Halve);
        m_blur.CreateDrawRelease(steps, "_Pass2", "_Pass1", screen / 8, Pass::Halve);
        m_blur.CreateDrawRelease(steps, "_Pass1", "_Pass3", size, Pass::BlurHorizontal);
        m_blur.Draw(steps, "_Pass3", *m_framebufferCache, Pass::BlurVertical);
        steps.Release("_Pass3");
    } else {
        steps.Copy(Surface::CameraTarget(), *m_framebufferCache);
    }
    steps.SetTarget(Surface::CameraTarget());
    steps.EndSample();
    context.Execute(steps);
}

void FramebufferCache::ReuseCache(RenderContext& context, const Color& tint, const Color& offset) {
    // Call only while IsFrameCached is true, as the texture is needed right here.
    m_blitMaterial.values.SetTexture("_MainTex", m_framebufferCache->Texture());
    m_blitMaterial.values.Set("_Tint", tint);
    m_blitMaterial.values.Set("_Offset", offset);
    CommandList steps("Cached framebuffer");
    steps.BeginSample(steps.Name());
    steps.SetTarget(Surface::CameraTarget());    // all of it, wherever the scene was drawn
    steps.DrawFullScreen(m_blitMaterial);
    steps.EndSample();
    context.Execute(steps);
}

void FramebufferCache::DebugCacheGeneration(RenderContext& context, bool blur) {
    CreateCache(context, blur);
    ReuseCache(context, {1, 1, 1, 1}, {0, 0, 0, 1});
}
