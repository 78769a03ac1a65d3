/*
 * Carries out a change of campaign and leads on to what comes after it. OnActivityEnter lets in
 * only data of the right type; Initialize then switches the game state, brings colours, history
 * and telemetry into line with it, and a frame later runs the given follow-up or opens the home
 * screen. A failed switch is reported on an exception screen, but does not stop these steps.
 */
#include "screens/liveops/events/travel/CampaignLoad.h"

#include "core/CoroutineController.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "engine/ui/Styles.h"
#include "presentation/ActivityTransitionController.h"
#include "presentation/ViewController.h"
#include "presentation/ViewTransitionController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/exception/Exception.h"
#include "screens/home/HomeActivity.h"

FIELDS(CampaignLoadController, EntityController)
FIELDS(CampaignLoadActivity, Activity)

void CampaignLoadController::Initialize(const EntranceData& data) {
    // A cast to a reference throws on a wrong type; OnActivityEnter has tested for that
    // beforehand.
    const auto& where = dynamic_cast<const TransitionData&>(*data);
    EntityController::Initialize();
    m_viewController->EndLeaving();
    m_welcomeBackController->DisableController();    // pays the other camp for the time away once it stands
    // An empty text means success.
    const std::string error = m_gameState->SwitchCampaign(where.campaignType);
    if (!error.empty()) m_entityControllerFactory->Create<ExceptionController>()->Initialize(error);
    // Asks which campaign is current now instead of relying on the one requested, so it has to
    // follow the switch.
    m_styles->SetPlace(EnumName(m_campaignDC->CurrentCampaignType()));
    m_activityTransitionController->ClearHistory();    // ways back lead to this camp, not to the last one
    // Neither a failed switch nor the way home counts as entering an event.
    if (error.empty() && !m_campaignDC->IsDefaultCampaign())
        m_telemetry->SendObject(LiveOpsEnterEvent{where.campaignType});

    // Whoever asked for the change is still leaving.
    m_subscriptions.Hold(
        m_coroutineController->DelayActionOneFrame([this, next = where.overrideNextActivityEnterAction] {
            // It replaces the entrance to the home screen altogether, so it must open a screen
            // itself.
            if (next) return next();
            auto data = std::make_shared<HomeActivity::TransitionData>();
            data->showLongIntro = true;
            m_viewTransitionController->EnterActivity<HomeActivity>(std::move(data),
                                                                    TransitionType::NoTransition);
        }));
}

bool CampaignLoadActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    // Missing or foreign data gives null and so a refusal, before anything is moved from.
    return dynamic_cast<const TransitionData*>(data.get()) &&
           ScreenActivity::OnActivityEnter(std::move(data), std::move(onEntered));
}

static const DeveloperCommand kTravel(
    "travel", "to the camp of an event, or back to the main one", [](Services& game, CampaignType type) {
        auto where = std::make_shared<CampaignLoadActivity::TransitionData>();
        where->campaignType = type;
        game.Get<ViewTransitionController>().EnterActivity<CampaignLoadActivity>(std::move(where));
    });
