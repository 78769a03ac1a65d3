#pragma once

#include "core/RenderController.h"
#include "engine/base/Event.h"
#include "engine/gfx/CameraView.h"
#include "engine/input/Touches.h"
#include "engine/scene/Component.h"
#include "engine/scene/Tween.h"
#include "scene/camera/FloatFilter.h"
#include "scene/camera/OpenLand.h"
#include "scene/camera/TouchHelper.h"

#include <functional>
#include <optional>

class Camera;
class Engine;
class FogSettings;
class PointerEvents;
class VantorRenderPipelineCamera;

// Carries the camera over the camp. One finger drags the ground, two pinch the view, the wheel zooms; both
// run on when let go and spring back into their limits. With the zoom the camera tilts, rises and sees
// farther. Scripted moves fly it to places.
class CameraRig : public Component {
public:
    using Done = std::function<void()>;

    // The widest view grows with the camp: by the highest mine that is built, 0 without any.
    void UpdateZoomForMines(int maxMineId);
    void SetContentBounds(float minX, float maxX, float minZ, float maxZ);    // of the camp, in the world
    void SetOpenLand(const OpenLand& land) { m_openLand = land; }             // elsewhere lies mist
    // Then the view may reach farther towards the player: nobody sees what lies there.
    void SetLowerHalfCovered(bool isCovered) { m_isLowerHalfCovered = isCovered; }

    void SetFov(float fov);    // kept between the closest view and a little beyond the widest
    float Fov() const;
    void SyncZoomParams();    // after somebody else has placed the camera
    float GetMidRangeFov() const { return (restingZoomMin + m_zoomFilter.maxValue) / 2; }
    // How much of that usual picture is seen, from top to bottom: 1 also in a wider one.
    float ShareOfUsualPicture() const { return ShareShownOf(GetMidRangeFov()); }

    // Eased flights at so many units a second. An interruptible one ends with the next touch, and then never
    // tells that it is done; any other keeps the player waiting.
    void MoveTo(const Vec3& position, float speed, Ease ease, bool isInterruptible,
                Done onComplete = nullptr);
    void MoveToOffset(const Vec3& offset, float speed, Ease ease, bool isInterruptible,
                      Done onComplete = nullptr);
    void MoveFromOffset(const Vec3& offset, float speed, Ease ease, bool isInterruptible,
                        Done onComplete = nullptr);
    void JumpTo(const Vec3& position);
    Vec3 Destination() const;    // of the flight that is under way; else where it stands

    // Brings a point of the ground under a place of the screen: shares of its size, (0, 0) at the lower left.
    // A flight halts where a finger would have to: near the camp's end the point stands aside. There the
    // wheel and the window leave it, until a finger moves the map.
    void Focus(const Vec3& point, Vec2 screenPlace, float speedRate, Ease ease, bool isInterruptible,
               Done onComplete = nullptr);
    // As if it had just flown there, if it stands where that flight would have ended.
    void KeepInSight(const Vec3& point, Vec2 screenPlace);
    void FocusImmediate(const Vec3& point, Vec2 screenPlace = {0.5f, 0.5f});
    Vec3 GetOffsetToFocusPoint(const Vec3& point, Vec2 screenPlace) const;
    void OffsetImmediate(Vec3 offset);

    Vec3 ScreenToWorldPosition(Vec2 pixel) const;    // on the ground
    Camera& GetCamera() const { return *m_camera; }

    Event<> onCameraMove;

protected:
    void OnCreate() override;
    void OnSwitchOn() override;
    void OnSwitchOff() override;
    void Update() override;
    void LateUpdate() override;    // asks for more frames while a finger holds it, and while it moves

private:
    void InitPan(Vec2 pixel);
    void UpdatePan(Vec2 pixel);
    void EndPan();
    void GlideIntoLimits();    // or back to what the last flight was to
    void InitScale(Vec2 first, Vec2 second);
    void UpdateScale(Vec2 first, Vec2 second);
    void EndScale();
    void StopMove();

