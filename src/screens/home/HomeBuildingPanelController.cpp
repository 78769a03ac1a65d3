#include "screens/home/HomeBuildingPanelController.h"

#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "presentation/sound/AudioSystem.h"
#include "scene/map/MapLayout.h"
#include "screens/economy/mine/MineController.h"
#include "screens/economy/orders/OrdersController.h"
#include "screens/economy/production/ProductionController.h"
#include "screens/economy/storage/StorageController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCameraController.h"
#include "screens/home/HomeMapController.h"
#include "screens/home/HomeMapOrbController.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/HomeViewController.h"
#include "screens/home/MainMenuController.h"
#include "screens/progression/skillTree/BuildTreeController.h"

HomeBuildingPanelController::HomeBuildingPanelController(Services& services, HomeContext& context)
    : m_homeContext(context),
      m_audioSystem(services),
      m_campaignDC(services),
      m_entityControllerFactory(services),
      m_mineDC(services),
      m_renderController(services) {}

void HomeBuildingPanelController::ShowPanel(MapObjectID id, bool immediate) {
    switch (id.type) {
        case MapObjectType::Storage:
            return ShowStorageView();
        case MapObjectType::Refinery:
            return ShowFoundryView();
        case MapObjectType::Constructor:
            return ShowFactoryView();
        case MapObjectType::Bonfire:
            return ShowBuildTreeView();
        case MapObjectType::ChapterObject:
            return ShowOrdersView(id.id);
        case MapObjectType::Mine:
            return ShowMineView(id.id, immediate);
        case MapObjectType::OreOrb:
            return m_homeContext.OrbController->PickUpOrb();
        default:
            return;
    }
}

void HomeBuildingPanelController::ShowPanel(MainMenuToggleType type) {
    switch (type) {
        case MainMenuToggleType::Tasks:
            return ShowOrdersView();
        case MainMenuToggleType::Depot:
            return ShowStorageView();
        case MainMenuToggleType::Refine:
            return ShowFoundryView();
        case MainMenuToggleType::Craft:
            return ShowFactoryView();
        case MainMenuToggleType::Skills:
            return ShowBuildTreeView();
        default:
            return;
    }
}

bool HomeBuildingPanelController::HasPanel(MainMenuToggleType type) {
    using enum MainMenuToggleType;
    return type == Tasks || type == Depot || type == Refine || type == Craft || type == Skills;
}

void HomeBuildingPanelController::ShowStorageView() {
    Mark(MainMenuToggleType::Depot, MapObjectID{MapObjectType::Storage});
    GetController<StorageController>()->Initialize(
        m_homeContext, [this] { CropView(); }, [this] { UncropView(); });
}

void HomeBuildingPanelController::ShowFoundryView() {
    Mark(MainMenuToggleType::Refine, MapObjectID{MapObjectType::Refinery});
    GetController<ProductionController>()->Initialize(
        ItemProducerType::Refinery, m_homeContext, [this] { CropView(); }, [this] { UncropView(); });
}

void HomeBuildingPanelController::ShowFactoryView() {
    Mark(MainMenuToggleType::Craft, MapObjectID{MapObjectType::Constructor});
    GetController<ProductionController>()->Initialize(
        ItemProducerType::Constructor, m_homeContext, [this] { CropView(); }, [this] { UncropView(); });
}

void HomeBuildingPanelController::ShowBuildTreeView() {
    Mark(MainMenuToggleType::Skills, MapObjectID{MapObjectType::Bonfire});
    GetController<BuildTreeController>()->Initialize(
        m_homeContext, [this] { CropView(); }, [this] { UncropView(); });
}

void HomeBuildingPanelController::ShowOrdersView() {
    ShowOrdersView(m_campaignDC->CurrentCampaign().CurrentTierIndex());
}

