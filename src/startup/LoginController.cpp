#include "startup/LoginController.h"

#include "core/CoroutineController.h"
#include "presentation/ActivityController.h"
#include "scene/HomeActivity.h"

FIELDS(LoginController, EntityController)

void LoginController::Initialize() {
    EntityController::Initialize();
    OnNewGameStarted();
}

void LoginController::OnNewGameStarted() { EnterHome(); }

void LoginController::EnterHome() {
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame([this] {
        auto data = std::make_shared<HomeActivity::TransitionData>();
        data->showLongIntro = true;
        m_activityController->EnterActivity<HomeActivity>(std::move(data));
    }));
}