    void MoveBy(float x, float z);
    void ResetPanFilters();
    float WidthOf(float fov) const;    // 0 at the closest view, 1 at the widest of all
    void ApplyZoomParams(float fov);
    void ApplyHaze(float fov);
    void PlaceForZoom(float fov, CameraView& view) const;
    void RecalculatePanBounds();
    float ShareShown() const { return ShareShownOf(m_zoomFilter.maxValue); }    // of the widest picture
    float ShareShownOf(float fov) const;    // of the picture at that zoom, by the zoom as it is
    struct Limits {
        Vec2 x, z;    // lowest and highest
    };
    Vec2 ShiftAbovePanel() const;    // of the limits towards the player: the near one, the far one
    Limits LimitsOfContent() const;
    Limits LimitsAt(const Vec3& rig) const;    // of the open land as well
    Vec3 Inside(Vec3 rig) const;               // the nearest place within the limits
    struct Aim {
        Vec3 point;
        Vec2 screenPlace;
    };
    Vec3 PlaceFor(const Aim& aim) const;    // where the flight to it ends
    Vec3 RestingPlace() const;              // where it belongs at this zoom
    void FollowLimits();
    void BoostFps(bool on);

    bool horizontal = true, vertical = true;    // whether it pans along x and along z
    Vec2 rangeX{0}, rangeZ{0};                  // hard limits of its place
    float stretchScale = 1, elasticity = 0.2f, decelerationRate = 0.135f, accelerationRate = 10;
    float panSensitivity = 1;
    bool zoom = true;
    float minFov = 13, maxFov = 55, fovStepSize = 0.2f;    // what a pinch tries, in degrees
    float fovDecelerationRate = 0.005f;
    float zoomSensitivity = 1;
    float restingZoomMin = 32;    // closer views spring back to it
    // Each pair: at the closest and at the widest view. It counts only if the first is smaller, or above 0.
    float minTiltAngle = 30, maxTiltAngle = 30;
    float minHeight = 0, maxHeight = 0;
    float nearClipMin = 0, nearClipMax = 0, farClipMin = 0, farClipMax = 0;
    FogSettings* fogSettings = nullptr;    // whose distances follow the zoom
    float fogStartDistanceMin = 0, fogStartDistanceMax = 0, fogEndDistanceMin = 0, fogEndDistanceMax = 0;
    float baseMaxFov = 46;    // the widest view of a small camp
    int mineIdForMinZoom = 14, mineIdForMaxZoom = 29;

    Injected<Engine> m_engine;
    Injected<RenderController> m_renderController;
    Injected<Tweens> m_tweens;
    Injected<Touches> m_touches;
    Injected<PointerEvents> m_pointerEvents;
    std::unique_ptr<TouchHelper> m_touchHelper;
    Camera* m_camera = nullptr;    // on the same object
    VantorRenderPipelineCamera* m_pipelineCamera = nullptr;

    FloatFilter m_xCoordFilter, m_zCoordFilter, m_zoomFilter;
    struct ContentBounds {
        float minX, maxX, minZ, maxZ;
    };
    std::optional<ContentBounds> m_contentBounds;
    Vec2 m_toMiddle{0};    // of the widest view, from its place
    float m_width = 0;     // of the widest view, on the ground
    OpenLand m_openLand;
    bool m_isLowerHalfCovered = false;
    RoutineHandle m_panGlide, m_zoomGlide;
    Tween m_moveTween;
    Vec3 m_destination{0};              // of the last flight
    std::optional<Aim> m_aim;           // what it was to, until a finger moves the map
    Vec3 m_anchor{0};                   // the point of the ground that the finger holds
    float m_initFingersDistance = 0;    // on the ground, at the last step of the pinch
    bool m_locked = false;
    bool m_waitForBeganPhase = false;
    Vec3 m_lastPlace{0};    // this and the next as in the last frame
    float m_lastFov = 0;
    bool m_fpsBoosted = false;
    Subscriptions m_subscriptions;

    HAS_FIELDS(CameraRig);
};
