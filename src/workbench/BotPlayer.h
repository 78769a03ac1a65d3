#pragma once

#include "core/MineStat.h"
#include "data/Item.h"
#include "data/definitions/MineDefinition.h"
#include "economy/mines/MineDeals.h"
#include "engine/base/Services.h"
#include "workbench/BotInvestor.h"

#include <cstdint>
#include <string>
#include <vector>

class CampaignTables;
class CampaignDomainController;
class InventoryDomainController;
class ItemProducer;
class ItemProductionDomainController;
class BuildTreeDomainController;
class MapModifierController;
class Mine;
class MineDomainController;
class MineModifierMapMod;
class OrderDomainController;
class OreOrbDomainController;
class PrestigeRewardCalculator;
struct ItemRecipe;

// A patient player of ordinary wits. Does only what the screens offer: sells what nobody needs, builds and
// upgrades what pays soonest, keeps the furnaces busy with what plans and orders want, delivers, and moves
// on.
class BotPlayer {
public:
    // Looks over the camp once and does whatever makes sense now. Answers how many things were bought.
    int Play();
    // Sells the camp once it brings enough to be worth the trouble. Answers the Prestige earned, or 0.
    int64_t TrySellCamp(int64_t atLeast);

    // What it waits for: "Coins for mine 9", "SilverBar for the plan 1,9".
    const std::string& Bottleneck() const { return m_bottleneck; }
    void SaveGems(int count) { m_investor.SaveGems(count); }
    std::string Possessions() const { return m_investor.Possessions(); }    // what outlives the camp
    bool HasSomethingToDo() const;    // something earns, or something can be bought
    bool HasSomethingToBuy() const;

private:
    struct Wish {
        ItemMap items;
        std::string name;
    };

    void PickUpOrb();
    void Deliver();
    void Keep();
    void SellSurplus();
    int BuyPlans();
    int BuildMines();
    int UpgradeMines();
    int AddSlots();
    void Assign();
    void AssignProducer(ItemProducer& producer);

    bool PickMine(MineModifierMapMod& change) const;
    MineDeal BestDeal(const BigAmount& purse) const;    // of what the purse can pay
    std::vector<Wish> Wishes() const;
    bool IsInReach(ItemType type, float quantity, const ItemCollection& rates) const;
    void AddMissing(ItemType type, float quantity, ItemMap& stock, ItemMap& missing) const;
    ItemMap Missing();    // what must be made for the wishes, down to the bars
    bool CanMake(const ItemRecipe& recipe) const;

    Injected<InventoryDomainController> m_inventory;
    Injected<Item::Info> m_itemInfo;
    Injected<CampaignTables> m_tables;
    Injected<CampaignDomainController> m_campaign;
    Injected<MineDomainController> m_mines;
    Injected<MineDeals> m_deals;
    Injected<ItemProductionDomainController> m_production;
    Injected<BuildTreeDomainController> m_tree;
    Injected<MapModifierController> m_map;
    Injected<OrderDomainController> m_orders;
    Injected<OreOrbDomainController> m_orb;
    Injected<PrestigeRewardCalculator> m_prestige;
    BotInvestor m_investor;

    std::vector<Wish> m_wishes;    // of this look, the dearest last
    ItemMap m_reserved, m_missing;
    ItemMap m_urgent;      // of the missing, what the first wish waits for
    ItemMap m_leftOver;    // in stock after the last sale
    std::string m_bottleneck;
};
