#pragma once

#include "presentation/EntityController.h"
#include "screens/home/HomeView.h"
#include "screens/home/MineNavigationView.h"

class AdBoost;
class AdDomainController;
class AnimatedCurrencyController;
class BoostersDomainController;
class CampaignDomainController;
class TelemetryDispatch;
class ToastController;
class ViewProvider;
enum class AdLocationId;
struct HomeContext;

// Runs what stands before the map: the currencies, the buttons round it, and the arrows from mine to mine.
class HomeViewController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize(HomeContext& context, Done onReady);
    void Shutdown() override;

    void ShowHomeView(Done onComplete);
    void ShowButtons() { m_homeView->ShowButtons(); }
    void HideButtons() { m_homeView->HideButtons(); }
    bool IsViewActive() const { return m_homeView && m_homeView->GetObject().IsActive(); }

    void ShowMineNavigation();
    void HideMineNavigation();

private:
    void HomeViewReady(ViewPtr<HomeView> view);
    void MineNavigationViewReady(ViewPtr<MineNavigationView> view);
    void ListenToAds();
    void UpdateAdButtons();
    void OfferBoost(AdBoost& boost, AdLocationId location);
    void OfferGift();
    void CollectGift(const Currency& reward);

    Injected<AdDomainController> m_adDC;
    Injected<AnimatedCurrencyController> m_animatedCurrencyController;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;
    Injected<ViewProvider> m_viewProvider;

    HomeContext* m_homeContext = nullptr;
    Done m_onViewReady;    // once for each view
    ViewPtr<HomeView> m_homeView;
    ViewPtr<MineNavigationView> m_mineNavigationView;

    HAS_FIELDS(HomeViewController);
};
