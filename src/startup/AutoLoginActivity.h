#pragma once

#include "presentation/Activity.h"
#include "presentation/EntityController.h"

#include <functional>

class CoroutineController;

// Lets one frame pass, and goes on.
class AutoLoginController : public EntityController {
public:
    using EntityController::Initialize;
    void Initialize(std::function<void()> onComplete);

private:
    Injected<CoroutineController> m_coroutineController;

    HAS_FIELDS(AutoLoginController);
};

// Between start-up and login: gives the screen a frame to settle.
class AutoLoginActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        std::function<void()> onComplete;
    };

    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<AutoLoginController> m_gameServiceLoginController;

    HAS_FIELDS(AutoLoginActivity);
};
