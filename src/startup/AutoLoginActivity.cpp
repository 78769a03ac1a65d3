/*
 * Enters a screen that lets one frame pass and then runs the callback from its transition data;
 * leaving it shuts the controller down again.
 */
#include "startup/AutoLoginActivity.h"

#include "core/CoroutineController.h"

FIELDS(AutoLoginController, EntityController)
FIELDS(AutoLoginActivity, Activity)

void AutoLoginController::Initialize(std::function<void()> onComplete) {
    EntityController::Initialize();
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame(std::move(onComplete)));
}

bool AutoLoginActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    const auto own = std::dynamic_pointer_cast<const TransitionData>(data);
    // The data is const here, so the callback is copied out of it before the base class takes the
    // data.
    m_gameServiceLoginController->Initialize(own->onComplete);
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void AutoLoginActivity::OnActivityExit(Callback onExited) {
    m_gameServiceLoginController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}
