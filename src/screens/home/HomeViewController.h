/*
 * Declares the controller that stands between the home view and the game's domain controllers. Its
 * callers start it with Initialize, wait for onReady, and only then show the view, its buttons and
 * the mine arrows, since those methods use the views without testing for them. Everything it
 * listens to is bound to its subscriptions, apart from the task toast, which has its own.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/home/HomeButtonsRenderData.h"
#include "screens/home/HomeView.h"
#include "screens/home/MineNavigationView.h"

class AdBoost;
class AdDomainController;
class BoostersDomainController;
class CampaignDomainController;
class CoroutineController;
class GameState;
class RateUsDomainController;
class RewardFlight;
class SeasonDomainController;
class SimulationController;
class TasksDomainController;
class TelemetryDispatch;
class TimedEventsController;
class TimeProvider;
class ToastController;
enum class AdLocationId;
struct HomeContext;

// Runs what stands before the map: the currencies, the buttons round it, and the arrows from mine to mine.
class HomeViewController : public ViewOwner<HomeView> {
public:
    // The context is kept as a pointer and read on later taps, so it must outlive this
    // controller's use.
    void Initialize(HomeContext& context, Done onReady);
    void Shutdown() override;

    void ShowHomeView(Done onComplete);
    void ShowButtons() { m_view->ShowButtons(); }
    void HideButtons() { m_view->HideButtons(); }
    // Tests for the view first, so it may be asked before the view has come and then answers
    // false.
    bool IsViewActive() const { return m_view && m_view->GetObject().IsActive(); }

    void ShowMineNavigation(bool immediate);
    void HideMineNavigation();

private:
    void ShowData(HomeView& view) override;
    // Builds the data anew for every call, so nothing shown here has to be kept in step by hand.
    void UpdateButtons() { m_view->SetButtons(m_buttonsRenderDataFactory->Create()); }
    void ListenToTasks();
    // Reports one of the two views Initialize waits for. The Done handed in is not called, and the
    // view is not made visible here; that is left to ShowHomeView.
    void Show(HomeView&, Done) override { m_onViewReady(); }    // it waits for the rest of the screen
    void Hide(HomeView& view) override { view.Release(); }      // at once: the next screen covers it
    void MineNavigationViewReady(ViewPtr<MineNavigationView> view);
    void UpdateAdButtons();
    // The boost is held by reference until the ad screen calls back.
    void OfferBoost(AdBoost& boost, AdLocationId location);
    void OfferGift();
    void CollectGift(const Currency& reward, const Object& button);

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<HomeButtonsRenderData::Factory> m_buttonsRenderDataFactory;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameState> m_gameState;
    Injected<RateUsDomainController> m_rateUsDC;
    Injected<RewardFlight> m_rewardFlight;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<SimulationController> m_simulationController;
    Injected<TasksDomainController> m_tasksDC;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TimeProvider> m_timeProvider;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    // Taken when the controller is constructed, so the right services must be current by then;
    // handed on to HomeEntrances with every tap.
    Services& m_services = Services::Current();
    HomeContext* m_homeContext = nullptr;
    Done m_onViewReady;    // once for each view
    ViewPtr<MineNavigationView> m_mineNavigationView;
    Subscriptions m_taskToast;    // not while time away is made up for

    HAS_FIELDS(HomeViewController);
};
