#pragma once

#include "core/CampaignType.h"
#include "data/Item.h"
#include "data/definitions/MapFeature.h"
#include "engine/base/Services.h"
#include "liveops/tasks/ActionLink.h"

#include <functional>

class BoostersDomainController;
class BuildTreeDomainController;
class CampaignDomainController;
class CampaignTables;
class InventoryDomainController;
class ItemProductionDomainController;
class MapModifierController;
class MineDomainController;
class OreOrbDomainController;
class SkillNode;
class TimedEventsController;

// Where in the current camp something can be done right now: the first place that has room for it and that
// the player can pay. What doesn't stand yet is built first, and the plans lead to what can't be built yet.
class TaskWays {
public:
    using Mines = std::function<bool(int id)>;    // those that count

    ActionLink ToNewMine(const Mines& which = AllMines) const;
    ActionLink ToUpgrade(MineStat stat, const Mines& which = AllMines) const;    // Undefined: of any stat
    ActionLink ToOre(ItemType type) const;
    ActionLink ToSale(ItemType type) const;
    ActionLink ToBuilding(MapObjectType building, std::string view = {},
                          std::vector<std::string> elements = {}) const;
    ActionLink ToProducer(ItemProducerType producer, std::vector<std::string> elements = {}) const;
    ActionLink ToNewSlot(ItemProducerType producer) const;
    ActionLink ToMineBoost() const;
    ActionLink ToProductionBoost() const;    // of smelter or crafter
    ActionLink ToOreOrb() const;
    ActionLink ToAnyPlan() const;
    ActionLink ToPlan(const SkillNode* plan) const;
    // What is done in an event, there. At home the way begins at the button of the event that is offered.
    ActionLink ToEvent(ActionLink there, CampaignType wanted = CampaignType::Undefined) const;

private:
    class Choice;
    static bool AllMines(int) { return true; }
    ActionLink ToBoost(Choice& choice) const;
    ActionLink ToFeature(MapFeature feature) const;

    Injected<BoostersDomainController> m_boosters;
    Injected<BuildTreeDomainController> m_plans;
    Injected<CampaignDomainController> m_campaign;
    Injected<CampaignTables> m_tables;
    Injected<TimedEventsController> m_events;
    Injected<InventoryDomainController> m_inventory;
    Injected<Item::Info> m_itemInfo;
    Injected<ItemProductionDomainController> m_production;
    Injected<MapModifierController> m_map;
    Injected<MineDomainController> m_mines;
    Injected<OreOrbDomainController> m_orb;
};
