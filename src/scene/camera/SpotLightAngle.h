#pragma once

#include "engine/base/Event.h"
#include "engine/scene/Component.h"

class Light;
class VantorRenderPipelineCamera;

// Keeps a spotlight that travels with the camera matched to its zoom: the closer the view, the narrower the
// cone, and the finer the shadows. Its direction stays, whatever carries it.
class SpotLightAngle : public Component {
public:
    void UpdateSpotAngle(float fov);

protected:
    void OnSwitchOn() override;
    void LateUpdate() override;
    void OnSwitchOff() override { m_subscriptions.Clear(); }

private:
    VantorRenderPipelineCamera* m_camera = nullptr;
    Object* m_lightParent = nullptr;
    Light* m_light = nullptr;
    // Each pair: at the closest and at the widest view.
    float m_fovMin = 16, m_fovMax = 39;
    float m_spotMin = 8, m_spotMax = 18;               // degrees of the whole cone
    float m_posZMin = 226, m_posZMax = 324;            // of the parent, in its own parent
    float m_shadowNearMin = 0, m_shadowNearMax = 0;    // both 0: as the light says

    Quat m_rotation{1, 0, 0, 0};    // in the world
    bool m_rotationCaptured = false;
    Subscriptions m_subscriptions;

    HAS_FIELDS(SpotLightAngle);
};
