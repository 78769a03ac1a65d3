#include "engine/gfx/Light.h"

#include "engine/gfx/RenderWorld.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

FIELDS(Light, Component, optional(kind), optional(color), optional(intensity), optional(range),
       optional(fades), optional(outerAngle), optional(innerAngle), optional(castsShadows),
       optional(shadowBias), optional(normalBias), optional(shadowNear))

namespace {
constexpr float kStep = 0.01f;     // of the range: what the light moves before its shadow map does
constexpr float kTurns = 65536;    // steps of a turn's numbers
constexpr float kMargin = 1.5f;    // degrees that cover such a step
}    // namespace

void Light::OnSwitchOn() { m_world->Enter(*this); }
void Light::OnSwitchOff() { m_world->Leave(*this); }

CameraView Light::ShadowView() const {
    CameraView view;
    // Whoever holds the light's direction against a moving parent does so to the last digit but one.
    const Quat turn = GetObject().Rotation() * kTurns;
    view.rotation =
        glm::normalize(Quat(std::round(turn.w), std::round(turn.x), std::round(turn.y), std::round(turn.z)));
    const float step = range * kStep;
    const Vec3 own = glm::conjugate(view.rotation) * GetObject().Position();
    view.position = view.rotation * (glm::round(own / step) * step);
    view.fieldOfView = std::min(std::ceil(outerAngle + kMargin), 170.0f);
    view.near = range * shadowNear / 10;
    view.far = range;
    return view;
}
