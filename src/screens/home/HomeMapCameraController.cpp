/*
 * Keeps the camera's picture and its aim in step with what covers the lower part of the screen.
 * One class crops the camera to the uncovered part; the other flies the map's rig to an object or
 * a point, either to the screen's middle or to a place above the panel. The last aim, whether it
 * was above a panel, and when the flight arrives are remembered, and are used again when the
 * window is resized or the panel goes. The map must be in the context before the second class is
 * constructed, since it takes the camera from there.
 */
#include "screens/home/HomeMapCameraController.h"

#include "core/GameConstants.h"
#include "engine/base/Clock.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/Device.h"
#include "engine/platform/Engine.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeContext.h"

#include <utility>

namespace {
constexpr Vec2 kMiddle = {0.5f, 0.5f}, kMiddleAbovePanel = {0.5f, 0.72f};    // shares of the screen
}    // namespace

// Nobody sees the map through the menu; a panel reaches a little above the middle.
const HomeViewCameraRectController::Below HomeViewCameraRectController::kMenu{0, 130};
const HomeViewCameraRectController::Below HomeViewCameraRectController::kPanel{0.5f, 50};

// Nothing is cropped yet. Until the first SetBelow both shares are zero, so a resize would give
// the camera the whole screen.
HomeViewCameraRectController::HomeViewCameraRectController(Camera& camera) : m_camera(&camera) {
    m_subscriptions.Listen(m_engine->onResized, [this](IVec2) { Crop(); });
}

float HomeViewCameraRectController::GetUIScale(Vec2 screen, bool phoneAspect, Vec2 referenceSize) {
    // A tall screen is measured by its width, any other by its height: 500 pixels across a
    // reference of 1000 units make 0.5.
    return phoneAspect ? screen.x / referenceSize.x : screen.y / referenceSize.y;
}

void HomeViewCameraRectController::SetBelow(const Below& below) {
    m_below = below;
    Crop();
}

void HomeViewCameraRectController::Crop() {
    if (!m_camera) return;
    const Vec2 screen(m_device->Size());
    const Vec2 reference(m_gameConstants->ReferenceUIWidth, m_gameConstants->ReferenceUIHeight);
    const bool phoneAspect = screen.y >= 2 * screen.x;
    // Units become pixels and then a share of the height. On 1000 by 2000 pixels with a reference
    // width of 1000 the scale is 1, so the panel covers 0.5 + 50 / 2000 = 0.525 and the menu 130 /
    // 2000 = 0.065; the camera gets the rest.
    const float bottom =
        m_below.screenShare + m_below.units * GetUIScale(screen, phoneAspect, reference) / screen.y;
    m_camera->CropTo({0, bottom, 1, 1 - bottom});
}

HomeMapCameraController::HomeMapCameraController(HomeContext& context,
                                                 const std::optional<HomeCameraSettings>& settings)
    : m_homeContext(context), m_viewRect(context.Map->Rig().GetCamera()), m_lastVisit(settings) {
    // What a panel is about stays in sight.
    m_subscriptions.Listen(m_engine->onResized, [this](IVec2) {
        if (m_isAbovePanel && m_homeContext.Map)
            m_homeContext.Map->Rig().Focus(m_aim, kMiddleAbovePanel, 2, Ease::OutCubic, true);
    });
    // On a first visit the rig keeps the view that the map controller has given it.
    if (!settings) return;
    CameraRig& rig = context.Map->Rig();
    rig.GetObject().SetPosition(settings->position);
    rig.GetCamera().fieldOfView = settings->fov;
    // The field of view was written straight to the camera, past the rig, so the rig has to catch
    // up with it.
    rig.SyncZoomParams();
}

HomeCameraSettings HomeMapCameraController::GetCameraSettings() const {
    const CameraRig& rig = m_homeContext.Map->Rig();
    // The destination and not the present position: whoever leaves during a flight comes back to
    // where it was going.
    return {rig.Destination(), rig.GetCamera().fieldOfView};
}

