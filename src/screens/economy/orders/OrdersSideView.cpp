/*
 * Sets the shipment title, the area name and a fixed progress subtitle, and leaves the rest to
 * SetAreaOrders of the base class.
 */
#include "screens/economy/orders/OrdersSideView.h"

#include "presentation/widgets/UILocalizedText.h"

FIELDS(OrdersSideView, OrdersPanelView, required(m_currentAreaNameLabel))

void OrdersSideView::SetData(const OrdersViewRenderData& data) {
    m_titleLabel->SetKey("#ORDERS_SHIPMENT", {data.areaIndex});
    m_currentAreaNameLabel->SetText(data.areaName);
    m_subtitleLabel->SetText("#ORDERS_CHAPTER_PROGRESS");
    SetAreaOrders(data);
}
