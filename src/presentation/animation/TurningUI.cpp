#include "presentation/animation/TurningUI.h"

#include "engine/base/Angles.h"

#include <cmath>

FIELDS(TurningUI, Component, optional(seconds))

void TurningUI::Update() {
    m_angle = std::fmod(m_angle - 360 * RealDeltaTime() / seconds, 360.0f);
    SetLocalRotation(FromAngles(Vec3(0, 0, m_angle)));
}
