#pragma once

#include "scene/pipeline/Lighting.h"
#include "scene/pipeline/VantorCameraRenderer.h"

#include <span>

class Camera;

// A frame of the living scene: the pictures that others need first, the main camera last, all under the same
// lights and one shadow map.
class VantorFrameRenderer {
public:
    explicit VantorFrameRenderer(const VantorRenderSettings& settings)
        : m_shadows(settings.shadows), m_cameraRenderer(settings.postFXShader) {}

    void RenderFrame(RenderContext& context, std::span<Camera* const> cameras);

private:
    void RenderSecondary(RenderContext& context, Camera& camera);

    ShadowSettings m_shadows;
    Lighting m_lighting;
    VantorCameraRenderer m_cameraRenderer;
};
