#include "screens/home/HomeActivity.h"

#include "presentation/ActivityTransitionController.h"
#include "presentation/EntityController.h"
#include "screens/home/HomeController.h"

FIELDS(HomeActivity, Activity)

bool HomeActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_activityTransitionController->ClearHistory();
    m_homeController = m_entityControllerFactory->Create<HomeController>();
    m_homeController->Initialize();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void HomeActivity::OnActivityExit(Callback onExited) {
    m_homeController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}
