#pragma once

#include "engine/gfx/Material.h"
#include "scene/pipeline/PostFXDraw.h"

#include <memory>

class RenderContext;
class RenderTexture;
struct VantorRenderSettings;

// The frozen picture behind a popup.
class FramebufferCache {
public:
    explicit FramebufferCache(const VantorRenderSettings& settings);
    ~FramebufferCache();

    bool IsFrameCached() const { return m_framebufferCache != nullptr; }
    void CreateCache(RenderContext& context, bool blur);    // keeps what the camera target shows
    void ReuseCache(RenderContext& context, const Color& tint, const Color& offset);    // draws it there
    void ReleaseCache();
    // Keeps it, and shows at once what it kept.
    void DebugCacheGeneration(RenderContext& context, bool blur);

private:
    Material m_blitMaterial;
    PostFXDraw m_blur;
    std::unique_ptr<RenderTexture> m_framebufferCache;
};
