/*
 * Loads the camp's map, puts it and the controllers that need it into the home context, and keeps
 * it in step with the economy while the screen is up. Initialize asks for the area; MapLoaded
 * fills the context in a fixed order, subscribes to the domain controllers and only then reports
 * that it is ready. After that their events change the map: buildings rise in view, mines and
 * their prices are redrawn, mist parts over new land. ShowHomeMap counts on MapLoaded having run,
 * and Shutdown empties the map reference again.
 */
#include "screens/home/HomeMapController.h"

#include "core/CoroutineController.h"
#include "core/IdleNotation.h"
#include "core/SessionPrefs.h"
#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/base/Log.h"
#include "presentation/LoadingView.h"
#include "presentation/MessageController.h"
#include "presentation/ViewController.h"
#include "presentation/sound/AudioSystem.h"
#include "progression/trees/MapModifierController.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeMapCameraController.h"
#include "screens/home/HomeMapOrbController.h"
#include "screens/home/HomeMapPointBurstController.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/HomeMapVFXController.h"
#include "screens/home/HomeViewController.h"
#include "screens/home/hint/Hint.h"

#include <algorithm>

FIELDS(HomeMapController, EntityController)

void HomeMapController::Initialize(HomeContext& context, std::optional<HomeCameraSettings> cameraSettings,
                                   Done onReady) {
    EntityController::Initialize();
    // Context, settings and callback are stored before the area is asked for, because MapLoaded
    // uses all three and may follow at once if the area is at hand.
    m_homeContext = &context;
    m_cameraSettings = cameraSettings;
    m_onReady = std::move(onReady);
    m_resourceLoader.GetResource(
        m_mapRenderDataFactory->GetAreaResourceName(),
        [this](ResourceHandle& area) {
            if (MapLayout* map = area.SceneObject()->Get<MapLayout>()) return MapLoaded(*map);
            LogError(this, "{} holds no map", area.Name());
        },
        false);
}

void HomeMapController::MapLoaded(MapLayout& map) {
    map.GetObject().ClearLocalPlace();
    map.Initialize(m_mapRenderDataFactory->Create());
    // Must be set before the controllers below are made: the constructor of the camera controller
    // already reaches through it for the rig.
    m_homeContext->Map = &map;
    UpdateCameraZoom();    // first: the view of the last visit may be wider than a new camp's
    // With settings from an earlier visit, the camera controller sets the field of view itself
    // when it is constructed.
    if (!m_cameraSettings) map.Rig().SetFov(map.Rig().GetMidRangeFov());
    m_homeContext->CameraController =
        m_services.Make<HomeMapCameraController>(*m_homeContext, m_cameraSettings);
    m_homeContext->SelectionController = m_services.Make<HomeMapSelectionController>(*m_homeContext);
    m_homeContext->PointBurstController = m_services.Make<HomeMapPointBurstController>(*m_homeContext);
    m_homeContext->OrbController = m_services.Make<HomeMapOrbController>(*m_homeContext);
    m_homeContext->VfxController = m_services.Make<HomeMapVFXController>(*m_homeContext);
    // Comes after the controllers, since the handlers use the camera controller without asking
    // whether it is there.
    Subscribe();
    UpdateCameraBounds();
    map.GetObject().SetActive(true);
    // It shines through the start screen, and draws near while that still says that the camp wakes up.
    const View* start = m_viewController->GetView(LoadingView::StaticClass());
    if (start && start->GetObject().IsActive()) map.Rig().MoveFromOffset({0, 0, -10}, 2, Ease::OutQuad, true);
    // Comes last, because the answer may lead straight to ShowHomeMap, which needs all of the
    // above. The exchange empties the member, so the callback can't be made twice.
    if (const Done onReady = std::exchange(m_onReady, nullptr)) onReady();
}

