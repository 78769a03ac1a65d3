#pragma once

#include "engine/scene/ObjRef.h"

#include <memory>
#include <vector>

class HomeBuildingPanelController;
class HomeController;
class HomeMapCameraController;
class HomeMapController;
class HomeMapCustomSelectionController;
class HomeMapOrbController;
class HomeMapPointBurstController;
class HomeMapSelectionController;
class HomeMapVFXController;
class HomeViewController;
class HomeWidgetController;
class MainMenuController;
class MapLayout;
class SceneInteractionSuspender;

// Where the parts of the home screen find one another, and panels find them. There is one for each visit of
// the camp; what the map brings is there once the map is loaded.
struct HomeContext {
    ::HomeController* HomeController = nullptr;
    std::shared_ptr<::HomeViewController> HomeViewController;
    std::vector<std::shared_ptr<HomeWidgetController>> Widgets;    // beside its buttons
    std::shared_ptr<::MainMenuController> MainMenuController;
    std::shared_ptr<::HomeBuildingPanelController> BuildingPanelController;
    std::shared_ptr<::HomeMapController> MapController;
    std::shared_ptr<::HomeMapCameraController> CameraController;
    std::shared_ptr<::HomeMapSelectionController> SelectionController;
    std::shared_ptr<::SceneInteractionSuspender> SceneInteractionSuspender;
    std::shared_ptr<::HomeMapCustomSelectionController> CustomSelectionController;
    std::shared_ptr<::HomeMapPointBurstController> PointBurstController;
    std::shared_ptr<::HomeMapOrbController> OrbController;
    ObjRef<MapLayout> Map;
    std::shared_ptr<::HomeMapVFXController> VfxController;
};
