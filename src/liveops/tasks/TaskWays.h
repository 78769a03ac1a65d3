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
class FeatureLockController;
class InventoryDomainController;
class ItemProductionDomainController;
class MapModifierController;
class MarketDomainController;
class MineDomainController;
class OreOrbDomainController;
class ShopDomainController;
class SkillNode;

// Where in the current camp something can be done right now: the first place that has room for it and that
// the player can pay. What doesn't stand yet is built first, and the plans lead to what can't be built yet.
// Where nothing can be done, the link says why.
class TaskWays {
public:
    using Mines = std::function<bool(int id)>;    // those that count

    ActionLink ToNewMine(const Mines& which = AllMines) const;
    ActionLink ToUpgrade(MineStat stat, const Mines& which = AllMines) const;    // Undefined: of any stat
    ActionLink ToOre(ItemType type) const;
    ActionLink ToSale(ItemType type) const;
    ActionLink ToMarket(const std::function<bool(ItemType)>& which) const;    // goods that are wanted there
    ActionLink ToBuilding(MapObjectType building, std::string view = {},
                          std::vector<std::string> elements = {}) const;
    ActionLink ToProducer(ItemProducerType producer, std::vector<std::string> elements = {}) const;
    ActionLink ToNewSlot(ItemProducerType producer) const;
    ActionLink ToMineBoost() const;
    ActionLink ToProductionBoost() const;    // of smelter or crafter
    ActionLink ToOreOrb() const;
    ActionLink ToAdGift() const;
    ActionLink ToAnyPlan() const;
    ActionLink ToPlan(const SkillNode* plan) const;
    // What is done in an event, there. At home the way begins at the button of events, as soon as one is
    // announced.
    ActionLink ToEvent(ActionLink there, CampaignType wanted = CampaignType::Undefined) const;

private:
    class Choice;
    static bool AllMines(int) { return true; }
    ActionLink ToFeature(MapFeature feature) const;

    Injected<BoostersDomainController> m_boosters;
    Injected<BuildTreeDomainController> m_plans;
    Injected<CampaignDomainController> m_campaign;
    Injected<CampaignTables> m_tables;
    Injected<FeatureLockController> m_features;
    Injected<InventoryDomainController> m_inventory;
    Injected<Item::Info> m_itemInfo;
    Injected<ItemProductionDomainController> m_production;
    Injected<MapModifierController> m_map;
    Injected<MarketDomainController> m_market;
    Injected<MineDomainController> m_mines;
    Injected<OreOrbDomainController> m_orb;
    Injected<ShopDomainController> m_shop;
};
