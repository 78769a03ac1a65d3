#pragma once

#include "scene/pipeline/Lighting.h"
#include "scene/pipeline/VantorCameraRenderer.h"

#include <memory>
#include <span>

class Camera;

// A frame of the living scene: the pictures that others need first, the main camera last, all under the same
// lights and one shadow map.
class VantorFrameRenderer {
public:
    explicit VantorFrameRenderer(const VantorRenderSettings& settings)
        : VantorFrameRenderer(settings, std::make_unique<VantorCameraRenderer>(settings.postFXShader)) {}

    void RenderFrame(RenderContext& context, std::span<Camera* const> cameras);

protected:
    VantorFrameRenderer(const VantorRenderSettings& settings, std::unique_ptr<VantorCameraRenderer> cameras)
        : m_shadows(settings.shadows), m_cameraRenderer(std::move(cameras)) {}

    static void ClearView(RenderContext& context);    // black, with nothing before it

private:
    void RenderSecondary(RenderContext& context, Camera& camera);

    ShadowSettings m_shadows;
    Lighting m_lighting;
    std::unique_ptr<VantorCameraRenderer> m_cameraRenderer;
};
