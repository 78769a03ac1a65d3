#pragma once

#include "core/MapObjectID.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "presentation/resources/ResourceLoader.h"

#include <map>
#include <memory>

class AudioSystem;
class BoostersDomainController;
class MapModifierController;
class MapObjectComponent;
class MineDomainController;
struct HomeContext;

// An effect that hangs on a thing of the map.
class HomeMapVfx {
public:
    HomeMapVfx(MapObjectComponent& place, std::string_view resourceName, ResourceLoader& loader);
    void Shutdown();    // it fades out

private:
    ResourceLoader& m_resourceLoader;
    ResourceLoadRequestPtr m_request;
};

// Lets sparks fly over boosted mines, and over smelter and workshop while they are boosted. That a boost
// begins is heard, too.
class HomeMapVFXController {
public:
    explicit HomeMapVFXController(HomeContext& context);

private:
    void HandleBoostChanged(bool isActive);
    void UpdateMines();
    void UpdateBuildings();
    void Switch(std::unique_ptr<HomeMapVfx>& effect, bool isOn, const char* resourceName, MapObjectID id);

    HomeContext& m_homeContext;
    Injected<AudioSystem> m_audioSystem;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<MapModifierController> m_mapModController;
    Injected<MineDomainController> m_mineDC;
    ResourceLoader m_resourceLoader;                             // outlives the effects
    std::map<int, std::unique_ptr<HomeMapVfx>> m_mineEffects;    // by mine
    std::unique_ptr<HomeMapVfx> m_refineryEffect, m_productionEffect;
    Subscriptions m_subscriptions;
};
