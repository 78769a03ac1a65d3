/*
 * Adds the automatic login, the login and the record of a failed start to the services.
 */
#include "startup/StartupServices.h"

#include "engine/base/Services.h"
#include "startup/AutoLoginActivity.h"
#include "startup/EarlyNotice.h"
#include "startup/LoginController.h"

void AddStartupServices(Services& services) {
    services.Add<AutoLoginController>();
    services.Add<LoginController>();
    services.Add<StartFailure>();
}
