#pragma once

#include "presentation/EntityController.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeView.h"

class CampaignDomainController;
class IdleRewardDomainController;
class MineController;
class MineDomainController;
class NodeFiles;
class Scene;
class ViewController;
class ViewProvider;

// Runs the home screen: the map of the camp with everything that a tap on it does, and what stands before it.
class HomeController : public EntityController {
public:
    void Initialize() override;
    void Shutdown() override;

private:
    void LoadMap();
    void ViewReady(ViewPtr<HomeView> view);
    void HandleMapObjectClicked(MapObjectComponent& object);
    void HandleMineBuilt(int mineId);
    void ShowMineView(int mineId);
    void Select(MapObjectComponent* object);
    void UpdateCamera();

    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<IdleRewardDomainController> m_idleRewardDC;
    Injected<MapRenderData::Factory> m_mapRenderDataFactory;
    Injected<MineDomainController> m_mineDC;
    Injected<NodeFiles> m_nodeFiles;
    Injected<Scene> m_scene;
    Injected<ViewController> m_viewController;
    Injected<ViewProvider> m_viewProvider;

    ObjRef<MapLayout> m_map;
    ObjRef<MapObjectComponent> m_selected;
    ViewPtr<HomeView> m_view;
    std::shared_ptr<MineController> m_mineController;    // while its panel is open

    HAS_FIELDS(HomeController);
};
