#pragma once

#include "core/RenderController.h"
#include "engine/scene/Component.h"

class Camera;

// Lets the camera of a small scene behind a full-screen view fly in, each time the scene is shown.
class SceneCameraRig : public Component {
protected:
    void OnSwitchOn() override;
    void OnSwitchOff() override { m_renderController->ReleaseFps(this); }

private:
    struct Pose {
        Vec3 position{0}, forward{0, 0, 1};
    };
    void Place(const Pose& pose);

    Camera* m_fromCamera = nullptr;    // where the flight begins; itself it shows nothing
    float m_duration = 1;              // seconds

    Injected<RenderController> m_renderController;
    Pose m_start, m_end;
    bool m_initialized = false;

    HAS_FIELDS(SceneCameraRig);
};
