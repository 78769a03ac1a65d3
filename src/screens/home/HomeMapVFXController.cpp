/*
 * Keeps the boost effects on the map in line with the boosts that run and the buildings that
 * stand. Events about boosts and construction don't carry out single changes; they lead to
 * UpdateMines and UpdateBuildings, which compare the present state with the effects held and
 * switch only what differs. An effect loads its resource through the controller's shared loader
 * and gives it back there when it ends.
 */
#include "screens/home/HomeMapVFXController.h"

#include "economy/boosts/BoostersDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "presentation/sound/AudioSystem.h"
#include "progression/trees/MapModifierController.h"
#include "scene/map/HomeVfxComponent.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeContext.h"

#include <algorithm>

HomeMapVfx::HomeMapVfx(MapObjectComponent& place, std::string_view resourceName, ResourceLoader& loader)
    : m_resourceLoader(loader) {
    // The place is held as an ObjRef because the resource may arrive after the map object is gone;
    // then nothing is attached.
    m_request = loader.GetResource(resourceName, [where = ObjRef(&place)](ResourceHandle& effect) {
        Object* object = effect.SceneObject();
        if (!where) return;
        object->SetParent(&where->GetObject());
        object->ClearLocalPlace();
        object->SetActive(true);
        if (HomeVfxComponent* sparks = object->Get<HomeVfxComponent>()) sparks->Play();
    });
}

// An effect that is loaded and has a HomeVfxComponent is released only once its sparks have
// stopped. Otherwise the request is released at once, also while it is still loading.
void HomeMapVfx::Shutdown() {
    const ResourceHandlePtr effect = m_request ? m_request->Handle() : nullptr;
    Object* object = effect ? effect->SceneObject() : nullptr;
    HomeVfxComponent* sparks = object ? object->Get<HomeVfxComponent>() : nullptr;
    if (sparks)
        sparks->Stop([&loader = m_resourceLoader, effect] { loader.Release(effect); });
    else
        m_resourceLoader.Release(m_request);
}

HomeMapVFXController::HomeMapVFXController(HomeContext& context) : m_homeContext(context) {
    m_subscriptions.Listen(m_boostersDC->OrcsBoost().onBoostActiveStateChanged,
                           [this](bool isActive, int) { HandleBoostChanged(isActive); });
    m_subscriptions.Listen(m_mineDC->onMineBuild, [this](int) { UpdateMines(); });
    for (TimedEffect* boost : std::initializer_list<TimedEffect*>{&m_boostersDC->RefineryBoost(),
                                                                  &m_boostersDC->ConstructorBoost()})
        m_subscriptions.Listen(boost->onActiveStateChanged,
                               [this](bool isActive) { HandleBoostChanged(isActive); });
    m_subscriptions.Listen(m_mapModController->onBuildingConstructed,
                           [this](MapObjectID) { UpdateBuildings(); });
    // Boosts that were already running raise no event, so the first state is drawn here. Calling
    // the updates directly keeps this silent, as the sound is in HandleBoostChanged.
    UpdateMines();
    UpdateBuildings();
}

void HomeMapVFXController::HandleBoostChanged(bool isActive) {
    if (isActive) m_audioSystem->PostEvent(AudioEvent::UI_UPGRADE_CLICK);
    UpdateMines();
    UpdateBuildings();
}

void HomeMapVFXController::UpdateMines() {
    const std::vector<int> boosted = m_boostersDC->OrcsBoost().GetBoostedMinesIds();
    // Mines no longer boosted go first, and Shutdown must run before the entry is erased, as
    // destroying it doesn't release the resource.
    std::erase_if(m_mineEffects, [&](const auto& entry) {
        const bool isOver = !std::ranges::count(boosted, entry.first);
        if (isOver) entry.second->Shutdown();
        return isOver;
    });
    for (const int mineId : boosted)
        if (m_mineDC->IsMineUnlocked(mineId) &&
            m_homeContext.Map->GetMapObject({MapObjectType::Mine, mineId}))
            Switch(m_mineEffects[mineId], true, "prefab.boostFXMine", {MapObjectType::Mine, mineId});
}

void HomeMapVFXController::UpdateBuildings() {
    const auto isBoosted = [this](const TimedEffect& boost, MapObjectType building) {
        return boost.IsActive() && m_mapModController->IsBuildingConstructed(building);
    };
    using enum MapObjectType;
    Switch(m_refineryEffect, isBoosted(m_boostersDC->RefineryBoost(), Refinery), "prefab.boostFXRefinery",
           {Refinery, 0});
    Switch(m_productionEffect, isBoosted(m_boostersDC->ConstructorBoost(), Constructor),
           "prefab.boostFXWorkshop", {Constructor, 0});
}

void HomeMapVFXController::Switch(std::unique_ptr<HomeMapVfx>& effect, bool isOn, const char* resourceName,
                                  MapObjectID id) {
    // Repeating the same state does nothing, so a running effect isn't restarted by an unrelated
    // event. If the place is missing, the effect stays off and a later update tries again.
    MapObjectComponent* place = m_homeContext.Map->GetMapObject(id);
    if (effect && !isOn)
        std::exchange(effect, nullptr)->Shutdown();
    else if (!effect && isOn && place)
        effect = std::make_unique<HomeMapVfx>(*place, resourceName, m_resourceLoader);
}
