/*
 * Works out one frame rate from a base rate and the wishes of the owners, and passes the freezing,
 * resuming and tinting of the picture on to the render pipeline. A change of the base or of a wish
 * ends in ApplyFps, which works the rate out anew.
 */
#include "core/RenderController.h"

#include "engine/gfx/RenderPipeline.h"
#include "engine/platform/Engine.h"

#include <algorithm>

void RenderController::RequestFps(const void* owner, FpsBoost boost) {
    m_fpsRequests[owner] = static_cast<int>(boost);
    ApplyFps();
}

void RenderController::ReleaseFps(const void* owner) {
    if (m_fpsRequests.Remove(owner)) ApplyFps();
}

void RenderController::SetBaseFps(int framesPerSecond) {
    m_baseFps = framesPerSecond;
    ApplyFps();
}

void RenderController::ApplyFps() {
    int rate = m_baseFps;
    // A wish can raise the rate but never lower it: a base of 30 with wishes of 60 and 120 gives
    // 120.
    for (const auto& [owner, wish] : m_fpsRequests) rate = std::max(rate, wish);
    m_engine->SetTargetFps(rate);
}

void RenderController::PauseRendering(bool cacheUI, bool blur, std::function<void()> onCacheCreated) {
    m_pipeline->PauseRendering(cacheUI, blur, std::move(onCacheCreated));
}

void RenderController::ResumeRendering() { m_pipeline->ResumeRendering(); }

void RenderController::SetCachedFramebufferColor(const Color& tint, const Color& offset) {
    m_pipeline->SetCachedFramebufferColor(tint, offset);
}

Color RenderController::FrameTint() const { return m_pipeline->CachedFramebufferTint(); }
Color RenderController::FrameOffset() const { return m_pipeline->CachedFramebufferOffset(); }
