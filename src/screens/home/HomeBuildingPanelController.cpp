/*
 * Leads taps on the map and places of the main menu to panels through one table, and holds one
 * panel controller at a time. Opening marks the menu and the map first, then reuses the current
 * controller if it is of the wanted class or replaces it, and last initializes it with two
 * callbacks. The panel calls back when its view stands there, which normally crops the map, and
 * when it has gone, which restores the full viewport. A panel that closes by itself is cleaned up
 * in that second callback; one closed from here is cleaned up by the method that closed it.
 */
#include "screens/home/HomeBuildingPanelController.h"

#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/FindBy.h"
#include "presentation/ToastController.h"
#include "presentation/sound/AudioSystem.h"
#include "scene/map/MapLayout.h"
#include "screens/economy/beacon/BeaconController.h"
#include "screens/economy/buildings/BuildingInfo.h"
#include "screens/economy/mines/MineController.h"
#include "screens/economy/orders/OrdersController.h"
#include "screens/economy/production/ProductionController.h"
#include "screens/economy/storage/StorageController.h"
#include "screens/economy/tribe/TribeController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeController.h"
#include "screens/home/HomeMapCameraController.h"
#include "screens/home/HomeMapController.h"
#include "screens/home/HomeMapOrbController.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/HomeViewController.h"
#include "screens/home/MainMenuController.h"
#include "screens/home/hint/Hint.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/tasks/TasksController.h"
#include "screens/progression/trees/BuildTreeController.h"

#include <algorithm>

namespace {
using Home = HomeBuildingPanelController;
using enum MainMenuToggleType;

struct Opener {
    std::optional<MainMenuToggleType> toggle;
    std::vector<MapObjectType> buildings;
    // With what was tapped on the map, or none.
    void (*show)(Home& home, const Opener& opener, const MapObjectID* tapped, bool immediate);
};

// The marks come from the table line, not from the tap, so both ways in look alike: Craft in the
// menu selects the Constructor, and a tap on the Constructor lights up Craft. The values in about
// go on to the panel's Initialize.
template <class T, auto... about>
void OpenPanel(Home& home, const Opener& opener, const MapObjectID*, bool) {
    Home::Marks marks{opener.toggle};
    if (!opener.buildings.empty()) marks.selected = MapObjectID{opener.buildings.front()};
    home.ShowPanel<T>(marks, about...);
}

void OpenOrders(Home& home, const Opener&, const MapObjectID* hall, bool) {
    if (hall)
        home.ShowOrdersView(hall->id);
    else
        home.ShowOrdersView();
}

void OpenTribe(Home& home, const Opener&, const MapObjectID*, bool) {
    home.ShowPanel<TribeController>({.toggle = Relics, .isMapWhole = true});
}

// The table line for mines has no toggle, so only a tap leads here and mine is never null. The
// same holds for OpenBuilding.
void OpenMine(Home& home, const Opener&, const MapObjectID* mine, bool immediate) {
    home.ShowMineView(mine->id, immediate);
}

void OpenBuilding(Home& home, const Opener&, const MapObjectID* building, bool) {
    home.ShowBuildingView(*building);
}

// What leads to each panel: a place of the main menu, buildings of the map.
const Opener kOpeners[] = {
    {Depot, {MapObjectType::Storage}, OpenPanel<StorageController>},
    {Refine, {MapObjectType::Refinery}, OpenPanel<ProductionController, ItemProducerType::Refinery>},
    {Craft, {MapObjectType::Constructor}, OpenPanel<ProductionController, ItemProducerType::Constructor>},
    {Skills, {MapObjectType::Bonfire}, OpenPanel<BuildTreeController>},
    {Tasks, {MapObjectType::ChapterObject}, OpenOrders},
    {Relics, {}, OpenTribe},
    {std::nullopt, {MapObjectType::Beacon}, OpenPanel<BeaconController>},
    {std::nullopt, {MapObjectType::Mine}, OpenMine},
    {std::nullopt,
     {MapObjectType::NoAds, MapObjectType::Altar, MapObjectType::Throne, MapObjectType::Cauldron,
      MapObjectType::Barracks, MapObjectType::Tower, MapObjectType::TradeHall, MapObjectType::RedRockBooster,
      MapObjectType::MinerStatue},
     OpenBuilding},
};

const Opener* OpenerOf(MainMenuToggleType type) { return FindBy(kOpeners, type, &Opener::toggle); }
}    // namespace

HomeBuildingPanelController::HomeBuildingPanelController(HomeContext& context) : m_homeContext(context) {}

void HomeBuildingPanelController::ShowPanel(MapObjectID id, bool immediate) {
    // An orb opens no panel, so it is handled before the table. A type that no line of the table
    // lists does nothing.
    if (id.type == MapObjectType::OreOrb) return m_homeContext.OrbController->PickUpOrb();
    for (const Opener& opener : kOpeners)
        if (std::ranges::count(opener.buildings, id.type)) return opener.show(*this, opener, &id, immediate);
}

void HomeBuildingPanelController::ShowPanel(MainMenuToggleType type) {
    if (const Opener* opener = OpenerOf(type)) opener->show(*this, *opener, nullptr, false);
}

bool HomeBuildingPanelController::HasPanel(MainMenuToggleType type) { return OpenerOf(type) != nullptr; }

