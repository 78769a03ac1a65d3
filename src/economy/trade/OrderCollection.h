#pragma once

#include "data/definitions/Order.h"

#include <span>
#include <vector>

// Orders that belong together, and which of them are delivered.
class OrderCollection {
public:
    const std::vector<Order>& Orders() const { return m_orders; }
    std::vector<Order>& Orders() { return m_orders; }
    const std::vector<int>& CompletedOrderIds() const { return m_completedOrderIds; }

    int Count() const { return static_cast<int>(m_orders.size()); }
    int CompletedCount() const { return static_cast<int>(m_completedOrderIds.size()); }
    int UncompletedCount() const { return Count() - CompletedCount(); }
    bool Contains(const Order& order) const;    // this very one, not one like it
    bool IsCompleted(const Order& order) const;
    bool AllOrdersCompleted() const;    // false if there are none

    std::vector<const Order*> GetTierOrders(int tier) const;
    int MaxTier() const;    // 0 without orders
    int TierOrdersCount(int tier) const;
    int TierCompletedOrdersCount(int tier) const;
    bool AllTierOrdersCompleted(int tier) const {
        return TierCompletedOrdersCount(tier) == TierOrdersCount(tier);
    }

    void SetOrders(std::vector<Order> orders) { m_orders = std::move(orders); }
    void SetOrderCompleted(int id);    // an id that no order has is ignored
    void ResetCompleteness() { m_completedOrderIds.clear(); }

private:
    std::vector<Order> m_orders;
    std::vector<int> m_completedOrderIds;    // in the order of delivery
};
