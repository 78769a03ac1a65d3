/*
 * Enters its camera into the render world while switched on, and gathers the settings into a
 * CameraView on request. View reads the object's place anew each time, so a view taken earlier
 * doesn't follow the camera. The projection and cropping rules stay in CameraView.
 */
#include "engine/gfx/Camera.h"

#include "engine/base/Contains.h"
#include "engine/gfx/Device.h"
#include "engine/gfx/RenderTexture.h"
#include "engine/gfx/RenderWorld.h"

#include <algorithm>

FIELDS(Grade, NoBase, optional(blackPoint), optional(exposure), optional(gamma), optional(gain),
       optional(offset))
FIELDS(Camera, Component, optional(fieldOfView), optional(near), optional(far), optional(aspect),
       optional(keepsWidth), optional(flatHeight), optional(clear), optional(background), optional(order),
       optional(grade), optional(layers))

void Camera::OnSwitchOn() { m_world->Enter(*this); }
void Camera::OnSwitchOff() { m_world->Leave(*this); }

CameraView Camera::View() const {
    CameraView view;
    view.position = GetObject().Position();
    view.rotation = GetObject().Rotation();
    view.fieldOfView = fieldOfView;
    view.near = near;
    view.far = far;
    view.flatHeight = flatHeight;
    view.viewport = viewport;
    view.screen = targetTexture ? targetTexture->Size() : m_device->Size();
    view.isCropped = isCropped;
    const Rect pixels = view.Pixels();
    // A cropped view is a cut from the full picture and needs the full aspect. The left half of
    // 1600 x 900 gives 1600 / 900 cropped, but 800 / 900 otherwise.
    const Vec2 picture = isCropped ? view.screen : Vec2(pixels.width, pixels.height);
    view.aspect = aspect > 0 ? aspect : picture.x / std::max(picture.y, 1.0f);
    view.keepsWidth = keepsWidth;
    view.ownProjection = ownProjection;
    return view;
}

void Camera::CropTo(const Rect& part) {
    // A throwaway view does the clamping, so both classes cut alike.
    CameraView view;
    view.CropTo(part);
    viewport = view.viewport;
    isCropped = view.isCropped;
    ownProjection = std::nullopt;
}

bool Camera::Sees(const Object& object) const { return layers.empty() || Contains(layers, object.layer); }
