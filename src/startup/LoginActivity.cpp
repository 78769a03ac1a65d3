/*
 * Ties the login controller to the activity: initialized before the base class enters, shut down
 * before the base class exits.
 */
#include "startup/LoginActivity.h"

FIELDS(LoginActivity, Activity)

bool LoginActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_loginController->Initialize();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void LoginActivity::OnActivityExit(Callback onExited) {
    m_loginController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}
