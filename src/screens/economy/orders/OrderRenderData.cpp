/*
 * Turns an order into the data of its tile: fixed values are copied from the order and its item,
 * while stock and deliverability are functions, so a tile can ask again without new data.
 */
#include "screens/economy/orders/OrderRenderData.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignTables.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"

std::shared_ptr<OrderRenderData> OrderRenderData::Factory::Create(const Order& order) const {
    const ItemType type = order.itemType;
    const ItemDefinition& item = *m_tables->Item(type);
    auto data = std::make_shared<OrderRenderData>();
    data->index = order.id;
    data->imageKey = item.iconKey;
    data->itemName = item.nameKey;
    data->tier = order.tier;
    data->requiredQuantity = order.quantity;
    // Captures the plain inventory pointer and the item type, not the order, which may be
    // recreated while the tile lives; the inventory must outlive the data.
    data->currentQuantityFunc = [inventory = m_inventoryDC.get(), type] {
        return inventory->GetItemQuantity(type);
    };
    data->canBeDeliveredFunc = [inventory = m_inventoryDC.get(), type, quantity = order.quantity] {
        return inventory->Has(type, quantity);
    };
    // Otherwise rewardType stays Undefined, by which the tile hides its reward.
    if (order.reward) {
        data->rewardType = order.reward->type;
        data->rewardQuantity = order.reward->quantity.ToIdleString();
    }
    data->completed = m_orderDC->IsCompleted(order);
    data->producedNow = m_productionDC->IsItemBeingProducedNow(type) || m_mineDC->IsItemBeingMinedNow(type);
    return data;
}
