#pragma once

#include "presentation/EntityController.h"

class ActivityController;
class CoroutineController;

// Loads the player's camp, or founds a new one, and goes home.
class LoginController : public EntityController {
public:
    void Initialize() override;

private:
    void OnNewGameStarted();
    void EnterHome();

    Injected<ActivityController> m_activityController;
    Injected<CoroutineController> m_coroutineController;

    HAS_FIELDS(LoginController);
};
