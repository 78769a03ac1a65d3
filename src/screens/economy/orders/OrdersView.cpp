/*
 * Shows the chapter's orders and the daily ones on two pages with toggles, of which the last
 * chosen is kept in the session prefs. Initialize fills the view, picks the page and scrolls;
 * later changes come through SetData, which leaves the page as it is and passes the same data on
 * to SetWayOn, SetAreaOrders and SetDailyOrders. ShowDailiesRecreationAnimation empties the daily
 * list for a while and relies on its callback to fill it again.
 */
#include "screens/economy/orders/OrdersView.h"

#include "core/CoroutineController.h"
#include "core/SessionPrefs.h"
#include "engine/ui/Slider.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"

FIELDS(OrdersView, OrdersPanelView, required(m_mainToggle), required(m_dailyToggle),
       required(m_mainNotification), required(m_dailyNotification), required(m_mainPage),
       required(m_mapButton), required(m_nextChapterButton), required(m_nextTierButton),
       required(m_progressLabel), required(m_dailyPage), required(m_dailyProgressSlider),
       required(m_dailyOrdersCountLabel), required(m_dailyResetTimer), required(m_dailyRewardPlate),
       required(m_dailyRewardLabel), required(m_dailyClaimButton), required(m_dailyRefreshButton),
       required(m_dailyRefreshCostLabel), required(m_gatheringOrdersLabel), required(m_dailyOrderTemplate))

namespace {
// Present only while the daily page is the chosen one; absent reads as false, the main page.
constexpr const char* kPageKey = "dailyTasksSelected";
}    // namespace

void OrdersView::WireWidgets() {
    OrdersPanelView::WireWidgets();
    m_pages.Assign(false, {m_mainToggle, m_dailyToggle});
    // A toggle that goes off must not pick a page; only the one that goes on does.
    m_mainToggle->ResetToggleListener([this](bool isOn) {
        if (isOn) SelectPage(false);
    });
    m_dailyToggle->ResetToggleListener([this](bool isOn) {
        if (isOn) SelectPage(true);
    });
    ReSetButtonCallback(m_mapButton, Tell(onMapButtonClicked));
    TellAlsoWhenGrey(m_nextChapterButton, onNextChapterButtonClicked);
    TellAlsoWhenGrey(m_nextTierButton, onNextTierButtonClicked);
    TellAlsoWhenGrey(m_dailyClaimButton, onDailyClaimButtonClicked);
    ReSetButtonCallback(m_dailyRefreshButton, Tell(onDailyRefreshButtonClicked));
}

void OrdersView::Initialize(const OrdersViewRenderData& data) {
    SetData(data);
    // Without toggles the daily page couldn't be left again, so the stored choice is ignored, and
    // SelectPage(false) then deletes it.
    const bool isDaily = data.showToggles && m_sessionPrefs->GetBool(kPageKey, false);
    (isDaily ? m_dailyToggle : m_mainToggle)->SetToggle(true);
    SelectPage(isDaily);
    ShowFirstDeliverable();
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
    m_progressLabel->SetText(data.progressLabelText);
    SetWayOn(data);
    SetAreaOrders(data);
    SetDailyOrders(data);
}

// To the next tier; behind the last one to the next chapter: with a new camp, where there is a world map.
void OrdersView::SetWayOn(const OrdersViewRenderData& data) {
    const bool isOverMap = data.fullReset && data.worldMapAvailable;
    m_mapButton->GetObject().SetActive(isOverMap);
    // Exactly one of three buttons leads on: the next tier if there is one, else the next chapter
    // over the map, else the next hall. The map button depends on isOverMap alone.
    m_nextTierButton->GetObject().SetActive(data.nextTierAvailable);
    m_nextTierButton->SetInteractable(data.isNextTierReady);
    m_nextTierButton->SetGlowing(data.isNextTierReady);
    m_nextChapterButton->GetObject().SetActive(!data.nextTierAvailable && isOverMap);
    m_nextChapterButton->SetText(data.isLastHallReached ? "#UI_ORDERS_LAST_HALL" : "#UI_WORLDMAP_NEXT");
    m_nextChapterButton->SetInteractable(data.isNextHallReady);
    m_nextChapterButton->SetGlowing(data.isNextHallReady);
    // Only its visibility is set here; text and state come from SetAreaOrders.
    m_unlockGreatHallButton->GetObject().SetActive(!data.nextTierAvailable && !isOverMap);
}

void OrdersView::SetDailyOrders(const OrdersViewRenderData& data) {
    // Three stages: with 2 of 3 done the claim button is grey, with 3 of 3 it glows, and after the
    // claim the refresh button takes its place.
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
    // A SetData ends the gathering on screen: the label goes and the list fills. That is why the
    // controller holds updates back meanwhile.
    m_gatheringOrdersLabel->SetActive(false);
    FillList(m_dailyOrderList, m_dailyOrderTemplate, data.dailyOrders, onDailyDeliverClicked);
}

const Object& OrdersView::DailyClaimButton() const { return m_dailyClaimButton->GetObject(); }

void OrdersView::ShowDailiesRecreationAnimation(std::function<void()> onComplete) {
    constexpr float kGatheringTime = 2;
    m_dailyOrderList.Shutdown();
    m_dailyRefreshButton->SetInteractable(false);
    m_dailyProgressSlider->SetValue(0);
    m_dailyOrdersCountLabel->SetText("");
    m_gatheringOrdersLabel->SetActive(true);
    // Held until the delay is over or the view is released, whichever comes first.
    m_lock.Hold();
    // The view may be gone when the delay ends, so it is checked through the reference; onComplete
    // runs either way and has to guard its own captures.
    m_coroutineController->DelayAction(
        [self = ObjRef<OrdersView>(this), onComplete = std::move(onComplete)] {
            if (self) {
                self->m_dailyRefreshButton->SetInteractable(true);
                self->m_gatheringOrdersLabel->SetActive(false);
                self->m_lock.Release();
            }
            onComplete();
        },
        kGatheringTime);
}

void OrdersView::OnRelease() {
    // Covers a view released during the gathering, so that the hold doesn't outlast it.
    m_lock.Release();
    m_dailyOrderList.Shutdown();
    OrdersPanelView::OnRelease();
}
