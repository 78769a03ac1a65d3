#pragma once

#include "engine/base/Event.h"
#include "engine/gfx/CameraView.h"
#include "engine/scene/Component.h"
#include "scene/pipeline/CameraSettings.h"

class Camera;

// Beside a camera: how the pipeline draws it, which part of the screen it fills, and who wants to know when
// it zooms.
class VantorRenderPipelineCamera : public Component {
public:
    CameraSettings& Settings() { return m_settings; }
    const CameraSettings& Settings() const { return m_settings; }
    Camera& GetCamera() const;

    float NearClipPlane() const;
    float FarClipPlane() const;
    void SetNearClipPlane(float distance);
    void SetFarClipPlane(float distance);
    Mat4 ProjectionMatrix() const;
    void SetProjectionMatrix(const Mat4& projection);
    void ResetProjectionMatrix();
    Ray ScreenPointToRay(Vec2 pixel) const;

    float FieldOfView() const;
    void SetFieldOfView(float degrees);
    Event<float> onCameraFovChanged;    // when picture and rays are already those of the new view

    // Draws only this part of the screen, and leaves everything where it stands in the full picture, however
    // the camera zooms. The same as Camera::CropTo.
    void SetScissorRect(Vec2 min, Vec2 max);
    void UpdateScissorRect();
    void UpdateAspect();

protected:
    void OnCreate() override;

private:
    CameraSettings m_settings;
    mutable Camera* m_camera = nullptr;

    HAS_FIELDS(VantorRenderPipelineCamera);
};