void HomeBuildingPanelController::ShowOrdersView(int tier) {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    if (campaign.Definition().taskMode != CampaignDefinition::TaskMode::ORDERS) return;
    const bool isCurrent = tier == campaign.CurrentTierIndex();
    Mark(isCurrent ? std::optional(MainMenuToggleType::Tasks) : std::nullopt,
         MapObjectID{MapObjectType::ChapterObject, tier});
    GetController<OrdersController>()->Initialize(
        tier, [this] { CropView(); }, [this] { UncropView(); });
}

void HomeBuildingPanelController::ShowMineView(int mineId, bool immediate, ItemTypeCallback onItemSelected) {
    if (!m_mineDC->IsMineUnlocked(mineId)) m_homeContext.MapController->UnlockMine(mineId);
    if (!m_mineDC->IsMineUnlocked(mineId)) return;
    Mark(std::nullopt, MapObjectID{MapObjectType::Mine, mineId}, !immediate);
    const auto controller = GetController<MineController>();
    m_homeContext.HomeViewController->ShowMineNavigation();
    controller->Initialize(
        mineId, m_homeContext, [this] { CropView(); }, [this] { UncropView(); }, immediate,
        std::move(onItemSelected));
}

template <class T>
std::shared_ptr<T> HomeBuildingPanelController::GetController() {
    if (CastTo<T>(m_currentController.get())) return std::static_pointer_cast<T>(m_currentController);
    ShutdownCurrentController();
    m_renderController->RequestFps(this, FpsBoost::Fps60);
    const std::shared_ptr<T> controller = m_entityControllerFactory->Create<T>();
    m_currentController = controller;
    return controller;
}

void HomeBuildingPanelController::Mark(std::optional<MainMenuToggleType> toggle,
                                       std::optional<MapObjectID> selected, bool moveCamera) {
    if (toggle)
        m_homeContext.MainMenuController->SetToggle(*toggle, true);
    else
        m_homeContext.MainMenuController->SetTogglesOff();
    if (!selected) return m_homeContext.SelectionController->SelectNone();
    m_homeContext.SelectionController->SelectMapObject(*selected);
    if (moveCamera && m_homeContext.Map->GetMapObject(*selected))
        m_homeContext.CameraController->FocusMapObject(*selected, true, 2, Ease::OutCubic);
}

void HomeBuildingPanelController::ShowWholeMap() {
    Mark(std::nullopt, std::nullopt);
    m_homeContext.CameraController->CenterWhatPanelLeft();
}

void HomeBuildingPanelController::ShutdownCurrentController() {
    if (!m_currentController) return;
    if (CastTo<MineController>(m_currentController.get()))
        m_homeContext.HomeViewController->HideMineNavigation();
    m_renderController->RequestFps(this, FpsBoost::Fps60);
    m_isClosing = true;
    std::exchange(m_currentController, nullptr)->Shutdown();
    m_isClosing = false;
}

void HomeBuildingPanelController::HidePanel() {
    if (!m_currentController) return;
    ShutdownCurrentController();
    m_audioSystem->PostEvent(AudioEvent::UI_MAIN_MENU_CLOSED);
    ShowWholeMap();
}

void HomeBuildingPanelController::CloseNotEqual(const ClassInfo& controllerType) {
    if (CurrentControllerType() != &controllerType) HidePanel();
}

void HomeBuildingPanelController::Shutdown() {
    m_isClosing = true;
    if (const auto panel = std::exchange(m_currentController, nullptr)) panel->Shutdown();
    m_isClosing = false;
    m_renderController->ReleaseFps(this);
}

void HomeBuildingPanelController::CropView() {
    m_homeContext.CameraController->SetCroppedViewport();
    m_renderController->ReleaseFps(this);
}

void HomeBuildingPanelController::UncropView() {
    m_homeContext.CameraController->SetFullScreenViewport();
    m_renderController->ReleaseFps(this);
    if (m_isClosing || !m_currentController) return;
    if (CastTo<MineController>(m_currentController.get()))
        m_homeContext.HomeViewController->HideMineNavigation();
    m_currentController = nullptr;
    ShowWholeMap();
}
