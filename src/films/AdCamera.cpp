/*
 * Picks two poses, puts its object at the first and takes it to the second with two tweens in
 * sequence.
 */
#include "films/AdCamera.h"

#include "engine/gfx/Camera.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

FIELDS(AdCamera, Component, optional(autostart), optional(autostartDelay), optional(startCamera),
       optional(endCamera), optional(ease), optional(duration))

void AdCamera::Start() {
    if (!autostart) return;
    // A delay under a hundredth of a second skips the routine and starts within this call.
    if (autostartDelay < 0.01f) return StartCameraMovement();
    Run([this]() -> Routine {
        co_await RealSeconds{autostartDelay};
        StartCameraMovement();
    });
}

void AdCamera::StartCameraMovement() {
    if (!startCamera && !endCamera) return;
    const auto poseOf = [this](const Camera* camera) {
        const Object& object = camera ? camera->GetObject() : GetObject();
        return Pose{object.Position(), object.Rotation()};
    };
    // Both poses are copied before CreateTween moves the object, since one of them may be its own
    // place.
    CreateTween(poseOf(startCamera), poseOf(endCamera));
}

void AdCamera::CreateTween(const Pose& from, const Pose& to) {
    GetObject().SetPosition(from.position);
    GetObject().SetRotation(from.rotation);
    // The poses are captured by value, because the tween still needs them after this method has
    // returned.
    const auto move = [this, from, to](float way) {
        GetObject().SetPosition(glm::mix(from.position, to.position, way));
    };
    const auto turn = [this, from, to](float way) {
        GetObject().SetRotation(glm::slerp(from.rotation, to.rotation, way));
    };
    m_tweens->MakeSequence(this)
        .Append(m_tweens->To(this, 0, 1, duration, move).SetEase(ease))
        .Append(m_tweens->To(this, 0, 1, duration, turn).SetEase(ease));
}