Vec3 HomeMapCameraController::GetMapObjectPosition(MapObjectID id) const {
    const MapObjectComponent* object = m_homeContext.Map->GetMapObject(id);
    // An id that isn't on the map gives the origin, and a flight would go there. Construct looks
    // for the object first for that reason.
    return object ? object->GetObject().Position() : Vec3(0);
}

void HomeMapCameraController::FocusMapObject(MapObjectID id, bool menuVisible, float speedRate, Ease ease,
                                             Done onComplete) {
    StartAutoSceneScroll(GetMapObjectPosition(id), menuVisible, speedRate, ease, std::move(onComplete));
}

void HomeMapCameraController::StartAutoSceneScroll(const Vec3& position, bool menuVisible, float speedRate,
                                                   Ease ease, Done onComplete) {
    CameraRig& rig = m_homeContext.Map->Rig();
    // The rig must know of the panel before it flies, since with the lower half covered the view
    // may reach farther.
    rig.SetLowerHalfCovered(menuVisible);
    AimAt(position, menuVisible, speedRate);
    rig.Focus(position, menuVisible ? kMiddleAbovePanel : kMiddle, speedRate, ease, false,
              std::move(onComplete));
}

void HomeMapCameraController::ReturnAbovePanel(MapObjectID id) {
    CameraRig& rig = m_homeContext.Map->Rig();
    rig.SetLowerHalfCovered(true);
    // Sets the aim by hand and not through AimAt, since nothing flies here and there is no arrival
    // to wait for.
    m_aim = GetMapObjectPosition(id);
    m_isAbovePanel = true;
    if (m_lastVisit) rig.JumpTo(m_lastVisit->position);
    rig.KeepInSight(m_aim, kMiddleAbovePanel);
}

void HomeMapCameraController::ShowLand(const Vec3& middle, bool isAbovePanel) {
    constexpr float kFlightsPerSecond = 1.25f;
    AimAt(middle, isAbovePanel, kFlightsPerSecond);
    m_homeContext.Map->Rig().Focus(middle, isAbovePanel ? kMiddleAbovePanel : kMiddle, kFlightsPerSecond,
                                   Ease::InOutQuad, true);
}

void HomeMapCameraController::AimAt(const Vec3& point, bool isAbovePanel, float flightsPerSecond) {
    m_aim = point;
    m_isAbovePanel = isAbovePanel;
    // The rate is in flights per second: 2 means arrival in half a second, and the 1.25 of
    // ShowLand means 0.8 seconds.
    m_arrival = m_time->Now() + 1 / flightsPerSecond;
}

void HomeMapCameraController::CenterWhatPanelLeft() {
    CameraRig& rig = m_homeContext.Map->Rig();
    rig.SetLowerHalfCovered(false);
    // The exchange also ends the tie to the panel, so a later resize no longer pulls the camera
    // back to the old aim.
    const Vec2 place = std::exchange(m_isAbovePanel, false) ? kMiddleAbovePanel : kMiddle;
    // During a flight the screen shows a point on the way, so the aim itself is taken. After it
    // the player may have dragged the map, and what now lies at that place counts.
    const Vec3 seen =
        m_time->Now() < m_arrival ? m_aim : rig.ScreenToWorldPosition(place * rig.GetCamera().View().screen);
    rig.Focus(seen, kMiddle, 2, Ease::OutCubic, true);
}

void HomeMapCameraController::SetFullScreenViewport() {
    m_viewRect.SetFullScreenViewport();
    m_homeContext.Map->Rig().SetLowerHalfCovered(false);
}

// Crop and rig are changed together, here and above; with one of them left behind, the picture and
// the reach of the camera would disagree.
void HomeMapCameraController::SetCroppedViewport() {
    m_viewRect.SetCroppedViewport();
    m_homeContext.Map->Rig().SetLowerHalfCovered(true);
}
