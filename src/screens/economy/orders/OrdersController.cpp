/*
 * Answers the buttons of the orders panel: ShowData subscribes to the view's events first and then
 * hands it the first data; handlers that change the domain then call UpdateView, which builds
 * fresh render data for m_tier. Deliveries and the next hall go through OrderDesk, while tiers,
 * the daily claim and the daily refresh are handled here. While m_isGathering is set UpdateView
 * does nothing, so that the animation of new daily orders isn't overwritten.
 */
#include "screens/economy/orders/OrdersController.h"

#include "core/GameConstants.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/economy/orders/OrderDesk.h"
#include "screens/progression/chapters/ChapterEndController.h"
#include "screens/progression/worldMap/WorldMapController.h"

FIELDS(OrdersController, EntityController)

void OrdersController::Initialize(int tier, Done onViewActive, Done onShutdown) {
    m_tier = tier;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void OrdersController::ShowData(OrdersView& shown) {
    m_subscriptions.Listen(shown.onUnlockGreatHallButtonClicked, [this] {
        // The list is updated and scrolled right away, while the chapter is still being
        // introduced; the tiles arrive when that has been read.
        if (!m_orderDesk->OpenNextHall(WhileHere([this] { m_view->LetOrdersArrive(); }))) return;
        UpdateView();
        m_view->ShowFirstDeliverable();
    });
    m_subscriptions.Listen(shown.onMapButtonClicked,
                           [this] { m_viewTransitionController->EnterActivity<WorldMapActivity>(); });
    m_subscriptions.Listen(shown.onNextChapterButtonClicked, [this] {
        // No hall is opened here, only the check is made; the activity takes over from there.
        if (m_orderDesk->CheckNextHall()) m_viewTransitionController->EnterActivity<ChapterEndActivity>();
    });
    m_subscriptions.Listen(shown.onNextTierButtonClicked, [this] { HandleNextTierClicked(); });
    m_subscriptions.Listen(shown.onDailyClaimButtonClicked, [this] { HandleDailyClaimClicked(); });
    m_subscriptions.Listen(shown.onDailyRefreshButtonClicked, [this] { HandleDailyRefreshClicked(); });
    m_subscriptions.Listen(shown.onAreaDeliverClicked,
                           [this](const OrderRenderData& order, const Object& button) {
                               Deliver(OrderType::Area, order.index, button);
                           });
    m_subscriptions.Listen(shown.onDailyDeliverClicked,
                           [this](const OrderRenderData& order, const Object& button) {
                               Deliver(OrderType::Daily, order.index, button);
                           });
    m_subscriptions.Listen(shown.onDeliverInactiveClicked,
                           [this](auto&&...) { m_toastController->ShowMessage("#TOAST_NO_RESOURCES"); });
    m_subscriptions.Listen(m_orderDC->onDailyOrdersRecreated, [this] { UpdateView(); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { UpdateView(); });
    shown.Initialize(GetRenderData());
}

OrdersViewRenderData OrdersController::GetRenderData() {
    // Comes before the factory, so that the data is built from the updated state.
    m_orderDC->UpdateReward();
    return m_renderDataFactory->Create(m_tier);
}

void OrdersController::UpdateView() {
    // Updates asked for meanwhile are dropped, not queued; the one at the end of the gathering
    // makes up for them.
    if (!m_isGathering) m_view->SetData(GetRenderData());
}

void OrdersController::Deliver(OrderType type, int id, const Object& button) {
    if (m_orderDesk->Deliver(type, id, button)) UpdateView();
}

void OrdersController::HandleNextTierClicked() {
    Campaign& campaign = m_campaignDC->CurrentCampaign();
    if (!m_orderDC->AllTierOrdersCompleted(OrderType::Area, campaign.CurrentTierIndex()))
        return m_toastController->ShowMessage("#TOAST_DELIVER_ORDERS");
    campaign.TryActivateNextTier();
    // Read back instead of counted up: if the campaign stays where it is, so does the panel.
    m_tier = campaign.CurrentTierIndex();
    UpdateView();
    m_view->ShowFirstDeliverable();
}

void OrdersController::HandleDailyClaimClicked() {
    if (!m_orderDC->AllOrdersCompleted(OrderType::Daily))
        return m_toastController->ShowMessage("#TOAST_DELIVER_DAILY_ORDERS");
    // Without a reward nothing flies and the view stays as it is.
    const std::optional<Currency> reward = m_orderDC->ClaimDailyOrdersReward();
    if (!reward) return;
    m_orderDesk->ShowReward(*reward, OrderDesk::Source::ALLDAILYORDERS, m_view->DailyClaimButton());
    UpdateView();
}

void OrdersController::HandleDailyRefreshClicked() {
    const Currency price = {CurrencyType::Premium, m_gameConstants->dailyOrdersRefreshCost};
    if (!m_inventoryDC->Has(price)) return m_toastController->ShowMessage("#TOAST_NO_GEMS");
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::DailyRefresh);
    // They are paid, so they are there at once; only their tiles take a while.
    m_isGathering = true;
    // The flag must be set by now: if this raises onDailyOrdersRecreated at once, the listener's
    // UpdateView would otherwise fill the list before the animation.
    m_orderDC->RecreateDailyOrders();
    m_view->ShowDailiesRecreationAnimation(WhileHere([this] {
        // Cleared first, or UpdateView would return at once.
        m_isGathering = false;
        UpdateView();
    }));
    m_telemetry->SendObject(
        HardCurrencySpendEvent{HardCurrencySpendEvent::Items::DailyOrdersRefresh, price.quantity});
}
