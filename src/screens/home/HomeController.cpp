/*
 * Takes the home screen from its creation to the moment the player may use it, and down again.
 * Load creates the parts and starts them against one job tracker; Show lets view, map and menu
 * appear under a lock; StartIntro fills a queue that RunNextIntroAction works off until
 * FinishIntro. Each stage is started by a callback of the one before, so a part that doesn't
 * report holds up all that follows. The entrance data lasts through all of it: it says how to
 * arrive, and at the end takes the camera settings for the next visit.
 */
#include "screens/home/HomeController.h"

#include "core/AsyncJobTracker.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "presentation/ViewProvider.h"
#include "presentation/currency/RewardFlight.h"
#include "screens/economy/mines/MineView.h"
#include "screens/economy/orders/OrdersView.h"
#include "screens/economy/production/ProductionView.h"
#include "screens/economy/storage/StorageView.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeEntrances.h"
#include "screens/home/HomeMapCameraController.h"
#include "screens/home/HomeMapController.h"
#include "screens/home/HomeMapCustomSelectionController.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/HomeViewController.h"
#include "screens/home/MainMenuController.h"
#include "screens/home/SceneInteractionSuspender.h"
#include "screens/home/cloud/CloudSaveController.h"
#include "screens/progression/trees/BuildTreePanelView.h"

FIELDS(HomeController, EntityController)

void HomeController::Initialize(const std::shared_ptr<const TransitionData>& data) {
    EntityController::Initialize();
    // A copy, because what comes in is const while this controller writes to its own. Without data
    // the visit starts from the defaults.
    m_entranceData = std::make_shared<TransitionData>(data ? *data : TransitionData());
    Load();
}

void HomeController::Load() {
    // Created first because their number goes into the count below: three jobs for menu, view and
    // map and one for each widget, so with two widgets Show waits for five. A part added here
    // needs its own job in that count.
    m_homeContext.Widgets = HomeEntrances::CreateWidgets(m_services);
    const AsyncJobTracker jobs(3 + static_cast<int>(m_homeContext.Widgets.size()),
                               WhileHere(&HomeController::Show));
    // Menu, view and map are all put into the context before the first of them is initialized,
    // since each is handed the context and may look for the others there. The map itself and the
    // controllers built on it come later, from HomeMapController.
    m_homeContext.HomeController = this;
    m_homeContext.SceneInteractionSuspender = std::make_shared<SceneInteractionSuspender>(m_homeContext);
    m_homeContext.CustomSelectionController =
        m_entityControllerFactory->Create<HomeMapCustomSelectionController>();
    m_homeContext.CustomSelectionController->Initialize(m_homeContext);
    m_homeContext.BuildingPanelController = m_services.Make<HomeBuildingPanelController>(m_homeContext);
    m_homeContext.MainMenuController = m_entityControllerFactory->Create<MainMenuController>();
    m_homeContext.HomeViewController = m_entityControllerFactory->Create<HomeViewController>();
    m_homeContext.MapController = m_entityControllerFactory->Create<HomeMapController>();

    m_homeContext.MainMenuController->Initialize(m_homeContext, jobs.Success());
    m_homeContext.HomeViewController->Initialize(m_homeContext, jobs.Success());
    m_homeContext.MapController->Initialize(m_homeContext, m_entranceData->homeCameraSettings,
                                            jobs.Success());
    for (const auto& widget : m_homeContext.Widgets) widget->Initialize(m_homeContext, jobs.Success());
}

void HomeController::Show() {
    // The lock is taken only when the screen is about to appear, and StartIntro lets go of it once
    // all three parts have reported.
    EntityInitializeFinish(WhileHere([this] {
        m_lock.Hold();
        const AsyncJobTracker jobs(3, WhileHere(&HomeController::StartIntro));
        m_homeContext.HomeViewController->ShowHomeView(jobs.Success());
        m_homeContext.MapController->ShowHomeMap(m_entranceData->GetCameraAnimationType(), jobs.Success());
        m_homeContext.MainMenuController->ShowView(jobs.Success());
    }));
}

