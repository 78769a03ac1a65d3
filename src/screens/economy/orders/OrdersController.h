#pragma once

#include "presentation/EntityController.h"
#include "screens/economy/orders/OrdersView.h"

class AnimatedCurrencyController;
class TelemetryDispatch;
class ToastController;
class ViewProvider;

// The panel of the orders: delivers them, and leads on once all are done.
class OrdersController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize(int tier, Done onViewActive, Done onShutdown);
    void Shutdown() override;

private:
    void ViewReady(ViewPtr<OrdersView> view);
    OrdersViewRenderData GetRenderData();
    void UpdateView() { m_ordersView->SetData(GetRenderData()); }
    void Deliver(OrderType type, int id);
    void ShowReward(const Currency& reward, OrderType type, bool isForAll);
    void HandleUnlockGreatHallClicked();
    void HandleNextTierClicked();
    void HandleDailyClaimClicked();
    void HandleDailyRefreshClicked();

    Injected<AnimatedCurrencyController> m_animatedCurrencyController;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<GameConstants> m_gameConstants;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OrderDomainController> m_orderDC;
    Injected<OrdersViewRenderData::Factory> m_renderDataFactory;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    ViewPtr<OrdersView> m_ordersView;
    int m_tier = 0;
    bool m_isOpen = false;
    Done m_onViewActive, m_onShutdown;

    HAS_FIELDS(OrdersController);
};
