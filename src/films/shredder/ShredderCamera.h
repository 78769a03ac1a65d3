#pragma once

#include "engine/scene/Component.h"

class Camera;

// Shows the video's first picture for a moment, then glides behind the machine and stays there.
class ShredderCamera : public Component {
protected:
    void Start() override;
    void LateUpdate() override;

private:
    Camera* startCamera = nullptr;     // only tells the place
    Object* parentObject = nullptr;    // the machine
    Vec3 m_offset{0};                  // from there, where its file has put it
    Quat m_initQuaternion{1, 0, 0, 0};
    float m_camRate = -0.6f;    // of the glide; it begins at 0

    HAS_FIELDS(ShredderCamera);
};
