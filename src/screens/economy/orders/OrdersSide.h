#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/orders/OrdersPanelView.h"

class OrderDesk;
class OrderDomainController;
class ToastController;
class ViewEventController;

// The orders of the chapter above the road to the next hall.
class OrdersSideView : public OrdersPanelView {
public:
    void SetData(const OrdersViewRenderData& data);

private:
    UILocalizedText* m_currentAreaNameLabel = nullptr;

    HAS_FIELDS(OrdersSideView);
};

// The panel behind the tribe's orders: delivers them, and opens the next hall once all are done.
class OrdersSideController : public PanelOwner<OrdersSideView> {
public:
    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }

private:
    void ShowData(OrdersSideView& view) override;
    void UpdateView();

    Injected<OrderDesk> m_orderDesk;
    Injected<OrderDomainController> m_orderDC;
    Injected<OrdersViewRenderData::Factory> m_renderDataFactory;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    HAS_FIELDS(OrdersSideController);
};
