#pragma once

#include "data/ItemCollection.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/welcomeBack/WelcomeBackView.h"

#include <optional>

class ABTestDomainController;
class AdDomainController;
class CoroutineController;
class GameConstants;
class IdleRewardDomainController;
class InventoryDomainController;
class OfferControllerProvider;
class RewardFlight;
class TimeMetricsService;

// Lets the camp make up for a long time away, lists what that has brought, and offers to double the goods.
// Opened again, it does the same with the time that has come since.
class WelcomeBackPopupController : public ViewOwner<WelcomeBackView> {
public:
    using EntityController::Initialize;
    void Initialize(Done onClosed);    // with all that it has led to; the first one counts

private:
    void ShowData(WelcomeBackView& view) override;
    void HandleBackClicked() override;
    void HandleViewMissing() override;
    void Close();
    void ReplayTimeAway();
    void OfferDoubling(double secondsAway);
    void DoubleItems();
    void HandleWatchAdClicked();
    void HandleAdShown();

    Injected<ABTestDomainController> m_abTestDC;
    Injected<AdDomainController> m_adDC;
    Injected<AudioSystem> m_audioSystem;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameConstants> m_gameConstants;
    Injected<IdleRewardDomainController> m_idleRewardDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ItemRenderData::Factory> m_itemRenderDataFactory;
    Injected<OfferControllerProvider> m_offerControllerProvider;
    Injected<RewardFlight> m_rewardFlight;
    Injected<TimeMetricsService> m_timeMetrics;
    Injected<WelcomeBackRenderData::Factory> m_renderDataFactory;

    Done m_onClosed;
    BigAmount m_coins, m_valor;                   // that the last time away has brought
    std::optional<ItemCollection> m_idleItems;    // likewise

    HAS_FIELDS(WelcomeBackPopupController);
};
