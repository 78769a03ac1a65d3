/*
 * Keeps one set of orders for the current campaign area and one of daily orders, and trades the
 * player's goods for their rewards. Area orders come ready from the game data, while daily ones
 * are drawn from items that can be made of likely ores, with a quantity matched to the effort.
 * Replacing a set also clears its completed ids, so Deliver always judges an order by the set that
 * holds it now. A cooldown redraws the daily set, which also makes its extra reward claimable
 * again.
 */
#include "economy/trade/OrderDomainController.h"

#include "core/GameConstants.h"
#include "core/Random.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kOrdersPeriod = 28800;    // seconds
}

void OrderDomainController::Initialize() {
    m_dailyOrdersCooldown = m_subscriptions.Hold(
        m_cooldownController->CreateCooldownEvery(kOrdersPeriod, [this] { RecreateDailyOrders(); }));
    RecreateOrders(true);
}

bool OrderDomainController::IsCompleted(const Order& order) const {
    // Daily ids count up from 0 and may equal those of area orders, so the set is found by address
    // first and only then asked for the id.
    return Of(Of(OrderType::Area).Contains(order) ? OrderType::Area : OrderType::Daily).IsCompleted(order);
}

bool OrderDomainController::DeliveryAvailable(OrderType type, int tier) const {
    const OrderCollection& collection = Of(type);
    return std::any_of(collection.Orders().begin(), collection.Orders().end(), [&](const Order& order) {
        return order.tier == tier && !collection.IsCompleted(order) &&
               m_inventoryDC->Has(order.itemType, order.quantity);
    });
}

// Changes the rewards in place, those of delivered orders too; rewards in other currencies keep
// their amount.
void OrderDomainController::UpdateReward() {
    for (OrderCollection& collection : m_orders)
        for (Order& order : collection.Orders())
            if (order.reward && order.reward->type == CurrencyType::Coins)
                order.reward->quantity =
                    m_itemInfo->GetItemValue(order.itemType, order.quantity * order.rewardCoeff);
}

bool OrderDomainController::Deliver(const Order& order) {
    const OrderType type = Of(OrderType::Area).Contains(order) ? OrderType::Area : OrderType::Daily;
    if (!Of(type).Contains(order) || IsCompleted(order) ||
        !m_inventoryDC->Has(order.itemType, order.quantity))
        return false;
    const Order delivered = order;    // who hears of the payment may recreate the orders
    // Marked before goods and money move: a listener that tries to deliver the same order again
    // meanwhile gets false.
    Of(type).SetOrderCompleted(delivered.id);
    m_inventoryDC->RemoveItem(delivered.itemType, delivered.quantity, ItemsSpendReason::ORDERDELIVERY);
    // Only goods that aren't paid for in coins are added to the spent value.
    if (!delivered.reward || delivered.reward->type != CurrencyType::Coins)
        m_inventoryDC->AddItemsValueToSpentValue(delivered.itemType, delivered.quantity);
    if (delivered.reward) m_inventoryDC->AddCurrency(*delivered.reward);
    onOrderDelivered.Raise();
    return true;
}

std::optional<Currency> OrderDomainController::ClaimDailyOrdersReward() {
    if (!AllOrdersCompleted(OrderType::Daily) || m_dailyOrdersRewardClaimed) return std::nullopt;
    // Set before the payment, so that a listener can't claim a second time.
    m_dailyOrdersRewardClaimed = true;
    const Currency reward = {CurrencyType::Premium, m_gameConstants->dailyOrdersCompletedReward};
    m_inventoryDC->AddCurrency(reward);
    return reward;
}

void OrderDomainController::RecreateOrders(bool recreateDailyOrders) {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    OrderCollection& area = Of(OrderType::Area);
    area.SetOrders(m_gameDataDC->GetOrders(campaign.GetCampaignType(), campaign.CurrentAreaIndex()));
    // SetOrders leaves the completed ids alone; without this, new orders with the same ids would
    // count as delivered.
    area.ResetCompleteness();
    if (recreateDailyOrders) RecreateDailyOrders();
}

