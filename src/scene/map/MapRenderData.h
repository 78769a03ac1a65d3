#pragma once

#include "core/Currency.h"
#include "core/MapObjectID.h"
#include "engine/base/Enum.h"
#include "engine/base/Services.h"

#include <functional>
#include <memory>
#include <string>
#include <vector>

class BuildingsDomainController;
class CampaignTables;
class CampaignDomainController;
class FeatureLockController;
class GameConstants;
class InventoryDomainController;
class MapModifierController;
class MineDomainController;
class OrderDomainController;
class TutorialDomainController;

// What a tap on a map object does to the selection, before its panel opens.
ENUM(MapObjectSelectionClickMode, ClearSelection, Passthrough, Select)

// What the map shows of one object. Never changed once made; the questions read the game as it stands.
struct MapObjectRenderData {
    MapObjectID id;
    bool interactable = false;    // takes taps, once its mine set is revealed
    bool constructed = false;     // built, not a site
    MapObjectSelectionClickMode selectionClickMode = MapObjectSelectionClickMode::Select;

    virtual ~MapObjectRenderData() = default;

    static std::shared_ptr<MapObjectRenderData> Create(MapObjectID id, bool constructed);
};

struct MapMineRenderData : MapObjectRenderData {
    // Of a mine that isn't built.
    Currency unlockCost;
    std::function<bool()> purchaseAvailable;    // with today's price
    std::function<bool()> isWanted;             // the tutorial asks for it, by its number

    // Of a built one: its porter.
    std::function<float()> shipPosition;    // share of his present leg
    std::function<bool()> hasCargo;         // on the way home
    std::function<float()> shipSpeed;
    std::function<float()> stunFactor;    // 0 to 1, which stands still
    std::function<void()> stunPorter;
};

struct MapRenderData {
    std::string porterResourceName, minerResourceName;
    // Of two for the same object the later one counts.
    std::vector<std::shared_ptr<MapObjectRenderData>> mapObjects;
    std::vector<int> visibleMineSets;
    bool greatHallHelpLineEnabled = false;
    int pointBurstPoolSize = 0;

    class Factory;
};

class MapRenderData::Factory {
public:
    std::string GetAreaResourceName() const;    // the scene of the current chapter
    MapRenderData Create() const;
    std::shared_ptr<MapMineRenderData> CreateMine(int mineId) const;    // built or not
    std::vector<std::shared_ptr<MapObjectRenderData>> GetLockedVisibleMines() const;

private:
    std::vector<std::shared_ptr<MapObjectRenderData>> GetMapObjects() const;

    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<FeatureLockController> m_featureLockController;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MapModifierController> m_mapModifierController;
    Injected<MineDomainController> m_mineDC;
    Injected<OrderDomainController> m_orderDC;
    Injected<TutorialDomainController> m_tutorialDC;
};
