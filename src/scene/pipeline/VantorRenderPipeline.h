#pragma once

#include "engine/gfx/RenderPipeline.h"
#include "scene/pipeline/FramebufferCache.h"
#include "scene/pipeline/VantorFrameRenderer.h"

// How the game draws its scenes. While popups cover them it draws none: one finished frame stands behind the
// popups as a picture.
class VantorRenderPipeline : public RenderPipeline {
public:
    explicit VantorRenderPipeline(const VantorRenderSettings& settings = {})
        : m_frameRenderer(settings), m_framebufferCache(settings) {}

    void Render(RenderContext& context, std::span<Camera* const> cameras) override;

    void PauseRendering(bool cacheUi, bool blur, std::function<void()> onCacheCreated) override;
    void ResumeRendering() override;
    bool IsPaused() const { return m_paused; }

    // From now on another pipeline draws and freezes in place of this one, until none does.
    void StandAside(std::unique_ptr<RenderPipeline> other);

    // Rather than one for a little picture, of which nobody expects the finest.
    static bool IsGameCamera(const Camera& camera);

private:
    void Freeze(RenderContext& context);
    void TellCacheCreated();

    VantorFrameRenderer m_frameRenderer;
    FramebufferCache m_framebufferCache;
    std::unique_ptr<RenderPipeline> m_other;

    bool m_paused = false;
    bool m_cacheUi = false, m_blurCache = false;
    std::function<void()> m_onCacheCreated;    // until it has been called
};
