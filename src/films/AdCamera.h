#pragma once

#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"

class Camera;

// Glides its camera from one place to another: it moves first and turns afterwards.
class AdCamera : public Component {
public:
    bool autostart = false;           // with the scene
    float autostartDelay = 0.2f;      // real seconds
    Camera* startCamera = nullptr;    // only tell places
    Camera* endCamera = nullptr;
    Ease ease = Ease::OutQuad;
    float duration = 5;    // of moving, and again of turning

    struct Pose {
        Vec3 position{0};
        Quat rotation{1, 0, 0, 0};
    };

    // Between the two cameras of the scene; where one is missing, from or to its own place. Without either it
    // stays.
    void StartCameraMovement();
    void CreateTween(const Pose& from, const Pose& to);

protected:
    void Start() override;

private:
    Injected<Tweens> m_tweens;

    HAS_FIELDS(AdCamera);
};
