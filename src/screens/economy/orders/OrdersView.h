/*
 * Declares a panel with two pages, picked by a pair of toggles: one for the chapter's orders with
 * the ways onward, one for the daily orders with their reward, refresh and reset timer. A whole
 * OrdersViewRenderData comes in at once, and taps go out as events for whoever owns the view.
 */
#pragma once

#include "presentation/widgets/BaseToggle.h"
#include "screens/economy/orders/OrdersPanelView.h"

class CoroutineController;
class SessionPrefs;
class UITimer;

// The orders of the chapter and the way on, and on another page those of the day.
class OrdersView : public OrdersPanelView {
public:
    void Initialize(const OrdersViewRenderData& data);
    void SetData(const OrdersViewRenderData& data);
    // The old orders are gone, new ones gather; nobody taps meanwhile.
    void ShowDailiesRecreationAnimation(std::function<void()> onComplete);

    const Object& DailyClaimButton() const;

    // These carry no arguments, so a listener has to know by itself which tier or chapter is
    // meant. Delivering a daily order differs: it has an event type of its own.
    Event<> onMapButtonClicked, onNextChapterButtonClicked, onNextTierButtonClicked;
    Event<> onDailyClaimButtonClicked, onDailyRefreshButtonClicked;
    OrderEvent onDailyDeliverClicked;

protected:
    void WireWidgets() override;
    void OnRelease() override;

private:
    void SelectPage(bool isDaily);
    void SetWayOn(const OrdersViewRenderData& data);
    void SetDailyOrders(const OrdersViewRenderData& data);

    Injected<CoroutineController> m_coroutineController;
    Injected<SessionPrefs> m_sessionPrefs;

    // From here on the widgets are raw pointers that start as null, so none may be used before the
    // fields have been filled.
    BaseToggle* m_mainToggle = nullptr;
    BaseToggle* m_dailyToggle = nullptr;
    Object* m_mainNotification = nullptr;
    Object* m_dailyNotification = nullptr;
    BaseToggleGroup m_pages;

    Object* m_mainPage = nullptr;
    BaseButton* m_mapButton = nullptr;
    BaseButton* m_nextChapterButton = nullptr;
    BaseButton* m_nextTierButton = nullptr;
    UILocalizedText* m_progressLabel = nullptr;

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

    OrderList m_dailyOrderList;
    ScreenLock m_lock;    // while new ones gather

    HAS_FIELDS(OrdersView);
};
