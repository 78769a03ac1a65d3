#include "films/shredder/ShredderCamera.h"

#include "engine/gfx/Camera.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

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
