/*
 * Turns the camera's field of view into cone, distance and shadow settings of a light. It applies
 * the current view at switch-on and then follows the change event, while LateUpdate restores the
 * light parent's world rotation after whatever carried it has moved.
 */
#include "scene/camera/SpotLightAngle.h"

#include "engine/gfx/Light.h"
#include "scene/pipeline/VantorRenderPipelineCamera.h"

#include <algorithm>
#include <cmath>

FIELDS(SpotLightAngle, Component, required(m_camera), required(m_lightParent), required(m_light),
       optional(m_fovMin), optional(m_fovMax), optional(m_spotMin), optional(m_spotMax), optional(m_posZMin),
       optional(m_posZMax), optional(m_shadowNearMin), optional(m_shadowNearMax))

void SpotLightAngle::OnSwitchOn() {
    if (!m_camera || !m_lightParent || !m_light) return;    // the file's fault has been told
    // Taken only once: at a later switch-on the carrier may have turned it already.
    if (!std::exchange(m_rotationCaptured, true)) m_rotation = m_lightParent->Rotation();
    UpdateSpotAngle(m_camera->FieldOfView());
    m_subscriptions.Listen(m_camera->onCameraFovChanged, [this](float fov) { UpdateSpotAngle(fov); });
}

void SpotLightAngle::LateUpdate() {
    if (m_rotationCaptured) m_lightParent->SetRotation(m_rotation);
}

void SpotLightAngle::UpdateSpotAngle(float fov) {
    const float span = m_fovMax - m_fovMin;
    // A view of 27.5 between 16 and 39 gives 0.5, so a cone of 13 degrees and z = 275. Views
    // outside the range keep the end values.
    const float share = span == 0 ? 0 : std::clamp((fov - m_fovMin) / span, 0.0f, 1.0f);
    m_light->outerAngle = std::lerp(m_spotMin, m_spotMax, share);
    Vec3 place = m_lightParent->LocalPosition();
    place.z = std::lerp(m_posZMin, m_posZMax, share);
    m_lightParent->SetLocalPosition(place);
    if (m_shadowNearMin > 0 || m_shadowNearMax > 0)
        m_light->shadowNear = std::lerp(m_shadowNearMin, m_shadowNearMax, share);
}
