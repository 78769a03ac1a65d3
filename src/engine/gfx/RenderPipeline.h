#pragma once

#include "engine/base/Math.h"
#include "engine/base/Services.h"

#include <functional>
#include <span>

class Camera;
class RenderContext;

// Decides what is drawn in a frame, and in which order. The game brings its own.
class RenderPipeline {
public:
    virtual ~RenderPipeline() = default;
    // Once a frame, also without any camera. The last camera is the main one.
    virtual void Render(RenderContext& context, std::span<Camera* const> cameras) = 0;

    // Freezes the picture of the scene with the next frame, if wanted with the interface in it, and blurred.
    // Until rendering resumes only this picture is drawn, times the tint plus the offset. The callback runs
    // in the frame that froze it. While already paused it runs at once, and nothing else changes; so it does
    // always in a pipeline that can't freeze anything.
    virtual void PauseRendering(bool /*cacheUi*/, bool /*blur*/, std::function<void()> onCacheCreated) {
        if (onCacheCreated) onCacheCreated();
    }
    virtual void ResumeRendering() {}    // from the next frame
    void SetCachedFramebufferColor(const Color& tint, const Color& offset) {
        m_cachedFramebufferTint = tint;
        m_cachedFramebufferOffset = offset;
    }
    const Color& CachedFramebufferTint() const { return m_cachedFramebufferTint; }
    const Color& CachedFramebufferOffset() const { return m_cachedFramebufferOffset; }

private:
    Color m_cachedFramebufferTint{1, 1, 1, 1}, m_cachedFramebufferOffset{0, 0, 0, 1};
};
