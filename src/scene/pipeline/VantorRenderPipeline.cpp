/*
 * Draws live frames until it is paused, then shows one finished frame again and again.
 * PauseRendering only notes the request: the next Render draws once more, freezes the result,
 * calls back and lays the picture on the screen. After ResumeRendering, the next Render releases
 * the picture. Once StandAside has set another pipeline, drawing and pausing go to that one.
 */
#include "scene/pipeline/VantorRenderPipeline.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderContext.h"

#include <utility>

void VantorRenderPipeline::PauseRendering(bool cacheUi, bool blur, std::function<void()> onCacheCreated) {
    if (m_other) return m_other->PauseRendering(cacheUi, blur, std::move(onCacheCreated));
    // A second pause calls back at once and leaves the interface and blur choices of the first as
    // they were.
    if (m_paused) {
        if (onCacheCreated) onCacheCreated();
        return;
    }
    m_paused = true;
    m_cacheUi = cacheUi;
    m_blurCache = blur;
    m_onCacheCreated = std::move(onCacheCreated);
}

void VantorRenderPipeline::ResumeRendering() {
    if (m_other) m_other->ResumeRendering();
    m_paused = false;
    m_onCacheCreated = nullptr;    // whoever waited for a picture no longer wants one
}

void VantorRenderPipeline::Render(RenderContext& context, std::span<Camera* const> cameras) {
    if (m_other) return m_other->Render(context, cameras);
    const Color tint = CachedFramebufferTint(), offset = CachedFramebufferOffset();
    if (!m_paused && m_framebufferCache.IsFrameCached()) m_framebufferCache.ReleaseCache();
    if (!m_framebufferCache.IsFrameCached()) {
        m_frameRenderer.RenderFrame(context, cameras);
        if (!m_paused) return;
        // The callback still runs below, so nobody waits for a picture that is not coming.
        if (cameras.empty())
            m_paused = false;    // nothing to freeze
        else
            Freeze(context);
    }
    // The callback comes first: what it hides is already gone when the interface is drawn over the picture.
    TellCacheCreated();
    if (m_framebufferCache.IsFrameCached()) m_framebufferCache.ReuseCache(context, tint, offset);
}

void VantorRenderPipeline::StandAside(std::unique_ptr<RenderPipeline> other) {
    // Has to come before ResumeRendering, which drops the callback uncalled.
    TellCacheCreated();    // its popup waits
    ResumeRendering();
    m_framebufferCache.ReleaseCache();
    m_other = std::move(other);
}

bool VantorRenderPipeline::IsGameCamera(const Camera& camera) {
    constexpr int kLittle = 128;    // pixels across
    return camera.PixelWidth() > kLittle;
}

void VantorRenderPipeline::Freeze(RenderContext& context) {
    // Drawn before the copy is taken, so that the interface becomes part of the picture.
    if (m_cacheUi && context.drawFrozenInterface) context.drawFrozenInterface();
    m_framebufferCache.CreateCache(context, m_blurCache);
}

void VantorRenderPipeline::TellCacheCreated() {
    // The member is emptied before the call, so the callback runs once, and a new one stored from
    // inside it is not wiped.
    if (const auto tell = std::exchange(m_onCacheCreated, nullptr)) tell();
}
