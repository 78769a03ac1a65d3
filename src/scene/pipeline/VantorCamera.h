#pragma once

#include "engine/gfx/Camera.h"
#include "scene/pipeline/CameraSettings.h"

class VantorRenderPipelineCamera;

// A camera for the length of a frame, with what follows from its settings. Cameras without any have the usual
// ones.
class VantorCamera {
public:
    explicit VantorCamera(Camera& camera);

    Camera& GetCamera() const { return *m_camera; }
    const CameraSettings& Settings() const { return *m_settings; }

    const RenderTexture* TargetTexture() const { return m_camera->targetTexture; }    // none: the screen
    int FinalPixelWidth() const { return m_finalPixelWidth; }                         // at which it is drawn
    int FinalPixelHeight() const { return m_finalPixelHeight; }
    // As shaders want it: a pixel's width and height, then the size.
    Vec4 BufferSizeShaderConstant() const;
    int MsaaSamples() const { return m_msaaSamples; }
    bool IsScaled() const;
    // Drawn into a texture of its own first, then copied to its place.
    bool NeedsIntermediate() const { return MsaaSamples() >= 2 || IsScaled(); }

    // Pictures for others have none, and a blurred one wouldn't show them.
    bool HasEffects() const { return m_settings->overridePostFX && !m_settings->blur && !TargetTexture(); }

    CameraSettings::FogMode FogMode() const;
    bool IsFogDisabled() const { return m_settings->fogMode == CameraSettings::FogMode::Off; }
    bool HasShadowFiltering() const { return m_settings->shadowFiltering && !m_settings->blur; }

private:
    Camera* m_camera;
    VantorRenderPipelineCamera* m_pipelineCamera;
    const CameraSettings* m_settings;
    int m_finalPixelWidth = 1, m_finalPixelHeight = 1;
    int m_msaaSamples = 1;
};
