#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/orders/OrdersView.h"

class OrderDesk;
class TelemetryDispatch;
class ToastController;
class ViewEventController;

// The panel of the orders: delivers them, and leads on once all are done.
class OrdersController : public PanelOwner<OrdersView> {
public:
    void Initialize(int tier, Done onViewActive, Done onShutdown);

private:
    void ShowData(OrdersView& view) override;
    void ShowNewData(OrdersView&) override { UpdateView(); }    // its page stays
    OrdersViewRenderData GetRenderData();
    void UpdateView();
    void Deliver(OrderType type, int id, const Object& button);
    void HandleNextTierClicked();
    void HandleDailyClaimClicked();
    void HandleDailyRefreshClicked();

    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OrderDesk> m_orderDesk;
    Injected<OrderDomainController> m_orderDC;
    Injected<OrdersViewRenderData::Factory> m_renderDataFactory;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    int m_tier = 0;
    bool m_isGathering = false;    // the new daily orders, which are there already

    HAS_FIELDS(OrdersController);
};
