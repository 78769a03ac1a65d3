/*
 * Delivery isn't marked on an order itself: the collection lists the ids of those that are done,
 * and its counts and tier queries work from that list.
 */
#include "economy/trade/OrderCollection.h"

#include "engine/base/Contains.h"
#include "engine/base/FindBy.h"

#include <algorithm>

bool OrderCollection::Contains(const Order& order) const {
    // Goes by address, so a copy with the same id isn't contained.
    return std::any_of(m_orders.begin(), m_orders.end(), [&](const Order& each) { return &each == &order; });
}

bool OrderCollection::IsCompleted(const Order& order) const {
    return ::Contains(m_completedOrderIds, order.id);
}

bool OrderCollection::AllOrdersCompleted() const { return !m_orders.empty() && UncompletedCount() <= 0; }

std::vector<const Order*> OrderCollection::GetTierOrders(int tier) const {
    std::vector<const Order*> orders;
    // The pointers lead into m_orders and dangle once SetOrders replaces it.
    for (const Order& order : m_orders)
        if (order.tier == tier) orders.push_back(&order);
    return orders;
}

int OrderCollection::MaxTier() const {
    int highest = 0;
    for (const Order& order : m_orders) highest = std::max(highest, order.tier);
    return highest;
}

int OrderCollection::TierOrdersCount(int tier) const { return static_cast<int>(GetTierOrders(tier).size()); }

int OrderCollection::TierCompletedOrdersCount(int tier) const {
    return static_cast<int>(std::count_if(m_orders.begin(), m_orders.end(), [&](const Order& order) {
        return order.tier == tier && IsCompleted(order);
    }));
}

void OrderCollection::SetOrderCompleted(int id) {
    const Order* order = FindBy(m_orders, id, &Order::id);
    // An id listed twice would spoil UncompletedCount: of three orders with one delivered, 1 would
    // be left instead of 2.
    if (order && !IsCompleted(*order)) m_completedOrderIds.push_back(id);
}
