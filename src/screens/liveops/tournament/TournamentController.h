/*
 * Declares a screen owner that opens itself on initialization and holds injected access to the
 * domain state, the calendar and the factory of the view's data, with private steps for joining
 * and for claiming the reward.
 */
#pragma once

#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/liveops/tournament/TournamentView.h"
#include "screens/liveops/tournament/TournamentViewRenderData.h"

class CheckInternetConnectionService;
class LootboxOpener;
class PushMessagingService;
class RenderController;
class RewardFlight;

// The screen of the tournament: lets the player join, which takes the sale of the camp, and pays the reward.
class TournamentController : public ScreenOwner<TournamentView> {
public:
    void Initialize() override { Open(); }
    void Shutdown() override;

private:
    void ShowData(TournamentView& view) override;
    void Hide(TournamentView& view) override;
    void FollowCalendar();
    void Update();
    void Join();
    void ClaimReward();

    Injected<CheckInternetConnectionService> m_checkInternetConnectionService;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<LootboxOpener> m_lootboxOpener;
    Injected<PushMessagingService> m_pushMessagingService;
    Injected<RenderController> m_renderController;
    Injected<RewardFlight> m_rewardFlight;
    Injected<TimedEventsController> m_timedEventsController;
    Injected<TournamentDomainController> m_tournamentDC;
    // Create gives a snapshot: apart from its timer text, nothing in it follows the tournament, so
    // a later state needs a new one.
    Injected<TournamentViewRenderData::Factory> m_renderDataFactory;
    ShownTime m_shownTime;

    HAS_FIELDS(TournamentController);
};