void HomeController::StartIntro() {
    m_lock.Release();
    m_viewProvider->PreloadView<StorageView>();
    m_viewProvider->PreloadView<ProductionView>();
    m_viewProvider->PreloadView<MineView>();
    m_viewProvider->PreloadView<BuildTreePanelView>();
    m_viewProvider->PreloadView<OrdersView>();

    // The order of the pushes is the order in which the player sees things: welcome back, new
    // buildings, greetings, then the widgets.
    if (!m_welcomeBackController->Enabled())
        m_introActions.push_back(
            [this](Done onComplete) { m_welcomeBackController->EnableController(std::move(onComplete)); });
    m_introActions.push_back([this](Done onComplete) { ConstructBuildings(std::move(onComplete)); });
    for (HomeEntrances::Greeting& greeting : HomeEntrances::Greetings(m_services, *m_entranceData))
        m_introActions.push_back(std::move(greeting));
    for (const auto& widget : m_homeContext.Widgets)
        m_introActions.push_back([widget](Done onComplete) { widget->Greet(std::move(onComplete)); });
    // Cleared after Greetings has read the flags. The same data serves the way back, which would
    // otherwise bring the long intro and the chapter info again.
    m_entranceData->showLongIntro = m_entranceData->showChapterInfo = false;
    RunNextIntroAction();
}

void HomeController::RunNextIntroAction() {
    if (m_introActions.empty()) return FinishIntro();
    // Taken off the queue before it runs, because a step may finish at once and come straight back
    // into this method. Each step must call back exactly once: without the call the intro stands
    // still, with two calls two steps would run at a time.
    const IntroAction next = std::move(m_introActions.front());
    m_introActions.pop_front();
    next(WhileHere(&HomeController::RunNextIntroAction));
}

void HomeController::FinishIntro() {
    m_homeContext.HomeViewController->ShowButtons();
    for (const auto& widget : m_homeContext.Widgets) widget->Show();
    m_rewardFlight->ShowUnseen();
    // The exchange empties the wish as it is read, so coming back with the same data doesn't open
    // this panel a second time.
    if (const auto id = std::exchange(m_entranceData->mapObjectId, std::nullopt)) {
        m_homeContext.SelectionController->SelectMapObject(*id);
        m_homeContext.BuildingPanelController->ShowPanel(*id, true);
    }
    if (const auto place = std::exchange(m_entranceData->menuPlace, std::nullopt))
        m_homeContext.BuildingPanelController->ShowPanel(*place);
    if (m_campaignDC->IsDefaultCampaign()) m_cloudSaveController->SignInAtHome();
}

void HomeController::ConstructBuildings(Done onComplete) {
    // Goes round through the callback: with two buildings queued it shows one, returns here, shows
    // the other, returns again, finds the queue empty and reports. Asking HasQueue first matters,
    // since ConstructBuildingDelayed doesn't call back when there is nothing to build.
    if (!m_buildingsDC->HasQueue()) return onComplete();
    ConstructBuildingDelayed(WhileHere([this, onComplete] { ConstructBuildings(onComplete); }));
}

void HomeController::ConstructBuildingDelayed(Done onComplete) {
    if (const std::optional<MapObjectID> id = m_buildingsDC->PopQueue())
        m_homeContext.MapController->Construct(*id, true, std::move(onComplete));
}

void HomeController::Reset() { m_homeContext.BuildingPanelController->HidePanel(); }

void HomeController::Shutdown() {
    EntityController::Shutdown();    // first: parts that go tell whoever waits for them to come
    // The screen may be left before StartIntro has released the lock or while steps still wait, so
    // both are cleared here.
    m_lock.Release();
    m_introActions.clear();
    // Must come before the map controller shuts down, because the settings are read through the
    // map, which that clears. There is no camera controller if the screen is left before the map
    // has loaded; then the earlier settings stay.
    if (m_homeContext.CameraController)
        m_entranceData->homeCameraSettings = m_homeContext.CameraController->GetCameraSettings();
    for (const auto& widget : m_homeContext.Widgets) widget->Shutdown();
    m_homeContext.BuildingPanelController->Shutdown();
    m_homeContext.HomeViewController->Shutdown();
    m_homeContext.MapController->Shutdown();
    m_homeContext.MainMenuController->Shutdown();
    m_homeContext.CustomSelectionController->Shutdown();
}
