#include "screens/home/HomeController.h"

#include "economy/CampaignDomainController.h"
#include "economy/IdleRewardDomainController.h"
#include "economy/MineDomainController.h"
#include "engine/base/Log.h"
#include "engine/scene/NodeFile.h"
#include "engine/scene/Scene.h"
#include "presentation/LoadingView.h"
#include "presentation/ViewController.h"
#include "presentation/ViewProvider.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MineComponent.h"
#include "screens/economy/mine/MineController.h"

#include <algorithm>

FIELDS(HomeController, EntityController)

void HomeController::Initialize() {
    EntityController::Initialize();
    LoadMap();
    m_viewProvider->GetView(this, &HomeController::ViewReady);
    if (m_idleRewardDC->IdleRewardReady()) m_idleRewardDC->DoSimulation();
    m_subscriptions.Listen(m_idleRewardDC->onIdleRewardReady, [this] { m_idleRewardDC->DoSimulation(); });
}

void HomeController::LoadMap() {
    std::string file = m_mapRenderDataFactory->GetAreaResourceName();    // "env.area3"
    std::replace(file.begin(), file.end(), '.', '/');
    Object* root = m_nodeFiles->Build(*m_scene, file + ".scene");
    m_map = root && NodeFiles::IsComplete(*root) ? root->Get<MapLayout>() : nullptr;
    if (!m_map) return LogError(this, "{} holds no map", file);
    root->SetActive(true);
    m_map->Initialize(m_mapRenderDataFactory->Create());
    m_map->Rig().SetFov(m_map->Rig().GetMidRangeFov());
    UpdateCamera();
    // It draws near while the start screen still says that the camp wakes up.
    const View* start = m_viewController->GetView(LoadingView::StaticClass());
    if (start && start->GetObject().IsActive())
        m_map->Rig().MoveFromOffset({0, 0, -10}, 2, Ease::OutQuad, true);

    m_subscriptions.Listen(m_map->onMapObjectClicked,
                           [this](MapObjectComponent& object) { HandleMapObjectClicked(object); });
    m_subscriptions.Listen(m_mineDC->onMineBuild, [this](int mineId) { HandleMineBuilt(mineId); });
    m_subscriptions.Listen(m_mineDC->onMineSetUnlocked, [this](int set) {
        m_map->UnlockMineSet(set);
        UpdateCamera();
    });
}

void HomeController::ViewReady(ViewPtr<HomeView> view) {
    m_view = std::move(view);
    m_view->SetViewActive(true);
    EntityInitializeFinish();
}

// The farther the camp reaches, the wider the view and the farther it may wander.
void HomeController::UpdateCamera() {
    const std::vector<int> built = m_mineDC->GetUnlockedMinesIds();
    m_map->Rig().UpdateZoomForMines(built.empty() ? 0 : *std::max_element(built.begin(), built.end()));
    m_map->UpdateCameraPanBounds(m_mineDC->UnlockedMineSets());
}

void HomeController::HandleMapObjectClicked(MapObjectComponent& object) {
    const MapObjectID id = object.GetMapObjectID();
    const bool isBuiltMine = id.type == MapObjectType::Mine && m_mineDC->IsMineUnlocked(id.id);
    if (isBuiltMine) return ShowMineView(id.id);
    if (m_mineController) m_mineController->Shutdown();
    if (id.type == MapObjectType::Mine && m_mineDC->IsMineVisible(id.id)) m_mineDC->BuildMine(id.id);
}

void HomeController::HandleMineBuilt(int mineId) {
    m_map->Construct(m_mapRenderDataFactory->CreateMine(mineId), nullptr);
    UpdateCamera();
}

void HomeController::ShowMineView(int mineId) {
    constexpr Vec2 kAbovePanel = {0.5f, 0.72f};    // the middle of what a panel leaves of the map
    MapObjectComponent* mine = m_map->GetMapObject({MapObjectType::Mine, mineId});
    Select(mine);
    m_map->Rig().Focus(mine->GetObject().Position(), kAbovePanel, 3, Ease::OutCubic);
    if (!m_mineController) m_mineController = m_entityControllerFactory->Create<MineController>();
    m_mineController->Initialize(mineId, [this] {
        Select(nullptr);
        m_mineController = nullptr;
    });
}

void HomeController::Select(MapObjectComponent* object) {
    if (m_selected) m_selected->SetSelected(false);
    m_selected = object;
    if (m_selected) m_selected->SetSelected(true);
}

void HomeController::Shutdown() {
    if (m_mineController) m_mineController->Shutdown();
    m_subscriptions.Clear();
    if (m_map) {
        m_map->Shutdown();
        m_map->GetObject().Destroy();
    }
    m_view = nullptr;
    EntityController::Shutdown();
}
