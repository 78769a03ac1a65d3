/*
 * Changes the camera's field of view while a single finger moves. The distance under the finger is
 * stored when the touch begins, and each move tries a row of angles for the one that comes closest
 * to it.
 */
#include "engine/base/Services.h"
#include "engine/gfx/Camera.h"
#include "engine/input/Touches.h"
#include "engine/scene/Component.h"

#include <cmath>
#include <limits>

// Zooms with one finger: what lay under it on the ground stays as far from the world's origin.
class CameraRigTest : public Component {
public:
    Camera* camera = nullptr;

protected:
    void Update() override;

private:
    float DistanceUnder(Vec2 pixel) const;    // of the ground there from the origin

    Injected<Touches> m_touches;
    float m_dist = 0;

    HAS_FIELDS(CameraRigTest);
};

FIELDS(CameraRigTest, Component, required(camera))

float CameraRigTest::DistanceUnder(Vec2 pixel) const {
    const Ray ray = camera->RayThrough(pixel);
    // The ground is y = 0: from a height of 10, with along.y at -0.5, the ray meets it at 20. A
    // level ray never does, so the camera's own distance stands in.
    return glm::length(ray.along.y == 0 ? ray.from : ray.At(-ray.from.y / ray.along.y));
}

void CameraRigTest::Update() {
    if (!camera || m_touches->All().size() != 1) return;
    const Touch& touch = m_touches->All().front();
    if (touch.phase == TouchPhase::Began) m_dist = DistanceUnder(touch.position);
    if (touch.phase != TouchPhase::Moved) return;

    constexpr float kNarrowest = 1.5f, kStep = 0.5f;
    constexpr int kSteps = 120;
    float best = kNarrowest, least = std::numeric_limits<float>::max();
    for (int i = 0; i < kSteps; ++i) {
        // DistanceUnder reads the camera, so each try has to be set on it, from 1.5 up to 61. The
        // best is put back after the loop.
        camera->fieldOfView = kNarrowest + kStep * static_cast<float>(i);
        const float error = std::abs(DistanceUnder(touch.position) - m_dist);
        if (error >= least) continue;
        least = error;
        best = camera->fieldOfView;
    }
    camera->fieldOfView = best;
}
