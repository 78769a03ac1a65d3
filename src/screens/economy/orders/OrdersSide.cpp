/*
 * Runs a panel with just the chapter's area orders. ShowData subscribes to the view, updates it
 * and then scrolls; a delivery, an opened hall or changed stat modifiers lead back to UpdateView,
 * which rebuilds the data and passes it to SetData. Scrolling needs the tiles, so it follows the
 * update.
 */
#include "screens/economy/orders/OrdersSide.h"

#include "economy/trade/OrderDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/economy/orders/OrderDesk.h"

FIELDS(OrdersSideView, OrdersPanelView, required(m_currentAreaNameLabel))
FIELDS(OrdersSideController, EntityController)

void OrdersSideView::SetData(const OrdersViewRenderData& data) {
    m_titleLabel->SetKey("#ORDERS_SHIPMENT", {data.areaIndex});
    m_currentAreaNameLabel->SetText(data.areaName);
    // A ready hall turns the subtitle from progress to the name of the next area.
    if (data.isNextHallReady)
        m_subtitleLabel->SetKey("#ORDERS_NEXT_CHAPTER", {data.nextAreaName});
    else
        m_subtitleLabel->SetText("#ORDERS_CHAPTER_PROGRESS");
    SetAreaOrders(data);
}

void OrdersSideController::ShowData(OrdersSideView& view) {
    m_subscriptions.Listen(view.onAreaDeliverClicked, [this](OrderRenderData& order, const Object& button) {
        if (m_orderDesk->Deliver(OrderType::Area, order.index, button)) UpdateView();
    });
    m_subscriptions.Listen(view.onDeliverInactiveClicked,
                           [this](auto&&...) { m_toastController->ShowMessage("#TOAST_NO_RESOURCES"); });
    m_subscriptions.Listen(view.onUnlockGreatHallButtonClicked, [this] {
        if (!m_orderDesk->OpenNextHall(WhileHere([this] { m_view->LetOrdersArrive(); }))) return;
        UpdateView();
        m_view->ShowFirstDeliverable();
    });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { UpdateView(); });
    UpdateView();
    view.ShowFirstDeliverable();
}

void OrdersSideController::UpdateView() {
    m_orderDC->UpdateReward();
    // This panel has no tier to choose and asks for 0 each time.
    m_view->SetData(m_renderDataFactory->Create(0));
}
