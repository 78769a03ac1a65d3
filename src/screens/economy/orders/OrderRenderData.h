/*
 * Holds what a tile needs to draw one order and lets a factory fill it; stock and deliverability
 * are functions to be asked while the tile is on screen, the rest is a snapshot from the moment of
 * creation.
 */
#pragma once

#include "data/definitions/Order.h"
#include "engine/base/Services.h"
#include "presentation/widgets/TileRenderData.h"

class CampaignTables;
class InventoryDomainController;
class ItemProductionDomainController;
class MineDomainController;
class OrderDomainController;

// One order; its id is the index of the tile.
struct OrderRenderData : TileRenderData {
    int tier = 0;
    float requiredQuantity = 0;
    // The tile asks again on each refresh; whoever fills the data must set both functions, since
    // the tile calls them without a test for empty.
    std::function<float()> currentQuantityFunc;
    std::string itemName;                                 // text key
    CurrencyType rewardType = CurrencyType::Undefined;    // without a reward
    std::string rewardQuantity;
    std::function<bool()> canBeDeliveredFunc;
    bool completed = false;
    bool producedNow = false;    // or dug

    class Factory;
};

class OrderRenderData::Factory {
public:
    std::shared_ptr<OrderRenderData> Create(const Order& order) const;

private:
    Injected<CampaignTables> m_tables;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemProductionDomainController> m_productionDC;
    Injected<MineDomainController> m_mineDC;
    Injected<OrderDomainController> m_orderDC;
};
