/*
 * Keeps the list of buildings that stand in the current campaign and turns it into registered stat
 * modifiers. Unlocking looks up the definition, adds it to the list, rebuilds the modifiers from
 * the whole list and then tells the listeners. Apart from that, a queue holds ids until someone
 * pops them. Initialize has to create the definitions before anything can be unlocked.
 */
#include "economy/camp/BuildingsDomainController.h"

#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"
#include "liveops/shop/ShopDomainController.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>

// The unlocked list points into this vector, so it must not be refilled while buildings stand.
void BuildingsDomainController::Initialize() { m_buildingsDefs = BuildingDefinition::Factory::Create(); }

void BuildingsDomainController::Reset() {
    std::erase_if(m_unlockedBuildings,
                  [](const BuildingDefinition* building) { return !building->AllCampaigns(); });
    ReactivateBuildings();
}

void BuildingsDomainController::ReactivateBuildings() {
    // The old list has to be unregistered before it is cleared, as it is the record of what was
    // registered; otherwise the bonuses would pile up with each rebuild.
    m_statModsDC->Unregister(m_statMods);
    m_statMods.clear();
    for (const BuildingDefinition* building : m_unlockedBuildings) {
        // This building has no stat modifiers; it acts through the ad controller.
        if (building->type == BuildingType::NoAds) m_adDC->SetNoAdsEnabled();
        m_statMods.insert(m_statMods.end(), building->statMods.begin(), building->statMods.end());
    }
    m_statModsDC->Register(m_statMods);
}

void BuildingsDomainController::UnlockBuilding(MapObjectID id) {
    if (IsUnlocked(id.type)) return;
    UnlockBuildingSilently(id);
    AddToQueue(id);
}

void BuildingsDomainController::UnlockBuildingSilently(MapObjectID id) {
    const BuildingDefinition* building = GetDefinition(id);
    if (!building || IsUnlocked(id.type)) return;
    // Bought in an event, a building for everywhere must stand in the main camp as well when the game starts
    // again.
    if (!m_campaignDC->IsDefaultCampaign() && building->IsAllowed(CampaignType::Main))
        KeepForMainCampaign(*building);
    // Comes after the entry for the main camp is saved, so a building refused here can still get
    // there.
    if (!building->IsAllowed(m_campaignDC->CurrentCampaignType())) return;
    m_unlockedBuildings.push_back(building);
    ReactivateBuildings();
    onMapObjectUnlocked.Raise(building->mapObjectId);
}

void BuildingsDomainController::KeepForMainCampaign(const BuildingDefinition& building) {
    const Json* saved = m_gameState->GetNode(CampaignType::Main, {"buildings"});
    if (!saved || saved->Has(EnumName(building.mapObjectId.type))) return;
    // The saved node is read-only here, so a changed copy replaces it as a whole and keeps the
    // other entries.
    Json buildings = *saved;
    buildings[EnumName(building.mapObjectId.type)] = 10;
    m_gameState->ReplaceNode(CampaignType::Main, std::move(buildings), {"buildings"});
}

void BuildingsDomainController::_lockBuilding(MapObjectType type) {
    std::erase_if(m_unlockedBuildings,
                  [type](const BuildingDefinition* building) { return building->mapObjectId.type == type; });
    if (type != MapObjectType::NoAds) return;
    // Ads and the shop are told separately, since dropping the building from the list doesn't
    // reach them.
    m_adDC->TakeNoAdsAway();
    m_shopDC->_removePurchase(InAppId::NoAds);
}

bool BuildingsDomainController::IsUnlocked(MapObjectType type) const {
    return std::any_of(
        m_unlockedBuildings.begin(), m_unlockedBuildings.end(),
        [type](const BuildingDefinition* building) { return building->mapObjectId.type == type; });
}

const BuildingDefinition* BuildingsDomainController::GetDefinition(MapObjectID id) const {
    return FindBy(m_buildingsDefs, id, &BuildingDefinition::mapObjectId);
}

bool BuildingsDomainController::HasInQueue(MapObjectID id) const { return Contains(m_buildingsQueue, id); }

std::optional<MapObjectID> BuildingsDomainController::PopQueue() {
    if (m_buildingsQueue.empty()) return std::nullopt;
    const MapObjectID oldest = m_buildingsQueue.front();
    m_buildingsQueue.erase(m_buildingsQueue.begin());
    return oldest;
}
