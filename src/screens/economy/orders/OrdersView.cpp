#include "screens/economy/orders/OrdersView.h"

#include "core/CoroutineController.h"
#include "core/SessionPrefs.h"
#include "engine/ui/Slider.h"
#include "presentation/ScreenLocker.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"

FIELDS(OrdersView, HudView, required(m_mainToggle), required(m_dailyToggle), required(m_mainNotification),
       required(m_dailyNotification), required(m_mainPage), required(m_titleLabel), required(m_subtitleLabel),
       required(m_nextTierButton), required(m_unlockGreatHallButton), required(m_progressSlider),
       required(m_progressLabel), required(m_ordersCountLabel), required(m_noOrdersLabel),
       required(m_areaOrderTemplate), required(m_dailyPage), required(m_dailyProgressSlider),
       required(m_dailyOrdersCountLabel), required(m_dailyResetTimer), required(m_dailyRewardPlate),
       required(m_dailyRewardLabel), required(m_dailyClaimButton), required(m_dailyRefreshButton),
       required(m_dailyRefreshCostLabel), required(m_gatheringOrdersLabel), required(m_dailyOrderTemplate))

namespace {
constexpr const char* kPageKey = "dailyTasksSelected";

std::string CountOf(int completed, int all) { return std::to_string(completed) + "/" + std::to_string(all); }
}    // namespace

void OrdersView::WireWidgets() {
    HudView::WireWidgets();
    m_pages.Assign(false, {m_mainToggle, m_dailyToggle});
    m_mainToggle->ResetToggleListener([this](bool isOn) {
        if (isOn) SelectPage(false);
    });
    m_dailyToggle->ResetToggleListener([this](bool isOn) {
        if (isOn) SelectPage(true);
    });
    const auto tell = [this](Event<>& event) {
        return [this, &event] {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise();
        };
    };
    ReSetButtonCallback(m_unlockGreatHallButton, tell(onUnlockGreatHallButtonClicked),
                        tell(onUnlockGreatHallButtonClicked));
    ReSetButtonCallback(m_nextTierButton, tell(onNextTierButtonClicked), tell(onNextTierButtonClicked));
    ReSetButtonCallback(m_dailyClaimButton, tell(onDailyClaimButtonClicked), tell(onDailyClaimButtonClicked));
    ReSetButtonCallback(m_dailyRefreshButton, tell(onDailyRefreshButtonClicked));
}

void OrdersView::Initialize(const OrdersViewRenderData& data) {
    SetData(data);
    const bool isDaily = data.showToggles && m_sessionPrefs->GetBool(kPageKey, false);
    (isDaily ? m_dailyToggle : m_mainToggle)->SetToggle(true);
    SelectPage(isDaily);
}

void OrdersView::SelectPage(bool isDaily) {
    m_audioSystem->PostEvent(AudioEvent::UI_ORDERS_OPENED);
    m_mainPage->SetActive(!isDaily);
    m_dailyPage->SetActive(isDaily);
    if (isDaily)
        m_sessionPrefs->SetBool(kPageKey, true);
    else
        m_sessionPrefs->DeleteKey(kPageKey);
}

void OrdersView::SetData(const OrdersViewRenderData& data) {
    m_mainToggle->GetObject().SetActive(data.showToggles);
    m_dailyToggle->GetObject().SetActive(data.showToggles);
    m_mainNotification->SetActive(data.areaOrdersDeliverAvailable);
    m_dailyNotification->SetActive(data.dailyOrdersDeliverAvailable ||
                                   (data.allDailyOrdersCompleted && !data.dailyOrdersRewardClaimed));
    m_subtitleLabel->SetKey(data.subTitle, {data.subtitleIndex});
    m_titleLabel->SetText(data.title);
    SetAreaOrders(data);
    SetDailyOrders(data);
}

