/*
 * Three small scene components. One switches off its whole list of objects and then switches one
 * drawn at random back on; the other two work in LateUpdate, where they copy the main camera's
 * rotation or place an element at the screen point of an anchored object, and do nothing without a
 * camera.
 */
#include "presentation/widgets/SceneWidgets.h"

#include "core/Random.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"

FIELDS(SceneRandomizer, Component, required(m_enabledObject))
FIELDS(Billboard, Component)
FIELDS(PinUI, Component, optional(offset))

void SceneRandomizer::OnSwitchOn() {
    for (Object* variant : m_enabledObject) variant->SetActive(false);
    if (Object* chosen = m_random->TakeRandom(m_enabledObject)) chosen->SetActive(true);
}

void Billboard::LateUpdate() {
    if (const Camera* camera = m_world->MainCamera()) GetObject().SetRotation(camera->GetObject().Rotation());
}

void PinUI::LateUpdate() {
    const Camera* camera = m_world->MainCamera();
    if (!anchor || !camera) return;
    constexpr float kOutOfSight = -10000;    // what lies behind the camera would be mirrored into the picture
    const Vec3 point = camera->ToScreen(anchor->Position() + offset);
    GetObject().SetPosition({point.x, point.z > 0 ? point.y : kOutOfSight, 0});
}
