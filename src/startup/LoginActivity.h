#pragma once

#include "presentation/Activity.h"
#include "startup/LoginController.h"

// Lasts until the player's camp is loaded, or stands there with the message why it can't be.
class LoginActivity : public Activity {
public:
    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<LoginController> m_loginController;

    HAS_FIELDS(LoginActivity);
};
