#pragma once

#include "presentation/HudView.h"
#include "presentation/widgets/BaseToggle.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "screens/economy/orders/OrderTileView.h"
#include "screens/economy/orders/OrdersViewRenderData.h"

class CoroutineController;
class ScreenLocker;
class SessionPrefs;
class Slider;
class UITimer;

// The orders of the chapter and the way on, and on another page those of the day.
class OrdersView : public HudView {
public:
    int DefaultDepth() const override { return 100; }
    void Initialize(const OrdersViewRenderData& data);
    void SetData(const OrdersViewRenderData& data);
    // The old orders are gone, new ones gather; nobody taps meanwhile.
    void ShowDailiesRecreationAnimation(std::function<void()> onComplete);

    Event<> onUnlockGreatHallButtonClicked, onNextTierButtonClicked;
    Event<> onDailyClaimButtonClicked, onDailyRefreshButtonClicked;
    Event<OrderRenderData&> onAreaDeliverClicked, onDailyDeliverClicked, onDeliverInactiveClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    using OrderList = ScrollListProvider<OrderTileView>;
    void SelectPage(bool isDaily);
    void SetAreaOrders(const OrdersViewRenderData& data);
    void SetDailyOrders(const OrdersViewRenderData& data);
    void FillList(OrderList& list, OrderTileView* tileTemplate, const OrdersViewRenderData::Orders& orders,
                  Event<OrderRenderData&>& onDeliver);

    Injected<CoroutineController> m_coroutineController;
    Injected<ScreenLocker> m_locker;
    Injected<SessionPrefs> m_sessionPrefs;

    BaseToggle* m_mainToggle = nullptr;
    BaseToggle* m_dailyToggle = nullptr;
    Object* m_mainNotification = nullptr;
    Object* m_dailyNotification = nullptr;
    BaseToggleGroup m_pages;

    Object* m_mainPage = nullptr;
    UILocalizedText* m_titleLabel = nullptr;
    UILocalizedText* m_subtitleLabel = nullptr;
    BaseButton* m_nextTierButton = nullptr;
    BaseButton* m_unlockGreatHallButton = nullptr;
    Slider* m_progressSlider = nullptr;
    UILocalizedText* m_progressLabel = nullptr;
    UILocalizedText* m_ordersCountLabel = nullptr;
    Object* m_noOrdersLabel = nullptr;
    OrderTileView* m_areaOrderTemplate = nullptr;

    Object* m_dailyPage = nullptr;
    Slider* m_dailyProgressSlider = nullptr;
    UILocalizedText* m_dailyOrdersCountLabel = nullptr;
    UITimer* m_dailyResetTimer = nullptr;
    Object* m_dailyRewardPlate = nullptr;
    UILocalizedText* m_dailyRewardLabel = nullptr;
    BaseButton* m_dailyClaimButton = nullptr;
    BaseButton* m_dailyRefreshButton = nullptr;
    UILocalizedText* m_dailyRefreshCostLabel = nullptr;
    Object* m_gatheringOrdersLabel = nullptr;
    OrderTileView* m_dailyOrderTemplate = nullptr;

    OrderList m_areaOrderList, m_dailyOrderList;

    HAS_FIELDS(OrdersView);
};
