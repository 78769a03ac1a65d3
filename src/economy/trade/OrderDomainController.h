#pragma once

#include "core/CampaignType.h"
#include "core/CooldownController.h"
#include "data/Item.h"
#include "economy/trade/OrderCollection.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <array>
#include <optional>

class CampaignDomainController;
class GameConstants;
class GameDataDomainController;
class InventoryDomainController;
class ItemProductionDomainController;
class MineDomainController;
class Random;
struct DailyOrderItemData;

// Deliveries for rewards. Those of the chapter, in tiers, lead on to the next one; the daily ones are drawn
// anew at 00:00, 08:00 and 16:00 from what the camp can make, and pay gems for the whole set.
class OrderDomainController {
public:
    void Initialize();

    // References stay valid until the orders are recreated.
    const std::vector<Order>& Orders(OrderType type) const { return Of(type).Orders(); }
    const std::vector<int>& OrdersCompletedIds(OrderType type) const { return Of(type).CompletedOrderIds(); }
    bool IsCompleted(const Order& order) const;
    int OrdersCount(OrderType type) const { return Of(type).Count(); }
    bool OrdersNotAvailable(OrderType type) const { return OrdersCount(type) == 0; }
    bool AllOrdersCompleted(OrderType type) const { return Of(type).AllOrdersCompleted(); }
    int TierOrdersCount(OrderType type, int tier) const { return Of(type).TierOrdersCount(tier); }
    int CompletedOrdersCount(OrderType type, int tier) const {
        return Of(type).TierCompletedOrdersCount(tier);
    }
    int UncompletedOrdersCount(OrderType type, int tier) const {
        return TierOrdersCount(type, tier) - CompletedOrdersCount(type, tier);
    }
    bool AllTierOrdersCompleted(OrderType type, int tier) const {
        return Of(type).AllTierOrdersCompleted(tier);
    }
    int GetMaxTier(OrderType type) const { return Of(type).MaxTier(); }
    bool DeliveryAvailable(OrderType type, int tier) const;    // some order could be delivered now

    void UpdateReward();    // Coins follow what the goods are worth: before they are shown
    // Takes the goods and pays. False, and nothing changes, if they aren't there or the order is done.
    bool Deliver(const Order& order);
    std::optional<Currency> ClaimDailyOrdersReward();    // once a set, when all are delivered
    bool DailyOrdersRewardClaimed() const { return m_dailyOrdersRewardClaimed; }
    TimeSpan DailyOrdersResetIn() const { return m_cooldownController->TimeLeft(*m_dailyOrdersCooldown); }
    DateTime DailyResetDateTime() const { return m_dailyOrdersCooldown->EndTime(); }    // UTC

    void RecreateOrders(bool recreateDailyOrders);    // for the current chapter
    void RecreateDailyOrders();

    // For loading.
    void SetOrderCompleted(OrderType type, int id) { Of(type).SetOrderCompleted(id); }
    void SetDailyOrders(std::vector<Order> orders) { Of(OrderType::Daily).SetOrders(std::move(orders)); }
    void SetDailyOrdersRewardClaimed() { m_dailyOrdersRewardClaimed = true; }

    Event<> onOrderDelivered;
    Event<> onDailyOrdersRecreated;

private:
    OrderCollection& Of(OrderType type) { return m_orders[static_cast<size_t>(type)]; }
    const OrderCollection& Of(OrderType type) const { return m_orders[static_cast<size_t>(type)]; }
    std::vector<ItemType> GetOresForDailyOrders(int areaIndex) const;
    Order CreateDailyOrder(int id, ItemType type, ItemType last) const;

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameDataDomainController> m_gameDataDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<CooldownController> m_cooldownController;
    Injected<GameConstants> m_gameConstants;
    Injected<MineDomainController> m_mineDC;
    Injected<ItemProductionDomainController> m_itemProductionDC;
    Injected<Item::Info> m_itemInfo;
    Injected<Random> m_random;

    std::array<OrderCollection, EnumCount<OrderType>()> m_orders;
    bool m_dailyOrdersRewardClaimed = false;

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_dailyOrdersCooldown;
};
