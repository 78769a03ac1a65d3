/*
 * Works on the camera of the same object and keeps its crop, aspect and projection in step with
 * the settings. The accessors go through GetCamera, which finds or adds the camera on first use.
 * Changing the field of view or the scissor rectangle also works out the aspect anew.
 */
#include "scene/pipeline/VantorRenderPipelineCamera.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderTexture.h"

#include <algorithm>

FIELDS(VantorRenderPipelineCamera, Component, optional(m_settings))

void VantorRenderPipelineCamera::OnCreate() {
    m_settings.Validate();
    // The full rectangle, 0 to 1, is passed over: with cropping off, UpdateScissorRect would clear
    // a projection the camera already has.
    if (m_settings.viewportRectMin != Vec2(0) || m_settings.viewportRectMax != Vec2(1)) UpdateScissorRect();
}

Camera& VantorRenderPipelineCamera::GetCamera() const {
    // The pointer is kept without owning the camera and is not looked up again, so the camera must
    // not be removed before this component.
    if (!m_camera) m_camera = GetObject().Get<Camera>();
    if (!m_camera) m_camera = &GetObject().Add<Camera>();    // a file may have forgotten it
    return *m_camera;
}

float VantorRenderPipelineCamera::NearClipPlane() const { return GetCamera().near; }
float VantorRenderPipelineCamera::FarClipPlane() const { return GetCamera().far; }
void VantorRenderPipelineCamera::SetNearClipPlane(float distance) { GetCamera().near = distance; }
void VantorRenderPipelineCamera::SetFarClipPlane(float distance) { GetCamera().far = distance; }

Mat4 VantorRenderPipelineCamera::ProjectionMatrix() const { return GetCamera().View().Projection(); }
void VantorRenderPipelineCamera::SetProjectionMatrix(const Mat4& projection) {
    GetCamera().ownProjection = projection;
}
void VantorRenderPipelineCamera::ResetProjectionMatrix() { GetCamera().ownProjection = std::nullopt; }

Ray VantorRenderPipelineCamera::ScreenPointToRay(Vec2 pixel) const { return GetCamera().RayThrough(pixel); }

float VantorRenderPipelineCamera::FieldOfView() const { return GetCamera().fieldOfView; }

void VantorRenderPipelineCamera::SetFieldOfView(float degrees) {
    GetCamera().fieldOfView = degrees;
    // A matrix given to SetProjectionMatrix does not outlast a zoom; whoever needs it has to set
    // it again.
    ResetProjectionMatrix();
    UpdateAspect();
    onCameraFovChanged.Raise(degrees);
}

void VantorRenderPipelineCamera::SetScissorRect(Vec2 min, Vec2 max) {
    m_settings.viewportRectMin = min;
    m_settings.viewportRectMax = max;
    // Without this flag UpdateScissorRect would remove the crop instead of setting it.
    m_settings.scissorViewportRect = true;
    UpdateAspect();
    UpdateScissorRect();
}

void VantorRenderPipelineCamera::UpdateScissorRect() {
    Camera& camera = GetCamera();
    if (!m_settings.scissorViewportRect) {
        camera.isCropped = false;
        camera.ownProjection = std::nullopt;
        return;
    }
    // From two corners to a corner and a size: (0.25, 0) and (0.75, 1) become {0.25, 0, 0.5, 1}.
    const Vec2 min = m_settings.viewportRectMin, size = m_settings.viewportRectMax - min;
    camera.CropTo({min.x, min.y, size.x, size.y});
}

void VantorRenderPipelineCamera::UpdateAspect() {
    Camera& camera = GetCamera();
    if (!camera.targetTexture) {
        camera.aspect = 0;
        return;
    }
    const Vec2 size = camera.targetTexture->Size();
    // The wider of view and texture wins: for a texture of 512 x 256 a view of 1.5 becomes 2,
    // while one of 2.2 stays.
    camera.aspect = std::max(camera.View().aspect, size.x / size.y);
}
