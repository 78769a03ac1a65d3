#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "engine/scene/ObjRef.h"
#include "engine/scene/Tween.h"
#include "screens/home/HomeActivity.h"

#include <functional>
#include <optional>

class Camera;
class Device;
class Engine;
class FrameTime;
class GameConstants;
struct HomeContext;

// Which part of the screen the map is drawn in: all above the main menu, or all above an open panel. It keeps
// to that when the window changes its size.
class HomeViewCameraRectController {
public:
    explicit HomeViewCameraRectController(Camera& camera);

    void SetFullScreenViewport() { SetBelow(kMenu); }
    void SetCroppedViewport() { SetBelow(kPanel); }

    // Pixels in a unit of the interface.
    static float GetUIScale(Vec2 screen, bool phoneAspect, Vec2 referenceSize);

private:
    // What covers the map from below.
    struct Below {
        float screenShare, units;
    };
    static const Below kMenu, kPanel;

    void SetBelow(const Below& below);
    void Crop();

    Injected<Device> m_device;
    Injected<Engine> m_engine;
    Injected<GameConstants> m_gameConstants;
    ObjRef<Camera> m_camera;
    Below m_below{};
    Subscriptions m_subscriptions;
};

// Flies the camera to what the home screen talks about.
class HomeMapCameraController {
public:
    using Done = std::function<void()>;
    HomeMapCameraController(HomeContext& context, const std::optional<HomeCameraSettings>& settings);

    HomeCameraSettings GetCameraSettings() const;

    // To the middle of what an open panel leaves of the map (menuVisible), or to the middle of the screen;
    // less far at the camp's ends.
    void FocusMapObject(MapObjectID id, bool menuVisible, float speedRate, Ease ease,
                        Done onComplete = nullptr);
    void StartAutoSceneScroll(const Vec3& position, bool menuVisible, float speedRate, Ease ease,
                              Done onComplete = nullptr);
    // At once to the place where this screen was left with an open panel: without one the view doesn't reach
    // as far.
    void ReturnAbovePanel(MapObjectID id);
    // To new land. Whoever drags the map stays where they are.
    void ShowLand(const Vec3& middle, bool isAbovePanel);
    Vec3 GetMapObjectPosition(MapObjectID id) const;
    // Once a panel is gone: what was shown above it, or would have been in a moment, comes to the middle,
    // unless the player takes over.
    void CenterWhatPanelLeft();

    void SetFullScreenViewport();
    void SetCroppedViewport();

private:
    void AimAt(const Vec3& point, bool isAbovePanel, float flightsPerSecond);

    Injected<Engine> m_engine;
    Injected<FrameTime> m_time;
    HomeContext& m_homeContext;
    HomeViewCameraRectController m_viewRect;
    std::optional<HomeCameraSettings> m_lastVisit;
    Vec3 m_aim{0};    // what the last flight was about
    bool m_isAbovePanel = false;
    double m_arrival = 0;    // on the scaled clock
    Subscriptions m_subscriptions;
};
