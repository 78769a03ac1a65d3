#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "presentation/Activity.h"
#include "screens/home/MainMenuToggleType.h"

#include <optional>

class ActivityTransitionController;
class EntityControllerFactory;
class HomeController;
enum class CameraAnimationType;

// How the player has left the map's camera.
struct HomeCameraSettings {
    Vec3 position{0};
    float fov = 0;
};

// The camp itself: where every game begins and every way back ends.
class HomeActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        std::optional<HomeCameraSettings> homeCameraSettings{};
        bool showLongIntro = false;    // after the login
        bool showChapterInfo = false;
        std::optional<MapObjectID> mapObjectId{};         // whose panel to open
        std::optional<MainMenuToggleType> menuPlace{};    // or that of a place of the main menu

        CameraAnimationType GetCameraAnimationType() const;
    };

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;
    EntranceData GetActivityEntranceData() const override;

private:
    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<HomeController> m_homeController;

    HAS_FIELDS(HomeActivity);
};
