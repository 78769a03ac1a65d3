#pragma once

#include "economy/camp/BuildingDefinition.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <optional>
#include <vector>

class AdDomainController;
class CampaignDomainController;
class GameState;
class ShopDomainController;
class StatModifierDomainController;

// The bought buildings of the current campaign. Their bonuses act as long as they stand. A new one waits in a
// queue until the home screen has shown how it is built.
class BuildingsDomainController {
public:
    void Initialize();
    void Reset();    // keeps what stands in every campaign

    // Buys one. What can't stand in an event waits for the player in the main camp.
    void UnlockBuilding(MapObjectType type) { UnlockBuilding(MapObjectID{type, 0}); }
    void UnlockBuilding(MapObjectID id);
    void UnlockBuildingSilently(MapObjectID id);    // without showing how it is built
    void _lockBuilding(MapObjectType type);         // developers only
    void ReactivateBuildings();

    bool IsUnlocked(MapObjectType type) const;
    const std::vector<const BuildingDefinition*>& UnlockedBuildings() const { return m_unlockedBuildings; }
    const std::vector<BuildingDefinition>& Definitions() const { return m_buildingsDefs; }
    const BuildingDefinition* GetDefinition(MapObjectID id) const;    // none if it is no building
    const BuildingDefinition* GetDefinition(MapObjectType type) const { return GetDefinition({type, 0}); }

    void AddToQueue(MapObjectID id) { m_buildingsQueue.push_back(id); }
    bool HasQueue() const { return !m_buildingsQueue.empty(); }
    bool HasInQueue(MapObjectID id) const;
    std::optional<MapObjectID> PopQueue();    // the oldest

    Event<MapObjectID> onMapObjectUnlocked;

private:
    void KeepForMainCampaign(const BuildingDefinition& building);

    Injected<StatModifierDomainController> m_statModsDC;
    Injected<AdDomainController> m_adDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameState> m_gameState;
    Injected<ShopDomainController> m_shopDC;

    std::vector<BuildingDefinition> m_buildingsDefs;
    std::vector<const BuildingDefinition*> m_unlockedBuildings;    // in the order of buying
    std::vector<MapObjectID> m_buildingsQueue;                     // not saved
    StatModifiers m_statMods;                                      // registered now
};
