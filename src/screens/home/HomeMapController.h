#pragma once

#include "presentation/EntityController.h"
#include "presentation/resources/ResourceLoader.h"
#include "scene/map/MapRenderData.h"
#include "screens/home/HomeActivity.h"

#include <functional>

class AudioSystem;
class BuildingsDomainController;
class HintController;
class InventoryDomainController;
class MapLayout;
class MapModifierController;
class MessageController;
class MineDomainController;
class SessionPrefs;
class StatModifierDomainController;
class ViewController;
enum class ModifiableStat;
struct HomeContext;

// Brings the map of the camp onto the home screen, and keeps it as the camp is: what is bought rises before
// the player's eyes, and the camera reaches as far as the land is open.
class HomeMapController : public EntityController {
public:
    using Done = std::function<void()>;

    void Initialize(HomeContext& context, std::optional<HomeCameraSettings> cameraSettings, Done onReady);
    void Shutdown() override;

    void ShowHomeMap(CameraAnimationType type, Done onComplete);

    // Buys a mine that is for sale, if the coins are there.
    void UnlockMine(int mineId);
    // Flies to the site and shows how it is built. Where nobody would see it: done at once.
    void Construct(MapObjectID id, bool smoothCamera, Done onComplete);

    std::vector<int> GetUnlockedMinesIds() const;    // built ones, ascending

private:
    void MapLoaded(MapLayout& map);
    void Subscribe();
    void TellPrice(int mineId);    // that is missing for a mine
    void PlayConstruction(MapObjectID id, Done onComplete);
    void HandleMineSetUnlocked(int set);
    void HandleStatChanged(ModifiableStat stat);
    void UpdateCameraBounds();
    void UpdateCameraZoom();

    Injected<AudioSystem> m_audioSystem;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<HintController> m_hintController;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MapModifierController> m_mapModController;
    Injected<MapRenderData::Factory> m_mapRenderDataFactory;
    Injected<MessageController> m_messageController;
    Injected<MineDomainController> m_mineDC;
    Injected<SessionPrefs> m_sessionPrefs;
    Injected<StatModifierDomainController> m_statModDC;
    Injected<ViewController> m_viewController;
    Services& m_services = Services::Current();

    HomeContext* m_homeContext = nullptr;
    std::optional<HomeCameraSettings> m_cameraSettings;    // with which the visit begins
    Done m_onReady;
    ResourceLoader m_resourceLoader;

    HAS_FIELDS(HomeMapController);
};
