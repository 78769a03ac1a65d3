#pragma once

#include "core/CampaignType.h"
#include "presentation/EntityController.h"
#include "presentation/ScreenActivity.h"

#include <functional>

class ActivityTransitionController;
class CampaignDomainController;
class CoroutineController;
class GameState;
class Styles;
class TelemetryDispatch;
class ViewController;
class WelcomeBackController;

// Puts one campaign in the place of another, with the colours of the new one, and opens its camp.
class CampaignLoadController : public EntityController {
public:
    struct TransitionData : IActivityTransitionData {
        CampaignType campaignType = CampaignType::Main;    // the way home
        // Runs there, and leads on by itself. Without it, the way ends in that camp.
        std::function<void()> overrideNextActivityEnterAction{};
    };

    void Initialize(const EntranceData& data);

private:
    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<CoroutineController> m_coroutineController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<GameState> m_gameState;
    Injected<Styles> m_styles;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ViewController> m_viewController;
    Injected<WelcomeBackController> m_welcomeBackController;

    HAS_FIELDS(CampaignLoadController);
};

// The way from one campaign to another: to an event and back. Nobody sees it, for it gets dark before and
// light again in the other place.
class CampaignLoadActivity : public ScreenActivity<CampaignLoadController> {
public:
    using TransitionData = CampaignLoadController::TransitionData;

    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;

private:
    HAS_FIELDS(CampaignLoadActivity);
};
