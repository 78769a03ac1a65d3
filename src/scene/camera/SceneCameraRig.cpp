/*
 * Flies its object from the pose of another camera to the pose it had when first switched on, and
 * repeats this at each later switch-on. Both poses are taken once, then a routine blends them with
 * an eased share. It asks for 60 frames a second during the flight and gives them back at its end,
 * or at switch-off if that comes sooner.
 */
#include "scene/camera/SceneCameraRig.h"

#include "engine/gfx/Camera.h"
#include "engine/scene/Tween.h"

#include <glm/common.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>

FIELDS(SceneCameraRig, Component, required(m_fromCamera), optional(m_duration))

void SceneCameraRig::OnSwitchOn() {
    if (!m_fromCamera) return;
    if (!std::exchange(m_initialized, true)) {    // later it may stand anywhere on its way
        const Object &from = m_fromCamera->GetObject(), &own = GetObject();
        m_start = {from.Position(), from.Forward()};
        m_end = {own.Position(), own.Forward()};
    }
    Run([this]() -> Routine {
        m_renderController->RequestFps(this, FpsBoost::Fps60);
        Place(m_start);
        // A duration of 0 skips the loop before anything is divided by it, and the end pose
        // follows at once.
        for (float time = 0; time < 1 && m_duration > 0;) {
            co_await NextFrame{};
            time += DeltaTime() / m_duration;
            const float share = Eased(Ease::OutCubic, std::min(time, 1.0f));
            Place({glm::mix(m_start.position, m_end.position, share),
                   glm::mix(m_start.forward, m_end.forward, share)});
        }
        Place(m_end);
        m_renderController->ReleaseFps(this);
    });
}

void SceneCameraRig::Place(const Pose& pose) {
    GetObject().SetPosition(pose.position);
    // A blend of two directions is shorter than 1, and the look rotation needs a unit vector.
    GetObject().SetRotation(glm::quatLookAtLH(glm::normalize(pose.forward), Vec3(0, 1, 0)));
}
