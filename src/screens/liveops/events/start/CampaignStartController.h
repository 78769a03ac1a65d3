#pragma once

#include "liveops/events/EventRewards.h"
#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/liveops/events/start/CampaignStartRenderData.h"
#include "screens/liveops/events/start/CampaignStartView.h"

class CampaignDomainController;
class CoroutineController;
class LootboxOpener;
class RewardFlight;
class ShopDomainController;
class ToastController;
class UnseenRewards;

// Leads to an event and back, and hands over what it pays: milestone by milestone while it lasts, all at once
// when it is over.
class CampaignStartController : public ViewOwner<CampaignStartView> {
public:
    void Initialize() override;    // the event where the player is, else the one to offer first; or nothing
    void InitializePvpTab();       // of the event where the player is: how they rank there
    void Shutdown() override;

private:
    void Initialize(CampaignType event, bool openPvpRank);
    void ShowData(CampaignStartView& view) override;
    void Hide(CampaignStartView& view) override;
    void HandleBackClicked() override;
    void ShowWhatFollows();
    void UpdateView();    // its milestones
    CampaignStartRenderData GetRenderData();
    bool CampaignIsOver() const;

    void HandleMainButtonClicked();
    void HandlePurchasePassClicked();
    void HandleRewardClicked(EventRewards::Track track, int tier, const Object& button);
    void HandleClaimEverythingClicked();
    struct Claimed {
        size_t currencyCount = 0;
        bool opensChests = false;    // on a screen of their own
    };
    Claimed ClaimEverything();
    void EnterHome();
    void Travel(CampaignType where, std::function<void()> onArrived = nullptr);
    void ShutdownAtOnce();    // something else covers the screen

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CampaignStartRenderData::Factory> m_renderDataFactory;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<EventRewards> m_eventRewards;
    Injected<GameConstants> m_gameConstants;
    Injected<LootboxOpener> m_lootboxOpener;
    Injected<RewardFlight> m_rewardFlight;
    Injected<ShopDomainController> m_shopDC;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<ToastController> m_toastController;
    Injected<UnseenRewards> m_unseenRewards;

    CampaignType m_campaignType = CampaignType::Undefined;
    bool m_openPvpRank = false;
    bool m_leavesAtOnce = false;
    ScreenLock m_lock;    // while rewards fly
    ShownTime m_shownTime;

    HAS_FIELDS(CampaignStartController);
};