void HomeMapController::Subscribe() {
    // Buildings unlocked during play get the quicker flight and have nobody waiting for them,
    // unlike those of the intro, which come through HomeController with a callback.
    const auto construct = [this](MapObjectID id) { Construct(id, false, nullptr); };
    m_subscriptions.Listen(m_buildingsDC->onMapObjectUnlocked, construct);
    m_subscriptions.Listen(m_mapModController->onBuildingConstructed, construct);
    m_subscriptions.Listen(m_mineDC->onMineSetUnlocked, [this](int set) { HandleMineSetUnlocked(set); });
    m_subscriptions.Listen(m_mineDC->onMineBuild, [this](int mineId) {
        m_homeContext->Map->UpdateMapObject(m_mapRenderDataFactory->CreateMine(mineId));
        // The zoom depends on the highest mine built, so a new mine may change it.
        UpdateCameraZoom();
    });
    m_subscriptions.Listen(m_statModDC->OnStatChanged,
                           [this](ModifiableStat stat) { HandleStatChanged(stat); });
}

void HomeMapController::ShowHomeMap(CameraAnimationType type, Done onComplete) {
    constexpr const char* kIntroShown = "newCampIntroDisplayed";    // for this camp
    m_homeContext->CameraController->SetFullScreenViewport();
    m_homeContext->Map->PlayIntroAnimation(type, std::move(onComplete));
    // The animation above plays on each visit; this return holds back just the sound. It is heard
    // when no mine is unlocked and the flag isn't set yet, so a second visit without a mine stays
    // quiet.
    if (m_mineDC->UnlockedMinesCount() > 0 || m_sessionPrefs->GetBool(kIntroShown, false)) return;
    m_audioSystem->PostEvent(AudioEvent::NEW_CAMP_ESTABLISHED);
    m_sessionPrefs->SetBool(kIntroShown, true);
}

void HomeMapController::UnlockMine(int mineId) {
    constexpr int kFirstFutureMine = 1000;
    // A mine that is already unlocked, or not visible yet, is passed over without a message.
    if (m_mineDC->IsMineUnlocked(mineId) || !m_mineDC->IsMineVisible(mineId)) return;
    // Tested before BuildMine, so that a mine from 1000 up can't be bought: 999 still goes on to
    // the purchase, 1000 ends with the message.
    if (mineId >= kFirstFutureMine)
        return m_messageController->ShowMessage("Locked",
                                                "This mine will be available in the future updates.");
    if (!m_mineDC->BuildMine(mineId)) return TellPrice(mineId);
    m_audioSystem->PostEvent(AudioEvent::MINE_UNLOCKED);
    if (MapObjectComponent* mine = m_homeContext->Map->GetMapObject({MapObjectType::Mine, mineId}))
        mine->PlayPunchAnimation();
}

void HomeMapController::TellPrice(int mineId) {
    const MapObjectComponent* mine = m_homeContext->Map->GetMapObject({MapObjectType::Mine, mineId});
    // At a cost of 500 with 380 coins in hand, 120 are lacking and the hint names that sum. At
    // zero or less the coins weren't the reason, and no hint appears.
    const BigAmount lacking =
        m_mineDC->MineUnlockCost(mineId).quantity - m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins);
    if (mine && lacking > 0)
        m_hintController->Show(mine->GetObject(), "#UI_HINT_MORE_COINS",
                               {idleNotation::Price(lacking, false)}, "tex.currency.Coins");
}

void HomeMapController::Construct(MapObjectID id, bool smoothCamera, Done onComplete) {
    // There must be a map, the home view must be active, and the object must stand on the map.
    // Otherwise nothing is played, but the callback still comes, so that the queue of the intro
    // goes on.
    const bool isSeen = m_homeContext->Map && m_homeContext->HomeViewController->IsViewActive() &&
                        m_homeContext->Map->GetMapObject(id);
    if (!isSeen) {
        if (onComplete) onComplete();
        return;
    }
    // Two things can set off the construction, the camera's arrival and the delay below. They
    // share this one function, and whichever comes first empties it, so the building is played
    // once.
    const auto build = std::make_shared<Done>(
        WhileHere([this, id, onComplete = std::move(onComplete)] { PlayConstruction(id, onComplete); }));
    const auto arrived = [build] {
        if (const Done next = std::exchange(*build, nullptr)) next();
    };
    // Matters for the quick flight alone, which aims above an open panel. The smooth one goes to
    // the middle of the screen in any case.
    const bool hasPanel = m_homeContext->BuildingPanelController->IsAnyControllerActive();
    if (smoothCamera)
        m_homeContext->CameraController->FocusMapObject(id, false, 1, Ease::InOutQuad, arrived);
    else
        m_homeContext->CameraController->FocusMapObject(id, hasPanel, 2, Ease::OutCubic, arrived);
    // Whoever closes the panel calls the camera away. What they have bought is built all the same.
    constexpr float kLongestWay = 1.1f;
    // By the reckoning of AimAt the slower flight takes 1 / 1 = 1 second and the quicker half a
    // second, so 1.1 lets an undisturbed flight arrive first.
    m_subscriptions.Hold(m_services.Get<CoroutineController>().DelayAction(arrived, kLongestWay));
}

