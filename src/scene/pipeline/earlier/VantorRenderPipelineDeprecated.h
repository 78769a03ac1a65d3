#pragma once

#include "engine/gfx/RenderPipeline.h"
#include "scene/pipeline/FramebufferCache.h"
#include "scene/pipeline/earlier/VantorFrameRendererDeprecated.h"

// The pipeline before VantorRenderPipeline, to compare pictures and costs with. Its frozen frame is plain: no
// tint, no interface in it, and soft only where its camera is blurred.
class VantorRenderPipelineDeprecated : public RenderPipeline {
public:
    explicit VantorRenderPipelineDeprecated(const VantorRenderSettings& settings = {})
        : m_frameRenderer(settings), m_keptFrame(settings) {}

    void Render(RenderContext& context, std::span<Camera* const> cameras) override;

    void PauseRendering(bool cacheUi, bool blur, std::function<void()> onCacheCreated) override;
    void ResumeRendering() override { m_paused = false; }

private:
    VantorFrameRendererDeprecated m_frameRenderer;
    FramebufferCache m_keptFrame;
    bool m_paused = false;
};
