/*
 * Keeps a frame by itself while paused: the first Render draws and stores it, later ones only show
 * it. The callback does not wait for that and runs within PauseRendering.
 */
#include "scene/pipeline/earlier/VantorRenderPipelineDeprecated.h"

#include "scene/pipeline/VantorCamera.h"

void VantorRenderPipelineDeprecated::PauseRendering(bool, bool, std::function<void()> onCacheCreated) {
    m_paused = true;
    if (onCacheCreated) onCacheCreated();    // popups wait for it
}

void VantorRenderPipelineDeprecated::Render(RenderContext& context, std::span<Camera* const> cameras) {
    if (m_paused && m_keptFrame.IsFrameCached())
        return m_keptFrame.ReuseCache(context, {1, 1, 1, 1}, {0, 0, 0, 1});
    m_keptFrame.ReleaseCache();
    m_frameRenderer.RenderFrame(context, cameras);
    // Without cameras nothing is stored, so the next paused Render tries again.
    if (m_paused && !cameras.empty())
        m_keptFrame.DebugCacheGeneration(context, VantorCamera(*cameras.back()).Settings().blur);
}
