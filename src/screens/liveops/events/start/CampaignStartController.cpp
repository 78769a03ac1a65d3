/*
 * Runs the start screen of an event: it shows the state, pays rewards and travels between the
 * event and the main camp. Initialize picks the event, and ShowData wires the taps and waits for
 * the moment when the state will change. GetRenderData builds the data afresh and gives each
 * reward its tap handler. Claims lead on to flying rewards, to chests, or first to a journey home,
 * and those that end the screen go through Shutdown, which releases the lock.
 */
#include "screens/liveops/events/start/CampaignStartController.h"

#include "core/CoroutineController.h"
#include "core/GameConstants.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UnseenRewards.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/home/HomeActivity.h"
#include "screens/liveops/events/travel/CampaignLoad.h"
#include "screens/liveops/shop/StoreSheet.h"
#include "screens/progression/chests/LootboxOpener.h"

FIELDS(CampaignStartController, EntityController)

using enum CampaignStartRenderData::CampaignStartViewState;
using Track = EventRewards::Track;

// At home the most important event is offered, elsewhere the one being played. If that gives no
// event, or the main camp itself, nothing opens.
void CampaignStartController::Initialize() {
    const bool isAtHome = m_campaignDC->IsDefaultCampaign();
    const CampaignType event =
        isAtHome ? m_campaignDC->GetMostImportantCampaign() : m_campaignDC->CurrentCampaignType();
    if (event != CampaignType::Undefined && event != m_gameConstants->defaultCampaignType)
        Initialize(event, false);
}

void CampaignStartController::InitializePvpTab() { Initialize(m_campaignDC->CurrentCampaignType(), true); }

void CampaignStartController::Initialize(CampaignType event, bool openPvpRank) {
    m_campaignType = event;
    m_openPvpRank = openPvpRank;
    Open();
}

void CampaignStartController::ShowData(CampaignStartView& view) {
    m_subscriptions.Listen(view.mainButtonClicked, [this] { HandleMainButtonClicked(); });
    m_subscriptions.Listen(view.purchaseClicked, [this] { HandlePurchasePassClicked(); });
    m_subscriptions.Listen(m_shopDC->onPurchaseSuccess, [this] { UpdateView(); });
    m_subscriptions.Listen(m_campaignDC->onEventTierReached, [this](int) { UpdateView(); });
    const CampaignStartRenderData data = GetRenderData();
    view.SetData(data);
    const auto showAtEnd = [this](DateTime end) {
        m_shownTime.EndsAt(end, WhileHere([this] {
                               if (!m_lock.IsHeld()) ShowWhatFollows();    // else it was just claimed
                           }));
    };
    using State = CampaignStartRenderData::CampaignStartViewState;
    // A running event has its end from the campaign. The return skips the calendar below, which
    // matters for the states that aren't being played.
    if (data.state == State::Open || data.state == Close)
        return showAtEnd(m_campaignDC->GetCampaignEndTime(m_campaignType));
    // Nothing more is awaited here: the screen changes when the player claims.
    if (data.state == ClaimReward) return;
    // The state is copied at the time of showing, so a calendar signal that leaves this event as
    // it was doesn't show the screen anew.
    m_subscriptions.Listen(m_timedEventsController->onTimedEventStateChanged, [this, shown = data.state] {
        if (GetRenderData().state != shown) ShowWhatFollows();
    });
    // The calendar notices an end some seconds later, and nobody travels to an event that is over.
    if (const auto end = m_timedEventsController->GetEndTime(EnumName(m_campaignType))) showAtEnd(*end);
}

// What is announced begins. What is over and owes nothing is gone.
void CampaignStartController::ShowWhatFollows() {
    if (GetRenderData().state == Undefined) return Shutdown();
    ShowNewData(*m_view);
}

// Purchases and new milestones refresh the rewards alone, without going through ShowData again.
// The view is tested because such a signal may come when there is none.
void CampaignStartController::UpdateView() {
    const CampaignStartRenderData data = GetRenderData();
    if (m_view) m_view->UpdateRewards(data);
}

CampaignStartRenderData CampaignStartController::GetRenderData() {
    CampaignStartRenderData data = m_renderDataFactory->Create(m_campaignType);
    // The wish for the ranking is dropped when ranking is refused, so the screen then opens as
    // usual.
    data.forceOpenPvpLeaderboard = m_openPvpRank && data.RankingRefusal().empty();
    if (!data.track) return data;
    // Once it is over, one claims all; a locked one still says that it takes a pass.
    const auto listen = [&](PassRewardRenderData& reward, Track track, int tier) {
        if (data.state == ClaimReward && reward.state == PassRewardState::REACHED)
            reward.onButtonClick = [this](auto&&) { HandleClaimEverythingClicked(); };
        else
            reward.onButtonClick = [this, track, tier](const Object& button) {
                HandleRewardClicked(track, tier, button);
            };
    };
    int tier = 0;
    for (PassRewardTierRenderData& milestone : data.track->tiers) {
        listen(milestone.freeRewardRenderData, Track::Free, tier);
        listen(milestone.passRewardRenderData, Track::Pass, tier);
        ++tier;
    }
    return data;
}

bool CampaignStartController::CampaignIsOver() const {
    return m_renderDataFactory->Create(m_campaignType).state == ClaimReward;
}

// Going back from an event that still owes something claims it all instead of just closing.
void CampaignStartController::HandleBackClicked() {
    if (m_renderDataFactory->Create(m_campaignType).isOwed)
        HandleClaimEverythingClicked();
    else
        Shutdown();
}