void HomeMapController::PlayConstruction(MapObjectID id, Done onComplete) {
    // Three kinds of building have a sound of their own, all others share the general one. It is
    // posted right after the starting sound and doesn't wait for the animation to end.
    const AudioEvent done = id.type == MapObjectType::Storage       ? AudioEvent::STORAGE_CONSTRUCTED
                            : id.type == MapObjectType::Refinery    ? AudioEvent::FOUNDRY_CONSTRUCTED
                            : id.type == MapObjectType::Constructor ? AudioEvent::WORKSHOP_CONSTRUCTED
                                                                    : AudioEvent::CONSTRUCTION_COMPLETED;
    m_audioSystem->PostEvent(AudioEvent::BUILDING_CONSTRUCTION_STARTED);
    m_audioSystem->PostEvent(done);
    m_homeContext->Map->Construct(MapObjectRenderData::Create(id, true), std::move(onComplete));
}

void HomeMapController::HandleMineSetUnlocked(int set) {
    m_audioSystem->PostEvent(AudioEvent::MINE_SET_UNLOCKED);
    CameraRig& rig = m_homeContext->Map->Rig();
    // Read before the set is unlocked, so that the flight to the new land can start from where the
    // player was looking.
    const Vec3 place = rig.GetObject().Position();
    m_homeContext->Map->UnlockMineSet(set);
    UpdateCameraBounds();
    // While the home view isn't active the land and the bounds still change, but the mist isn't
    // parted here and the camera doesn't fly.
    if (!m_homeContext->HomeViewController->IsViewActive()) return;
    rig.JumpTo(place);    // the new bounds have moved it
    // Without a middle there is nowhere to fly, and the camera stays at the place restored above.
    if (const auto middle = m_homeContext->Map->PartMistOver(set))
        m_homeContext->CameraController->ShowLand(
            *middle, m_homeContext->BuildingPanelController->IsAnyControllerActive());
}

void HomeMapController::HandleStatChanged(ModifiableStat stat) {
    // Of all the stats this one alone alters what the map shows here: the locked mines in sight
    // are drawn anew with their price.
    if (stat != ModifiableStat::MineUnlockCost) return;
    for (const auto& mine : m_mapRenderDataFactory->GetLockedVisibleMines())
        m_homeContext->Map->UpdateMapObject(mine);
}

void HomeMapController::UpdateCameraBounds() {
    m_homeContext->Map->UpdateCameraPanBounds(m_mineDC->UnlockedMineSets());
}

void HomeMapController::UpdateCameraZoom() {
    const std::vector<int> built = GetUnlockedMinesIds();
    // The last id is the highest only because the list comes sorted: 3, 1, 2 gives 3. A camp
    // without mines counts as 0.
    m_homeContext->Map->Rig().UpdateZoomForMines(built.empty() ? 0 : built.back());
}

std::vector<int> HomeMapController::GetUnlockedMinesIds() const {
    std::vector<int> ids = m_mineDC->GetUnlockedMinesIds();
    std::ranges::sort(ids);
    return ids;
}

void HomeMapController::Shutdown() {
    EntityController::Shutdown();
    // The controllers go in the reverse order of their creation and before the map, which they
    // reach through the context.
    m_homeContext->VfxController = nullptr;
    m_homeContext->OrbController = nullptr;
    m_homeContext->PointBurstController = nullptr;
    m_homeContext->SelectionController = nullptr;
    // There is no map yet if the screen is left while the area still loads.
    if (m_homeContext->Map) m_homeContext->Map->Shutdown();
    m_homeContext->Map = {};
    // Comes after the map's own shutdown, because the map belongs to the area that this loader
    // brought.
    m_resourceLoader.Reset();
}