void OrderDomainController::RecreateDailyOrders() {
    m_dailyOrdersRewardClaimed = false;
    const int areaIndex = m_campaignDC->CurrentCampaign().CurrentAreaIndex();
    const std::vector<ItemType> ores = GetOresForDailyOrders(areaIndex);
    ItemProductionDomainController::Memo memo;
    const int barsCount = m_random->Next(m_gameConstants->dailyOrdersBarsCountMin,
                                         m_gameConstants->dailyOrdersBarsCountMax + 1);
    std::vector<Order> orders;
    // The constructor fills up what the bars leave: of 6 daily orders with 2 bars, 4 are its own.
    for (const auto& [producer, count] :
         {std::pair{ItemProducerType::Refinery, barsCount},
          {ItemProducerType::Constructor, m_gameConstants->dailyOrdersCount - barsCount}}) {
        const std::vector<ItemType> items =
            m_itemProductionDC->GetProducibleInChapter(producer, ores, areaIndex, memo);
        // The id is the position in the whole set, so it stays unique across both producers. The
        // last producible item is the measure for the quantities of the others.
        for (const ItemType type : m_random->TakeRandom(items, count))
            orders.push_back(CreateDailyOrder(static_cast<int>(orders.size()), type, items.back()));
    }
    Of(OrderType::Daily).SetOrders(std::move(orders));
    Of(OrderType::Daily).ResetCompleteness();
    onDailyOrdersRecreated.Raise();
}

// Those that the camp is likely to have: the last two of the chapter only count if they are few, the one
// before the last also while it is dug.
std::vector<ItemType> OrderDomainController::GetOresForDailyOrders(int areaIndex) const {
    const std::vector<ItemType> chapterOres = m_itemProductionDC->GetAvailableOreTypesByChapter(areaIndex);
    // Of 7 ores the first 5 are sure, the sixth needs to be mined now and the seventh is left out.
    // Of 4 the first 3 are sure and the last is left out; up to 3 all are sure.
    const size_t count = chapterOres.size(), sure = std::min(count, std::max<size_t>(count, 5) - 2);
    std::vector<ItemType> ores(chapterOres.begin(), chapterOres.begin() + static_cast<std::ptrdiff_t>(sure));
    for (size_t i = sure; i + 1 < count; ++i)
        if (m_mineDC->IsItemBeingMinedNow(chapterOres[i])) ores.push_back(chapterOres[i]);
    return ores;
}

// As many as take the effort of the usual number of the best item there is.
Order OrderDomainController::CreateDailyOrder(int id, ItemType type, ItemType last) const {
    const CampaignType campaign = m_campaignDC->CurrentCampaignType();
    const DailyOrderItemData* item = m_gameDataDC->GetDailyOrderItemData(campaign, type);
    const DailyOrderItemData* best = m_gameDataDC->GetDailyOrderItemData(campaign, last);
    float count = 1;
    if (item && best) {
        const auto effort = [&](const DailyOrderItemData& data) {
            // Asks for the producer of the ordered type for both items, so that they are measured
            // alike. The minimum of 1 keeps the division below from meeting a zero.
            const bool isBar = m_itemInfo->GetProducerType(type) == ItemProducerType::Refinery;
            return static_cast<float>(std::max(isBar ? data.complexity : data.totalTime, 1));
        };
        const auto dailyCount = static_cast<float>(best->dailyCount);
        // With an effort of 600 and a daily count of 2 for the best item, one with an effort of
        // 100 is ordered 12 times. The 0.01 lifts halves, since nearbyint by default rounds 2.5 to
        // 2 but 2.51 to 3.
        count = type == last
                    ? dailyCount
                    : std::max(1.0f, std::nearbyint(effort(*best) / effort(*item) * dailyCount + 0.01f));
    }
    Order order;
    order.id = id;
    order.itemType = type;
    order.quantity = std::max(1.0f, std::nearbyint(m_gameConstants->dailyOrdersGlobalQtyMultiplier * count));
    // Kept in the order because UpdateReward needs it to work out the coins again.
    order.rewardCoeff = m_random->TakeRandom(m_gameConstants->dailyOrdersRewardMultiplier);
    order.reward = Currency{CurrencyType::Coins,
                            m_itemInfo->GetItemValue(type, order.quantity) * BigAmount(order.rewardCoeff)};
    return order;
}