void HomeBuildingPanelController::ShowBuildingView(MapObjectID building) {
    if (m_buildingsDC->IsUnlocked(building.type))
        return ShowPanel<BuildingInfoController>({.selected = building}, building);
    // Of the locked buildings only the RedRockBooster goes on, to its offer or to a message that
    // the event is over.
    if (building.type != MapObjectType::RedRockBooster) return;
    // Nobody is hired for an event that is over.
    if (m_campaignDC->CurrentCampaign().IsEventOver())
        return m_toastController->ShowMessage("#UI_EVENT_OVER_UNPAID");
    HomeController& home = *m_homeContext.HomeController;
    // The callback may run after the home screen has gone, so life is tested before anything else
    // is touched.
    m_offerControllerProvider->InitOfferController(OfferType::RedRockBooster,
                                                   [this, &home, life = home.Life()] {
                                                       if (!life.expired() && m_buildingsDC->HasQueue())
                                                           home.ConstructBuildingDelayed();
                                                   });
}

void HomeBuildingPanelController::ShowOrdersView() {
    ShowOrdersView(m_campaignDC->CurrentCampaign().CurrentTierIndex());
}

void HomeBuildingPanelController::ShowOrdersView(int tier) {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    // A tap can name the hall of another tier, but the Tasks place lights up only for the current
    // one. With tier 2 current, hall 1 is selected while the toggles are off.
    const bool isCurrent = tier == campaign.CurrentTierIndex();
    const Marks marks{isCurrent ? std::optional(Tasks) : std::nullopt,
                      MapObjectID{MapObjectType::ChapterObject, tier}};
    // A campaign with neither mode opens no panel and leaves the marks as they were.
    if (campaign.Definition().taskMode == CampaignDefinition::TaskMode::TASKS)
        ShowPanel<TasksController>(marks);
    else if (campaign.Definition().taskMode == CampaignDefinition::TaskMode::ORDERS)
        ShowPanel<OrdersController>(marks, tier);
}

void HomeBuildingPanelController::ShowMineView(int mineId, bool immediate, ItemTypeCallback onItemSelected) {
    if (!m_mineDC->IsMineUnlocked(mineId)) m_homeContext.MapController->UnlockMine(mineId);
    // Unlocking may fail, so the state is asked again; if the mine is still locked, the open
    // panel, the marks and the camera are left alone here.
    if (!m_mineDC->IsMineUnlocked(mineId)) return;
    const MapObjectID mine{MapObjectType::Mine, mineId};
    // On an immediate opening Mark doesn't move the camera; ReturnAbovePanel places it instead.
    Mark({.selected = mine}, !immediate);
    if (immediate) m_homeContext.CameraController->ReturnAbovePanel(mine);
    const auto controller = GetController<MineController>();
    m_homeContext.HomeViewController->ShowMineNavigation(immediate);
    controller->Initialize(
        mineId, m_homeContext, [this] { CropView(); }, [this] { UncropView(); }, immediate,
        std::move(onItemSelected));
}

// Sets the whole state at once: what marks leaves out is switched off, so an empty Marks clears
// toggles and selection. Without a selection the camera isn't moved.
void HomeBuildingPanelController::Mark(const Marks& marks, bool moveCamera) {
    m_hintController->Hide();    // it was about what the panel covers now
    m_isMapWhole = marks.isMapWhole;
    if (marks.toggle)
        m_homeContext.MainMenuController->SetToggle(*marks.toggle, true);
    else
        m_homeContext.MainMenuController->SetTogglesOff();
    if (!marks.selected) return m_homeContext.SelectionController->SelectNone();
    m_homeContext.SelectionController->SelectMapObject(*marks.selected);
    if (moveCamera && m_homeContext.Map->GetMapObject(*marks.selected))
        m_homeContext.CameraController->FocusMapObject(*marks.selected, true, 2, Ease::OutCubic);
}

void HomeBuildingPanelController::HandlePanelClosed() {
    m_audioSystem->PostEvent(AudioEvent::UI_MAIN_MENU_CLOSED);
    Mark({});
    m_homeContext.CameraController->CenterWhatPanelLeft();
}

// Serves both closing and replacing a panel, so it leaves the sound and the marks to HidePanel.
// When a panel is replaced, Mark has already run for the new one, and clearing the marks here
// would wipe them.
void HomeBuildingPanelController::ShutdownCurrentController() {
    if (!m_currentController) return;
    if (CastTo<MineController>(m_currentController.get()))
        m_homeContext.HomeViewController->HideMineNavigation();
    m_renderController->RequestFps(this, FpsBoost::Fps60);
    m_isClosing = true;
    // The member is empty before Shutdown runs, so an UncropView called from within restores the
    // viewport but stops before HandlePanelClosed.
    std::exchange(m_currentController, nullptr)->Shutdown();
    m_isClosing = false;
}

void HomeBuildingPanelController::HidePanel() {
    if (!m_currentController) return;
    ShutdownCurrentController();
    HandlePanelClosed();
}

void HomeBuildingPanelController::CloseNotEqual(const ClassInfo& controllerType) {
    // Without a panel the type is null and differs, but HidePanel then returns at once.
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
    // The view stands there, so the frame rate requested in GetController is given back.
    m_renderController->ReleaseFps(this);
}

void HomeBuildingPanelController::UncropView() {
    m_homeContext.CameraController->SetFullScreenViewport();
    m_renderController->ReleaseFps(this);
    // Getting past this line means that the panel closed by itself. Otherwise the method that is
    // shutting it down, or has already emptied the member, sees to the rest.
    if (m_isClosing || !m_currentController) return;
    if (CastTo<MineController>(m_currentController.get()))
        m_homeContext.HomeViewController->HideMineNavigation();
    m_currentController = nullptr;
    HandlePanelClosed();
}
