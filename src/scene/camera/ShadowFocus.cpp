/*
 * Compares, after each frame's updates, where the camera looks on the ground with where the
 * shadow-casting sun points, and turns the sun there once the two are more than a step apart.
 */
#include "scene/camera/ShadowFocus.h"

#include "engine/gfx/Camera.h"
#include "engine/gfx/Light.h"
#include "engine/gfx/RenderWorld.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

FIELDS(ShadowFocus, Component, optional(step))

namespace {
// A level or rising ray counts as falling slightly, so the divisor is never 0 and the result lies
// ahead: from height 10 at most 1000 along the ray.
Vec3 AheadOnGround(const Ray& ray) { return ray.At(-ray.from.y / std::min(ray.along.y, -0.01f)); }
}    // namespace

void ShadowFocus::LateUpdate() {
    const Camera* camera = GetObject().GetAbove<Camera>();
    Light* sun = FindSun();
    if (!camera || !sun) return;
    Object& place = sun->GetObject();
    const Vec3 seen = AheadOnGround({GetObject().Position(), camera->GetObject().Forward()});
    if (glm::distance(AheadOnGround({place.Position(), place.Forward()}), seen) > step)
        place.SetRotation(glm::quatLookAtLH(glm::normalize(seen - place.Position()), Vec3(0, 1, 0)));
}

// A light that fades with its cone would show that it turns.
Light* ShadowFocus::FindSun() const {
    for (Light* light : m_world->Lights())
        if (light->kind == Light::Kind::Spot && light->castsShadows && !light->fades) return light;
    return nullptr;
}
