/*
 * Feeds the home view from the game's domain controllers and answers its taps. Initialize asks for
 * two views, the home view and the mine arrows, and reports ready when both have come. ShowData
 * subscribes to whatever can change the buttons, and each such change rebuilds the whole state
 * through UpdateButtons or UpdateAdButtons instead of patching a part of it. Taps on boosts and
 * gifts go to an AdController, whose callback activates the boost or collects the gift; the other
 * buttons go to HomeEntrances.
 */
#include "screens/home/HomeViewController.h"

#include "core/AsyncJobTracker.h"
#include "core/CoroutineController.h"
#include "core/SimulationController.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "core/TimeProvider.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/RateUsDomainController.h"
#include "liveops/tasks/TasksDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewProvider.h"
#include "presentation/currency/RewardFlight.h"
#include "screens/economy/ad/AdController.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeEntrances.h"
#include "screens/home/HomeMapSelectionController.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>
#include <cmath>

FIELDS(HomeViewController, EntityController)

void HomeViewController::Initialize(HomeContext& context, Done onReady) {
    m_homeContext = &context;
    // Counts two reports before onReady runs: one from Show for the home view, one from
    // MineNavigationViewReady, in either order. It must be set before both requests below, as each
    // of them ends in a call to it.
    m_onViewReady = AsyncJobTracker(2, std::move(onReady)).Success();
    Open();
    m_viewProvider->GetView(this, &HomeViewController::MineNavigationViewReady);
}

void HomeViewController::MineNavigationViewReady(ViewPtr<MineNavigationView> view) {
    m_mineNavigationView = std::move(view);
    // The handlers read SelectionController from the context at the time of the tap, so it need
    // not be there yet when the view arrives.
    m_subscriptions.Listen(m_mineNavigationView->onPrevButtonClicked,
                           [this] { m_homeContext->SelectionController->SelectPrevMine(); });
    m_subscriptions.Listen(m_mineNavigationView->onNextButtonClicked,
                           [this] { m_homeContext->SelectionController->SelectNextMine(); });
    m_onViewReady();
}

void HomeViewController::ShowHomeView(Done onComplete) {
    // Every supported currency is set on or off, not just the listed ones, so those left from
    // another campaign disappear.
    const std::vector<CurrencyType>& shown = m_campaignDC->CurrentCampaign().Definition().homeCurrencies;
    for (const CurrencyType currency : HudView::SupportedCurrencies())
        m_view->CurrencyEnabled(currency, std::ranges::count(shown, currency) > 0);
    // Both updates come before the view is shown, so it does not appear with the state of an
    // earlier visit.
    UpdateAdButtons();
    UpdateButtons();
    m_view->ShowHomeView(std::move(onComplete));
}

void HomeViewController::ShowData(HomeView& view) {
    // Takes any arguments and ignores them, so one handler fits events of different signatures.
    const auto update = [this](auto&&...) { UpdateAdButtons(); };
    m_subscriptions.Listen(m_boostersDC->MineBoost().onActiveStateChanged, update);
    m_subscriptions.Listen(m_boostersDC->CraftBoost().onActiveStateChanged, update);
    m_subscriptions.Listen(m_boostersDC->CurrentCurrencyGift().onAdAvailabilityStateChanged, update);
    m_subscriptions.Listen(m_adDC->onAdAvailabilityChanged, update);
    m_subscriptions.Listen(view.onMineBoostClicked,
                           [this] { OfferBoost(m_boostersDC->MineBoost(), AdLocationId::MineBoost); });
    m_subscriptions.Listen(view.onCraftBoostClicked,
                           [this] { OfferBoost(m_boostersDC->CraftBoost(), AdLocationId::AdBoostCraft); });
    m_subscriptions.Listen(view.onAdRewardClicked, [this] { OfferGift(); });

    const auto updateButtons = [this](auto&&...) { UpdateButtons(); };
    m_subscriptions.Listen(m_rateUsDC->onRateUsAvailabilityChanged, updateButtons);
    m_subscriptions.Listen(m_timedEventsController->onTimedEventStateChanged, updateButtons);
    m_subscriptions.Listen(m_campaignDC->onNextAreaActivate, updateButtons);
    m_subscriptions.Listen(m_seasonDC->onSeasonChanged, updateButtons);
    m_subscriptions.Listen(m_seasonDC->onTaskStateChanged, updateButtons);
    m_subscriptions.Listen(m_timeProvider->onServerTimeSynced, updateButtons);
    m_subscriptions.Listen(m_gameState->onStateDestroyed, updateButtons);
    // Repeats beside the events above, so a change that none of them reports still reaches the
    // buttons. Hold ties the repetition to the same subscriptions as the listeners.
    m_subscriptions.Hold(m_coroutineController->StartRepeating(updateButtons, 2));
    m_subscriptions.Listen(view.onButtonClicked, [this](HomeButton button) {
        HomeEntrances::Enter(button, m_services, *m_homeContext);
    });
    // Only campaigns in TASKS mode go past this line; a subscription meant for all campaigns has
    // to stand above it.
    if (m_campaignDC->CurrentCampaign().Definition().taskMode != CampaignDefinition::TaskMode::TASKS) return;
    ListenToTasks();
    m_subscriptions.Listen(m_simulationController->OnFastForwardSimulationStateChanged,
                           [this](bool isReplaying) {
                               // Cleared on every change, so listening again cannot double the
                               // toast. While the simulation replays, nothing listens, and
                               // completed tasks bring no toasts.
                               m_taskToast.Clear();
                               if (!isReplaying) ListenToTasks();
                           });
}

