#include "engine/gfx/Camera.h"
#include "engine/scene/Component.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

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

FIELDS(ShredderCamera, Component, required(startCamera), required(parentObject))

void ShredderCamera::Start() {
    m_offset = GetObject().Position() - parentObject->Position();
    m_initQuaternion = GetObject().Rotation();
}

void ShredderCamera::LateUpdate() {
    constexpr float kGlideSeconds = 3;
    m_camRate += DeltaTime() / kGlideSeconds;
    const float left = 1 - glm::clamp(m_camRate, 0.0f, 1.0f), blend = 1 - left * left;
    const Object &start = startCamera->GetObject(), &own = GetObject();
    const Vec3 behind = (own.Position() + parentObject->Position() + m_offset) * 0.5f;
    GetObject().SetRotation(glm::normalize(glm::slerp(start.Rotation(), m_initQuaternion, blend)));
    GetObject().SetPosition(glm::mix(start.Position(), behind, blend));
}
