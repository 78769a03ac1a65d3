/*
 * Keeps the entrance data, opens the start view and waits for the press. The press hides the view
 * and starts the welcome back step.
 */
#include "screens/liveops/events/intro/IntroController.h"

#include "presentation/ViewTransitionController.h"
#include "screens/economy/welcomeBack/WelcomeBackController.h"
#include "screens/home/HomeActivity.h"

FIELDS(IntroController, EntityController)

void IntroController::Initialize(const EntranceData& data) {
    m_entranceData = data;
    Open();
}

void IntroController::ShowData(IntroView& view) {
    m_subscriptions.Listen(view.OnStartPressed, [this] { HandleStartPressed(); });
}

void IntroController::HandleStartPressed() {
    m_view->SetViewActive(false);    // its scene stays until the camp is there
    // Home is entered from the callback, so it can't come before this step calls back.
    m_welcomeBackController->EnableController(WhileHere([this] {
        m_viewTransitionController->EnterActivity<HomeActivity>(nullptr, TransitionType::NoTransition);
    }));
}
