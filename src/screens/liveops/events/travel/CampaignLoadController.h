#pragma once

#include "presentation/EntityController.h"
#include "screens/liveops/events/travel/CampaignLoadActivity.h"

class ActivityTransitionController;
class CampaignDomainController;
class CoroutineController;
class GameState;
class Styles;
class TelemetryDispatch;

// Puts one campaign in the place of another, with the colours of the new one, and opens its camp.
class CampaignLoadController : public EntityController {
public:
    using TransitionData = CampaignLoadActivity::TransitionData;

    void Initialize(const TransitionData& where);

private:
    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameState> m_gameState;
    Injected<Styles> m_styles;
    Injected<TelemetryDispatch> m_telemetry;

    HAS_FIELDS(CampaignLoadController);
};
