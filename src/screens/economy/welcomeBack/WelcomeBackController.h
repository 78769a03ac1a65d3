#pragma once

#include "data/ItemCollection.h"
#include "presentation/EntityController.h"
#include "screens/economy/welcomeBack/WelcomeBackView.h"

#include <optional>

class ABTestDomainController;
class AdDomainController;
class AdService;
class CoroutineController;
class GameConstants;
class InventoryDomainController;
class TimeMetricsService;
class ViewProvider;

// Turns the time away into goods whenever the player comes back. A long absence gets a popup that lists what
// it brought, and an offer to double the goods; a short one, and the time of an ad, is made up for in
// silence. There is one for the whole run.
class WelcomeBackController : public EntityController {
public:
    using Done = std::function<void()>;
    void Initialize() override;    // once, at start-up
    void Shutdown() override;

    // From now on it sees to the time away, beginning with what has gathered so far. Calls back once the
    // player has seen that, or at once.
    void EnableController(Done onComplete);
    void DisableController();    // time away gathers until somebody enables it again
    bool Enabled() const { return m_enabled; }

private:
    void ShowView(Done onComplete);
    void ContinueShowView(Done onComplete);
    void ViewReady(ViewPtr<WelcomeBackView> view);
    void UpdateView();
    void ReplayTimeAway();
    void OfferDoubling(double secondsAway);
    void DoubleItems();
    bool IdleTimeTooShortToDisplay() const;
    void HandleWatchAdClicked();
    void HandleAdShown();
    void ReleaseView();
    void InvokeOnCloseCallbacks();

    Injected<ABTestDomainController> m_abTestDC;
    Injected<AdDomainController> m_adDC;
    Injected<AdService> m_adService;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameConstants> m_gameConstants;
    Injected<IdleRewardDomainController> m_idleRewardDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemRenderData::Factory> m_itemRenderDataFactory;
    Injected<MineDomainController> m_mineDC;
    Injected<TimeMetricsService> m_timeMetrics;
    Injected<ViewProvider> m_viewProvider;
    Injected<WelcomeBackRenderData::Factory> m_renderDataFactory;

    ViewPtr<WelcomeBackView> m_welcomeBackView;
    bool m_showing = false;             // the popup is open or on its way
    bool m_silentSimulation = false;    // the next time away is that of an ad
    bool m_enabled = false;
    std::optional<ItemCollection> m_idleItems;    // that the last time away has brought
    std::vector<Done> m_viewClosedCallbacks;
    Subscriptions m_idleReward;    // while it is enabled
    Subscriptions m_viewEvents;    // while the popup is open

    HAS_FIELDS(WelcomeBackController);
};