void CampaignStartController::HandleMainButtonClicked() {
    if (CampaignIsOver()) return HandleClaimEverythingClicked();
    // From the main camp it leads to the event, and from an event back home.
    Travel(m_campaignDC->IsDefaultCampaign() ? m_campaignType : m_gameConstants->defaultCampaignType);
}

void CampaignStartController::HandlePurchasePassClicked() {
    m_entityControllerFactory->Create<StoreSheet>()->Ask(InAppId::RedRockPass);
}

void CampaignStartController::HandleRewardClicked(Track track, int tier, const Object& button) {
    const std::shared_ptr<BattlePassRewardTable> table = m_campaignDC->GetRewardTable(m_campaignType);
    // Tiers count from 0: at current tier 2, tiers 0 to 2 are reached and 3 isn't. Without a table
    // nothing is.
    const bool isReached =
        table && tier <= table->GetCurrentTier(m_campaignDC->GetVictoryPoints(m_campaignType));
    // This message is for a reached reward that lacks just the pass. Other refusals come from
    // Claim, which returns no payment, and the tap does nothing.
    if (isReached && track == Track::Pass && !table->PassUnlocked())
        return m_toastController->ShowMessage("#EVENT_GET_PASS");
    const std::optional<EventRewards::Payment> payment = m_eventRewards->Claim(m_campaignType, track, tier);
    if (!payment) return;
    if (m_campaignDC->IsDefaultCampaign())
        m_rewardFlight->Show(payment->currencies, &button);
    else    // it goes home: the event's own Valor, which the counter shows, doesn't grow
        m_rewardFlight->Show(
            *(track == Track::Free ? table->GetFreeReward(tier) : table->GetPassReward(tier)), button);
    if (payment->chests.empty()) return UpdateView();
    // The view goes without its closing animation, to make room for the chests.
    ShutdownAtOnce();
    m_lootboxOpener->Open(payment->chests, m_gameConstants->defaultCampaignType);
}

// An event that is over is paid in the main camp: whoever is still there travels home first.
void CampaignStartController::HandleClaimEverythingClicked() {
    // The lock is held while the rewards fly, so a second tap neither claims again nor starts a
    // second delay.
    if (m_lock.IsHeld()) return;
    // Travel shuts this controller down before the arrival, so the callback holds a shared pointer
    // to keep it alive for the claim. Home is entered here only if no chests are opened.
    if (!m_campaignDC->IsDefaultCampaign())
        return Travel(m_gameConstants->defaultCampaignType, [this, self = shared_from_this()] {
            if (!ClaimEverything().opensChests) EnterHome();
        });
    const Claimed claimed = ClaimEverything();
    if (claimed.opensChests) return;
    constexpr float kSecondsToSee = 0.18f;    // each
    m_lock.Hold();
    m_rewardFlight->ShowUnseen();
    // The screen stays longer the more there is to see: 3 currencies give 0.54 seconds. Shutdown
    // then releases the lock.
    m_subscriptions.Hold(m_coroutineController->DelayAction(
        [this] { Shutdown(); }, kSecondsToSee * static_cast<float>(claimed.currencyCount)));
}

// Chests are opened at once. The counters leave out the currencies until the camp can be seen.
CampaignStartController::Claimed CampaignStartController::ClaimEverything() {
    const std::optional<EventRewards::Payment> payment = m_eventRewards->ClaimEverything(m_campaignType);
    if (!payment) return {};
    m_unseenRewards->HoldBack(payment->currencies);
    if (!payment->chests.empty()) {
        ShutdownAtOnce();
        m_lootboxOpener->Open(payment->chests, m_gameConstants->defaultCampaignType);
    }
    // The caller needs both: the count sets how long the screen stays, and the flag tells that it
    // is already shut down.
    return {payment->currencies.size(), !payment->chests.empty()};
}

void CampaignStartController::EnterHome() {
    auto home = std::make_shared<HomeActivity::TransitionData>();
    home->showLongIntro = true;
    m_viewTransitionController->EnterActivity<HomeActivity>(std::move(home), TransitionType::NoTransition);
}

void CampaignStartController::Travel(CampaignType where, std::function<void()> onArrived) {
    auto data = std::make_shared<CampaignLoadActivity::TransitionData>();
    data->campaignType = where;
    data->overrideNextActivityEnterAction = std::move(onArrived);
    // The screen is shut down inside the callback, behind the fade, and not at the tap. The next
    // activity enters without a transition, as the fade already covers the change. The shared
    // pointer keeps the controller until then.
    m_viewTransitionController->ChangeBehind(TransitionType::Fade, [this, self = shared_from_this(),
                                                                    data = std::move(data)] {
        ShutdownAtOnce();
        m_viewTransitionController->EnterActivity<CampaignLoadActivity>(data, TransitionType::NoTransition);
    });
}

void CampaignStartController::ShutdownAtOnce() {
    // Set before Shutdown, since Hide reads it to choose between going at once and closing in the
    // usual way.
    m_leavesAtOnce = true;
    Shutdown();
}

void CampaignStartController::Shutdown() {
    // Released on each way out, so that no lock outlives the screen.
    m_lock.Release();
    ViewOwner::Shutdown();
}

void CampaignStartController::Hide(CampaignStartView& view) {
    if (m_leavesAtOnce)
        view.DeactivateImmediateAndRelease();
    else
        view.DeactivateAndRelease();
}

static const DeveloperCommand kOpenCampaignStart("open CampaignStart",
                                                 "the event that is offered, or that is being played",
                                                 OpenScreen<CampaignStartController>);