void OrdersView::SetAreaOrders(const OrdersViewRenderData& data) {
    const bool hasOrders = !data.areaOrdersNotAvailable;
    m_noOrdersLabel->SetActive(!hasOrders);
    m_ordersCountLabel->GetObject().SetActive(hasOrders);
    m_ordersCountLabel->SetText(CountOf(data.areaCompletedOrdersCount, data.areaOrdersCount));
    m_progressLabel->SetText(data.progressLabelText);
    m_progressSlider->SetValue(hasOrders ? data.tierProgress : 1);
    m_nextTierButton->GetObject().SetActive(data.nextTierAvailable);
    m_unlockGreatHallButton->GetObject().SetActive(!data.nextTierAvailable);
    m_unlockGreatHallButton->SetInteractable(hasOrders && data.allAreaOrdersCompleted);
    FillList(m_areaOrderList, m_areaOrderTemplate, data.areaOrders, onAreaDeliverClicked);
    m_areaOrderList.Filter([&](int index) { return data.areaOrders[index]->tier == data.tierIndex; });
}

void OrdersView::SetDailyOrders(const OrdersViewRenderData& data) {
    const bool isClaimable = data.allDailyOrdersCompleted && !data.dailyOrdersRewardClaimed;
    const bool isOver = data.allDailyOrdersCompleted && data.dailyOrdersRewardClaimed;
    m_dailyProgressSlider->SetValue(data.dailyProgress);
    m_dailyOrdersCountLabel->SetText(CountOf(data.dailyCompletedOrdersCount, data.dailyOrdersCount));
    m_dailyResetTimer->Initialize(data.dailyResetInFunc);
    m_dailyRefreshButton->GetObject().SetActive(isOver);
    m_dailyRefreshCostLabel->SetText(std::to_string(data.dailyOrdersRefreshCost));
    m_dailyClaimButton->GetObject().SetActive(!isOver);
    m_dailyClaimButton->SetInteractable(isClaimable);
    m_dailyClaimButton->SetGlowing(isClaimable);
    m_dailyRewardPlate->SetActive(!data.dailyOrdersRewardClaimed);
    m_dailyRewardLabel->SetText(std::to_string(data.dailyOrdersReward));
    m_gatheringOrdersLabel->SetActive(false);
    FillList(m_dailyOrderList, m_dailyOrderTemplate, data.dailyOrders, onDailyDeliverClicked);
}

void OrdersView::FillList(OrderList& list, OrderTileView* tileTemplate,
                          const OrdersViewRenderData::Orders& orders, Event<OrderRenderData&>& onDeliver) {
    const auto tell = [this](Event<OrderRenderData&>& event) {
        return [this, &event](TileRenderData& order) {
            m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
            event.Raise(static_cast<OrderRenderData&>(order));
        };
    };
    list.Shutdown();
    list.Initialize(tileTemplate, static_cast<int>(orders.size()), [&](OrderTileView& tile, int index) {
        orders[index]->onClicked = tell(onDeliver);
        orders[index]->onInactiveClicked = tell(onDeliverInactiveClicked);
        tile.InitWidgets(orders[index], m_resourceLoader);
    });
}

void OrdersView::ShowDailiesRecreationAnimation(std::function<void()> onComplete) {
    constexpr float kGatheringTime = 2;
    m_dailyOrderList.Shutdown();
    m_dailyRefreshButton->SetInteractable(false);
    m_dailyProgressSlider->SetValue(0);
    m_dailyOrdersCountLabel->SetText("");
    m_gatheringOrdersLabel->SetActive(true);
    m_locker->LockScreen();
    m_coroutineController->DelayAction(
        [self = ObjRef<OrdersView>(this), locker = m_locker.get(), onComplete = std::move(onComplete)] {
            if (self) {
                self->m_dailyRefreshButton->SetInteractable(true);
                self->m_gatheringOrdersLabel->SetActive(false);
            }
            locker->UnlockScreen();
            onComplete();
        },
        kGatheringTime);
}

void OrdersView::OnRelease() {
    m_areaOrderList.Shutdown();
    m_dailyOrderList.Shutdown();
    HudView::OnRelease();
}
