/*
 * Decides whether a time away is replayed in silence or shown in the popup. EnableController
 * starts listening and sends what is already waiting through ShowView, which either simulates at
 * once or goes on to ContinueShowView two frames later. Callbacks gather in m_viewClosedCallbacks
 * until the popup has closed. The ad events are heard from Initialize on, the reward and mine
 * events only between enabling and disabling.
 */
#include "screens/economy/welcomeBack/WelcomeBackController.h"

#include "core/CoroutineController.h"
#include "core/GameConstants.h"
#include "core/IdleTimeService.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "presentation/ControllerController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/welcomeBack/WelcomeBackPopupController.h"
#include "services/ads/AdService.h"

FIELDS(WelcomeBackController, EntityController)

void WelcomeBackController::Initialize() {
    EntityController::Initialize();
    m_subscriptions.Listen(m_adService->onAdStarted, [this] { m_silentSimulation = true; });
    // Both ends of an ad lift the mark, or a later long absence would pass without its popup.
    for (Event<>* end : {&m_adService->onAdClosed, &m_adService->onAdFailed})
        m_subscriptions.Listen(*end, [this] { m_silentSimulation = false; });
}

void WelcomeBackController::EnableController(Done onComplete) {
    // Enabling twice doesn't subscribe twice; the second call just calls back at once.
    if (!std::exchange(m_enabled, true)) {
        m_idleReward.Listen(m_idleRewardDC->onIdleRewardReady, [this] { ShowView(nullptr); });
        // What an empty camp is owed has waited for this.
        m_idleReward.Listen(m_mineDC->onMineBuild, [this](int) {
            if (m_mineDC->UnlockedMinesCount() == 1) m_idleRewardDC->DoSimulationForFirstMine();
        });
        // A reward that was ready before the listening began is picked up here. ShowView then
        // answers for the callback.
        if (m_idleRewardDC->IdleRewardReady()) return ShowView(std::move(onComplete));
    }
    if (onComplete) onComplete();
}

void WelcomeBackController::DisableController() {
    m_enabled = false;
    m_idleReward.Clear();
}

bool WelcomeBackController::IdleTimeTooShortToDisplay() const {
    return m_idleRewardDC->TimeToSimulateClamped().TotalSeconds() <
           m_gameConstants->MaxNoScreenIdleTimeSeconds;
}

void WelcomeBackController::ShowView(Done onComplete) {
    const bool isCampEmpty = m_mineDC->UnlockedMinesCount() == 0;
    // An empty camp gets neither popup nor simulation, so its time is left for the first mine.
    // With a limit of 60 seconds, 59 are replayed in silence and 60 get the popup.
    if (!isCampEmpty && !m_silentSimulation && !IdleTimeTooShortToDisplay()) {
        m_subscriptions.Hold(m_coroutineController->DelayActionTwoFrames(
            [this, onComplete = std::move(onComplete)] { ContinueShowView(onComplete); }));
        return;
    }
    if (!isCampEmpty) {
        // One ad excuses one time away only.
        m_silentSimulation = false;
        m_idleRewardDC->DoSimulation();
    }
    if (onComplete) onComplete();
}

void WelcomeBackController::ContinueShowView(Done onComplete) {
    if (onComplete) m_viewClosedCallbacks.push_back(std::move(onComplete));
    const bool isCounted = !m_idleRewardDC->IdleRewardReady();    // with another time away
    // An open popup is used again and replays the new time. It keeps its first callback, and that
    // one will also run whatever was added to the list above.
    if (auto* popup = m_controllerController->GetController<WelcomeBackPopupController>()) {
        if (!isCounted) popup->Initialize(nullptr);
        return;
    }
    if (isCounted) return InvokeOnCloseCallbacks();
    m_entityControllerFactory->Create<WelcomeBackPopupController>()->Initialize(
        [this] { InvokeOnCloseCallbacks(); });
}

void WelcomeBackController::InvokeOnCloseCallbacks() {
    // The list is emptied before the calls, so a callback may add to it without disturbing the
    // loop, and none runs twice.
    for (const Done& done : std::exchange(m_viewClosedCallbacks, {})) done();
}

void WelcomeBackController::Shutdown() {
    DisableController();
    EntityController::Shutdown();
}

static const DeveloperCommand kOpenWelcomeBack("open WelcomeBack", "as after so long a time away",
                                               [](Services& game, TimeSpan away) {
                                                   game.Get<IdleTimeService>().OnIdleValueUpdated.Raise(away);
                                               });
