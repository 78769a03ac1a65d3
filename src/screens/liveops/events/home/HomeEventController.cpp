/*
 * Runs the event widget on the home screen: it wires the buttons to other screens and keeps the
 * figures current. ShowData listens first and then fills the view from a fresh render data object,
 * and the same update runs again when currency is added or the view becomes visible. The rank and
 * the upgrades mark take their own ways, through repeating calls, since the render data holds
 * neither.
 */
#include "screens/liveops/events/home/HomeEventController.h"

#include "core/CoroutineController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/liveops/events/start/CampaignStartController.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesController.h"
#include "screens/liveops/events/wheel/RocksSlotMachineActivity.h"

FIELDS(HomeEventController, EntityController)

void HomeEventController::Initialize(HomeContext&, Done onReady) { Open(std::move(onReady)); }

// The widget and the close button both open the event's start screen, where the player can travel
// home.
void HomeEventController::ShowData(HomeEventView& view) {
    m_subscriptions.Listen(view.onEventWidgetClicked, [this] { OpenEvent(); });
    m_subscriptions.Listen(view.onCloseEventClicked, [this] { OpenEvent(); });
    m_subscriptions.Listen(view.onRankClicked, [this] { HandleRankClicked(); });
    m_subscriptions.Listen(view.onCustomUpgradesClicked, [this] {
        m_entityControllerFactory->Create<CampaignUpgradesController>()->Initialize();
    });
    m_subscriptions.Listen(view.onSlotMachineClicked,
                           [this] { m_viewTransitionController->EnterActivity<RocksSlotMachineActivity>(); });
    const auto update = [this] { m_view->SetData(m_renderDataFactory->Create()); };
    m_subscriptions.Listen(m_inventoryDC->onCurrencyAdded, [update](auto&&...) { update(); });
    // It comes back when a popup closes, and there a milestone may have been claimed.
    m_subscriptions.Listen(m_viewController->onViewBecomeVisible, [this, update](const View& comes) {
        // The signal tells of other views too, so the address is compared before the data is built
        // anew.
        if (&comes == m_view.get()) update();
    });
    m_subscriptions.Listen(m_campaignDC->onEventTierReached, [this](int) { UpdateRank(); });
    update();
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    // When the end comes, the time text and the claim mark must change though nobody taps. An
    // event that is already over needs no such call.
    if (event && !event->IsOver())
        m_shownTime.EndsAt(event->CampaignEndTime(), WhileHere([this] { ShowNewData(*m_view); }));
    m_subscriptions.Hold(m_coroutineController->StartRepeating([this] { UpdateNotifications(); }, 2));
    m_subscriptions.Hold(m_coroutineController->StartRepeating([this] { UpdateRank(); }, 30));
}

// It is ready long before it comes with the other buttons.
void HomeEventController::Show(HomeEventView&, Done onActive) { onActive(); }

void HomeEventController::Show() {
    // Home may call this before the view is there, and then nothing happens.
    if (m_view) m_view->SetViewActive(true);
}

void HomeEventController::Hide() {
    if (m_view) m_view->SetViewActive(false);
}

void HomeEventController::OpenEvent() {
    m_entityControllerFactory->Create<CampaignStartController>()->Initialize();
}

// Tier -1 is what stands for no milestone reached, and a missing event counts as over, so outside
// events there is still an answer.
std::string HomeEventController::RankingRefusal() const {
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    const BigAmount points = m_inventoryDC->GetCurrencyQuantity(CurrencyType::VictoryPoint);
    return CampaignStartRenderData::RankingRefusal(
        event ? event->GetRewardTable()->GetCurrentTier(points) : -1, !event || event->IsOver());
}

void HomeEventController::HandleRankClicked() {
    if (const std::string refusal = RankingRefusal(); !refusal.empty())
        return m_toastController->ShowMessage(refusal);
    m_entityControllerFactory->Create<CampaignStartController>()->InitializePvpTab();
}

void HomeEventController::UpdateRank() {
    // The leaderboard is asked for only when ranking isn't refused. A refusal and a missing
    // leaderboard both end as -1, which shows the lock.
    const auto leaderboard = RankingRefusal().empty()
                                 ? m_campaignDC->GetLeaderboard(m_campaignDC->CurrentCampaignType())
                                 : std::nullopt;
    m_view->SetPvpRank(leaderboard ? leaderboard->playerEntry.rank : -1);
}

void HomeEventController::UpdateNotifications() {
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    m_view->SetUpgradesNotification(event && event->AnyUpgradeAvailable());
}