void HomeViewController::ListenToTasks() {
    // Kept apart from m_subscriptions so that it can be dropped and renewed alone.
    m_taskToast.Listen(m_tasksDC->onTaskCompleted,
                       [this] { m_toastController->ShowMessage("#TASK_COMPLETED", true); });
}

void HomeViewController::UpdateAdButtons() {
    const bool isAdAvailable = m_adDC->IsAdAvailable(), isFree = m_adDC->NoAdsEnabled();
    // A running boost stays visible even when no ad can be had; an idle one shows only if an ad is
    // available. The boost is captured by reference for hoursLeft, so it must outlive the button's
    // use of it. Hours are rounded up: 1.2 hours left gives 2, and 0 is reached only when no time
    // remains.
    const auto stateOf = [&](const AdBoost& boost) {
        return HomeView::BoostState{
            .isVisible = boost.IsActive() || isAdAvailable,
            .isActive = boost.IsActive(),
            .isForever = isFree,
            .hoursLeft = [&boost] { return static_cast<int>(std::ceil(boost.TimeLeft().TotalHours())); }};
    };
    const AdBoost& craftBoost = m_boostersDC->CraftBoost();
    m_view->SetMineBoostState(stateOf(m_boostersDC->MineBoost()));
    // picId counts from 1 and the image index from 0, so picId 1 picks image 0.
    m_view->SetCraftBoostState(stateOf(craftBoost), craftBoost.GetLook().picId - 1);
    // The gift needs both an available ad and a finished cooldown.
    m_view->SetAdButtonActive(isAdAvailable && !m_boostersDC->CurrentCurrencyGift().IsCooldown(), isFree);
}

void HomeViewController::OfferBoost(AdBoost& boost, AdLocationId location) {
    // With ads switched off the boosts are shown as lasting forever, so a tap only says so and no
    // ad screen is opened.
    if (m_adDC->NoAdsEnabled())
        return m_toastController->ShowMessage(std::string(boost.GetLook().enabledForeverKey), true);
    // No reward is passed, as a boost pays no currency here. The callback captures the boost and
    // the boosters controller and not this controller, so it does not depend on the home screen
    // still being there; those two must outlive it.
    m_entityControllerFactory->Create<AdController>()->Initialize(
        location, std::nullopt, [&boost, boosters = m_boostersDC.get()](auto&&) {
            boost.ActivateBoost();
            boosters->HandleCurrencyGiftCollected();
        });
}

void HomeViewController::OfferGift() {
    // Generated once and handed both to the ad screen and to CollectGift, so that what is offered
    // is also what is collected.
    const Currency reward = m_boostersDC->CurrentCurrencyGift().GenerateReward();
    // Any type other than Coins and Premium falls to InstantValor, so a new kind of gift needs a
    // branch here.
    const AdLocationId location = reward.type == CurrencyType::Coins     ? AdLocationId::InstantCoins
                                  : reward.type == CurrencyType::Premium ? AdLocationId::InstantGems
                                                                         : AdLocationId::InstantValor;
    // This callback uses the controller itself, unlike the one in OfferBoost, and so it goes
    // through WhileHere.
    m_entityControllerFactory->Create<AdController>()->Initialize(
        location, reward, WhileHere([this, reward](const Object& button) { CollectGift(reward, button); }));
}

void HomeViewController::CollectGift(const Currency& reward, const Object& button) {
    using Source = HardCurrencyReceivedEvent::HardCurrencySource;
    m_boostersDC->CurrentCurrencyGift().ActivateBoost();
    // Only premium currency is reported, with a source that tells whether the player had ads
    // switched off.
    if (reward.type == CurrencyType::Premium)
        m_telemetry->SendObject(HardCurrencyReceivedEvent{
            m_adDC->NoAdsEnabled() ? Source::REWARDEDNOADS : Source::REWARDEDADS, reward.quantity});
    m_rewardFlight->Show({reward}, &button);
}

void HomeViewController::ShowMineNavigation(bool immediate) {
    if (immediate)
        m_mineNavigationView->SetViewActiveImmediate(true);
    else
        m_mineNavigationView->SetViewActive(true);
}
// Has no animated form, unlike ShowMineNavigation.
void HomeViewController::HideMineNavigation() { m_mineNavigationView->SetViewActiveImmediate(false); }

void HomeViewController::Shutdown() {
    // The base class knows nothing of the toast subscription or the arrows' view, so both are let
    // go here. After this, ShowMineNavigation and HideMineNavigation have no view to work on until
    // Initialize has brought a new one.
    ViewOwner::Shutdown();
    m_taskToast.Clear();
    m_mineNavigationView = nullptr;
}
