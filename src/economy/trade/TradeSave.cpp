/*
 * Writes orders and market into the save and restores them through two registered sections. Area
 * orders can be fetched again from the game data, so only their completed ids are stored, while
 * daily orders are random and stored whole. Loading first builds a fresh state for the orders and
 * then lays the saved one over it, as far as it is still current.
 */
#include "core/DataRow.h"
#include "core/JSONUtils.h"
#include "core/SaveSection.h"
#include "core/SavedTime.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/MarketDomainController.h"
#include "economy/trade/OrderDomainController.h"

namespace {
Json SaveOrder(const Order& order) {
    Json saved = Json::Object(
        {{"id", order.id}, {"itemType", EnumName(order.itemType)}, {"quantity", order.quantity}});
    // Both reward keys are written together or not at all; LoadOrder takes a missing rewardType
    // for an order without reward.
    if (order.reward) {
        saved["rewardType"] = EnumName(order.reward->type);
        saved["rewardQty"] = order.reward->quantity.ToText();
    }
    saved["rewardCoeff"] = order.rewardCoeff;
    return saved;
}

Order LoadOrder(const DataRow& saved) {
    Order order;
    order.id = saved.RequiredInt("id");
    order.itemType = saved.Name<ItemType>("itemType");
    order.quantity = saved.RequiredFloat("quantity");
    if (saved.Has("rewardType"))
        order.reward = Currency{saved.Name<CurrencyType>("rewardType"), saved.Amount("rewardQty")};
    order.rewardCoeff = saved.Float("rewardCoeff", 1);
    return order;
}

Json SavePairs(const MarketDomainController::Market& market) {
    Json saved = Json::Object();
    for (const auto& [type, factor] : market) saved[EnumName(type)] = factor;
    return saved;
}

MarketDomainController::Market LoadPairs(const Json& saved) {
    MarketDomainController::Market market;
    // Names that are no item type are skipped, and the other pairs still load.
    for (const auto& [name, factor] : saved.GetMembers())
        if (const auto type = EnumFromName<ItemType>(name)) market[*type] = factor.ToFloat();
    return market;
}

void SaveOrders(Services& services, Json& node) {
    const auto& orderDC = services.Get<OrderDomainController>();
    node["areaOrdersCompleted"] = JSONUtils::IntArrayToJSONArray(orderDC.OrdersCompletedIds(OrderType::Area));
    Json& daily = node["dailyOrders"] = Json::Object();
    daily["dailyOrdersResetTime"] = SaveTime(orderDC.DailyResetDateTime());
    daily["dailyOrdersCompleted"] =
        JSONUtils::IntArrayToJSONArray(orderDC.OrdersCompletedIds(OrderType::Daily));
    // Written only when true, because loading just looks whether the key is there: a stored false
    // would count as claimed.
    if (orderDC.DailyOrdersRewardClaimed()) daily["dailyOrdersRewardClaimed"] = true;
    Json& orders = daily["dailyOrders"] = Json::Array();
    for (const Order& order : orderDC.Orders(OrderType::Daily)) orders.Add(SaveOrder(order));
}

void LoadOrders(Services& services, const DataRow& node) {
    auto& orderDC = services.Get<OrderDomainController>();
    // Must come first: ids can only be marked on orders that exist, and the completed ids of an
    // earlier state have to go. The daily orders drawn here remain if the saved ones have run out.
    orderDC.RecreateOrders(true);
    for (const int id : JSONUtils::ToIntArray(node.GetJson()["areaOrdersCompleted"]))
        orderDC.SetOrderCompleted(OrderType::Area, id);

    const DataRow daily = node.Inner("dailyOrders");
    if (!IsAhead(daily.GetJson(), "dailyOrdersResetTime", services.Get<TimeProvider>())) return;
    if (daily.Has("dailyOrdersRewardClaimed")) orderDC.SetDailyOrdersRewardClaimed();
    std::vector<Order> orders;
    for (const DataRow& order : daily.Rows("dailyOrders")) orders.push_back(LoadOrder(order));
    // Before the ids below, which would otherwise be checked against the freshly drawn orders.
    // This call doesn't clear completed ids itself; RecreateOrders has done so.
    orderDC.SetDailyOrders(std::move(orders));
    for (const int id : JSONUtils::ToIntArray(daily.GetJson()["dailyOrdersCompleted"]))
        orderDC.SetOrderCompleted(OrderType::Daily, id);
}

void SaveMarket(Services& services, Json& node) {
    const auto& market = services.Get<MarketDomainController>();
    // Without a generated market or outside the default campaign the key is left out, and
    // LoadMarket then changes nothing.
    if (!market.MarketGenerated() || !services.Get<CampaignDomainController>().IsDefaultCampaign()) return;
    node["market"] = Json::Object({{"resetTime", SaveTime(market.DailyResetDateTime())},
                                   {"resetCount", market.ResetCounter()},
                                   {"marketPairs", SavePairs(market.RawMarketData())},
                                   {"nextMarketPairs", SavePairs(market.RawNextMarketData())}});
}

void LoadMarket(Services& services, const DataRow& node) {
    const DataRow saved = node.Inner("market");
    if (!saved.Has("resetCount")) return;
    // A save without the next pairs uses the current ones for both.
    const Json& next = saved.GetJson()[saved.Has("nextMarketPairs") ? "nextMarketPairs" : "marketPairs"];
    services.Get<MarketDomainController>().SetMarket(
        ReadSafeUtc(saved.GetJson()["resetTime"]), saved.Int("resetCount"),
        LoadPairs(saved.GetJson()["marketPairs"]), LoadPairs(next));
}

// The keys are the two that SaveOrders puts directly into the node; the rest lies inside
// dailyOrders.
const SaveSection kOrdersSection(SaveOrder::Orders, {"areaOrdersCompleted", "dailyOrders"}, SaveOrders,
                                 LoadOrders, nullptr, Lives::AsLongAsTheCampaign, [](Services& services) {
                                     services.Get<OrderDomainController>().RecreateOrders(true);
                                 });
const SaveSection kMarketSection(SaveOrder::Market, {"market"}, SaveMarket, LoadMarket,
                                 SaveSection::Reset<MarketDomainController>, Lives::AsLongAsTheCamp);
}    // namespace
