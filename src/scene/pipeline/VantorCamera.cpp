/*
 * Works out once, on construction, the size and samples at which a camera is drawn this frame; the
 * other methods only read the result and the settings. It keeps pointers to both camera and
 * settings, so these must outlive it.
 */
#include "scene/pipeline/VantorCamera.h"

#include "engine/gfx/RenderTexture.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"

#include <algorithm>

namespace {
const CameraSettings kUsualCamera;
}

VantorCamera::VantorCamera(Camera& camera)
    : m_camera(&camera), m_pipelineCamera(camera.GetObject().Get<VantorRenderPipelineCamera>()) {
    m_settings = m_pipelineCamera ? &m_pipelineCamera->Settings() : &kUsualCamera;
    if (m_pipelineCamera) m_pipelineCamera->UpdateAspect();
    // A texture's own size and samples win over scale, blur and MSAA.
    if (const RenderTexture* texture = TargetTexture()) {
        m_finalPixelWidth = texture->Size().x;
        m_finalPixelHeight = texture->Size().y;
        m_msaaSamples = texture->Info().samples;
        return;
    }
    const float scale = m_settings->renderScale;
    const auto size = [&](int pixels) {
        // 1920 pixels at a scale of 0.75 are 1440, and 720 with blur.
        const int scaled = static_cast<int>(scale * static_cast<float>(pixels));
        return std::max(m_settings->blur ? scaled / 2 : scaled, 1);
    };
    m_finalPixelWidth = size(camera.PixelWidth());
    m_finalPixelHeight = size(camera.PixelHeight());
    if (!m_settings->blur) m_msaaSamples = static_cast<int>(m_settings->MSAA);
}

Vec4 VantorCamera::BufferSizeShaderConstant() const {
    const Vec2 size(m_finalPixelWidth, m_finalPixelHeight);
    return {1 / size.x, 1 / size.y, size.x, size.y};
}

bool VantorCamera::IsScaled() const {
    return m_settings->renderScale < 0.95f || m_settings->renderScale > 1.05f;
}

CameraSettings::FogMode VantorCamera::FogMode() const {
    using Mode = CameraSettings::FogMode;
    // Relies on the order Off, Vertex, Fragment: blur lowers Fragment to Vertex and leaves Off
    // alone.
    return m_settings->blur ? std::min(m_settings->fogMode, Mode::Vertex) : m_settings->fogMode;
}
