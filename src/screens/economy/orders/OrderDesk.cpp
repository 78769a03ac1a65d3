/*
 * Carries out what the order panels ask for: hands a delivery to the order domain, then shows its
 * reward, plays a sound once the next hall is free and reports area orders to telemetry.
 * IsNextHallReady is the shared condition behind that sound, the check before opening and the hint
 * that something waits. OpenNextHall goes through CheckNextHall first, so a refusal comes with a
 * toast.
 */
#include "screens/economy/orders/OrderDesk.h"

#include "core/GameVariant.h"
#include "core/IdleNotation.h"
#include "core/TelemetryDispatch.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "liveops/FeatureLockController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/progression/chapters/ChapterInfo.h"
#include "services/saves/ProfileController.h"

bool OrderDesk::Deliver(OrderType type, int id, const Object& button) {
    // id is the position in the list of this type and has to be valid. The copy also serves the
    // reward and the event below.
    const Order order = m_orderDC->Orders(type)[id];    // the payment may recreate the list
    if (!m_orderDC->Deliver(m_orderDC->Orders(type)[id])) return false;
    if (order.reward)
        ShowReward(*order.reward, type == OrderType::Area ? Source::AREAORDER : Source::DAILYORDER, button);
    // Asked after the payment, so that the order just delivered counts too.
    if (type == OrderType::Area && IsNextHallReady())
        m_audioSystem->PostEvent(AudioEvent::LOOTBOX_SUMMARY_DISPLAYED);
    if (type == OrderType::Area)
        m_telemetry->SendObject(
            OrderCompletedEvent{order.id, order.itemType, FloatExtensions::ToIdleString(order.quantity)});
    return true;
}

void OrderDesk::ShowReward(const Currency& reward, Source source, const Object& button) {
    m_rewardFlight->Show({reward}, &button);
    if (reward.type == CurrencyType::Premium)
        m_telemetry->SendObject(HardCurrencyReceivedEvent{source, reward.quantity});
}

bool OrderDesk::IsNextHallReady() const {
    return m_orderDC->AllOrdersCompleted(OrderType::Area) &&
           !m_campaignDC->CurrentCampaign().IsLastAreaReached();
}

bool OrderDesk::CheckNextHall() {
    if (IsNextHallReady()) return true;
    // The last area wins over open orders: there the toast is #TOAST_LAST_HALL even if some are
    // undelivered.
    const bool isLast = m_campaignDC->CurrentCampaign().IsLastAreaReached();    // orders open nothing there
    m_toastController->ShowMessage(isLast ? "#TOAST_LAST_HALL" : "#TOAST_DELIVER_ORDERS");
    return false;
}

bool OrderDesk::OpenNextHall(std::function<void()> onIntroduced) {
    if (!CheckNextHall()) return false;
    // Move first, then save, so that the stored profile is already in the new area; a refusal
    // above drops the callback uncalled.
    m_campaignDC->CurrentCampaign().GoToNextAreaWithoutReset();
    m_profileController->Save();
    m_entityControllerFactory->Create<ChapterInfoController>()->Initialize(std::move(onIntroduced));
    return true;
}

bool OrderDesk::IsChapterWaiting() const {
    const Campaign& campaign = m_campaignDC->CurrentCampaign();
    return campaign.Definition().taskMode == CampaignDefinition::TaskMode::ORDERS &&
           (m_orderDC->DeliveryAvailable(OrderType::Area, campaign.CurrentTierIndex()) || IsNextHallReady());
}

bool OrderDesk::AreDailyOrdersShown() const {
    return m_featureLockController->IsFeatureUnlocked(LockableFeature::DailyOrders) &&
           m_variant->hasChapters && !m_variant->hasTribeMenu;
}

bool OrderDesk::AreDailyOrdersWaiting() const {
    // False again once the reward is claimed, unless an order can still go out.
    return AreDailyOrdersShown() &&
           (m_orderDC->DeliveryAvailable(OrderType::Daily, 0) ||
            (m_orderDC->AllOrdersCompleted(OrderType::Daily) && !m_orderDC->DailyOrdersRewardClaimed()));
}
