#pragma once

#include "screens/economy/orders/OrdersPanelView.h"

// The orders of the chapter above the road to the next hall.
class OrdersSideView : public OrdersPanelView {
public:
    void SetData(const OrdersViewRenderData& data);

private:
    UILocalizedText* m_currentAreaNameLabel = nullptr;

    HAS_FIELDS(OrdersSideView);
};
