/*
 * Sets the camera's angle once, at the start; later changes of the screen's size are not followed.
 */
#include "scene/camera/CameraFOV.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/Device.h"

#include <algorithm>

FIELDS(CameraFOV, Component)

void CameraFOV::Start() {
    const Vec2 screen = m_device->Size();
    if (Camera* camera = GetObject().Get<Camera>())
        camera->fieldOfView = FieldOfView(screen.y / screen.x, camera->fieldOfView);
}

// 24 degrees at 16:9, 29 at 20:9 and beyond.
float CameraFOV::FieldOfView(float aspect, float usual) {
    // At 2.0 this gives 24 + 5 * 0.5 = 26.5.
    return aspect < 1.777f ? usual : 24 + 5 * std::clamp((aspect - 1.777f) / 0.445f, 0.0f, 1.0f);
}
