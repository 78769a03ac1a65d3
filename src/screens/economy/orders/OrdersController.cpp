#include "screens/economy/orders/OrdersController.h"

#include "core/GameConstants.h"
#include "core/IdleNotation.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/AnimatedCurrencyController.h"

FIELDS(OrdersController, EntityController)

using Source = HardCurrencyReceivedEvent::HardCurrencySource;

void OrdersController::Initialize(int tier, Done onViewActive, Done onShutdown) {
    m_tier = tier;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void OrdersController::ShowData(OrdersView& shown) {
    m_subscriptions.Listen(shown.onUnlockGreatHallButtonClicked, [this] { HandleUnlockGreatHallClicked(); });
    m_subscriptions.Listen(shown.onNextTierButtonClicked, [this] { HandleNextTierClicked(); });
    m_subscriptions.Listen(shown.onDailyClaimButtonClicked, [this] { HandleDailyClaimClicked(); });
    m_subscriptions.Listen(shown.onDailyRefreshButtonClicked, [this] { HandleDailyRefreshClicked(); });
    m_subscriptions.Listen(shown.onAreaDeliverClicked,
                           [this](OrderRenderData& order) { Deliver(OrderType::Area, order.index); });
    m_subscriptions.Listen(shown.onDailyDeliverClicked,
                           [this](OrderRenderData& order) { Deliver(OrderType::Daily, order.index); });
    m_subscriptions.Listen(shown.onDeliverInactiveClicked, [this](OrderRenderData&) {
        m_toastController->ShowMessage("#TOAST_NO_RESOURCES");
    });
    m_subscriptions.Listen(m_orderDC->onDailyOrdersRecreated, [this] { UpdateView(); });
    shown.Initialize(GetRenderData());
}

OrdersViewRenderData OrdersController::GetRenderData() {
    m_orderDC->UpdateReward();
    return m_renderDataFactory->Create(m_tier);
}

void OrdersController::Deliver(OrderType type, int id) {
    const Order order = m_orderDC->Orders(type)[id];    // the payment may recreate the list
    if (!m_orderDC->Deliver(m_orderDC->Orders(type)[id])) return;
    UpdateView();
    if (order.reward) ShowReward(*order.reward, type, false);
    if (type == OrderType::Area)
        m_telemetry->SendObject(
            OrderCompletedEvent{order.id, order.itemType, FloatExtensions::ToIdleString(order.quantity)});
}

void OrdersController::ShowReward(const Currency& reward, OrderType type, bool isForAll) {
    m_animatedCurrencyController->Show(reward);
    if (reward.type != CurrencyType::Premium) return;
    const Source source = isForAll                  ? Source::ALLDAILYORDERS
                          : type == OrderType::Area ? Source::AREAORDER
                                                    : Source::DAILYORDER;
    m_telemetry->SendObject(HardCurrencyReceivedEvent{source, reward.quantity});
}

void OrdersController::HandleUnlockGreatHallClicked() {
    if (!m_orderDC->AllOrdersCompleted(OrderType::Area))
        return m_toastController->ShowMessage("#TOAST_DELIVER_ORDERS");
    m_campaignDC->CurrentCampaign().GoToNextAreaWithoutReset();
    UpdateView();
}

void OrdersController::HandleNextTierClicked() {
    Campaign& campaign = m_campaignDC->CurrentCampaign();
    if (!m_orderDC->AllTierOrdersCompleted(OrderType::Area, campaign.CurrentTierIndex()))
        return m_toastController->ShowMessage("#TOAST_DELIVER_ORDERS");
    campaign.TryActivateNextTier();
    UpdateView();
}

void OrdersController::HandleDailyClaimClicked() {
    if (!m_orderDC->AllOrdersCompleted(OrderType::Daily))
        return m_toastController->ShowMessage("#TOAST_DELIVER_DAILY_ORDERS");
    const std::optional<Currency> reward = m_orderDC->ClaimDailyOrdersReward();
    if (!reward) return;
    ShowReward(*reward, OrderType::Daily, true);
    UpdateView();
}

void OrdersController::HandleDailyRefreshClicked() {
    const Currency price = {CurrencyType::Premium, m_gameConstants->dailyOrdersRefreshCost};
    if (!m_inventoryDC->Has(price)) return m_toastController->ShowMessage("#TOAST_NO_GEMS");
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::DailyRefresh);
    // They are paid: they come even if the panel is closed meanwhile.
    m_view->ShowDailiesRecreationAnimation([orders = m_orderDC.get()] { orders->RecreateDailyOrders(); });
    m_telemetry->SendObject(
        HardCurrencySpendEvent{HardCurrencySpendEvent::Items::DailyOrdersRefresh, price.quantity});
}
