/*
 * Creates a home controller each time the activity is entered, hands it the entrance data and
 * shuts it down on exit.
 */
#include "screens/home/HomeActivity.h"

#include "presentation/ActivityTransitionController.h"
#include "presentation/EntityController.h"
#include "scene/map/MapLayout.h"
#include "screens/home/HomeController.h"

FIELDS(HomeActivity, Activity)

CameraAnimationType HomeActivity::TransitionData::GetCameraAnimationType() const {
    // An entrance that goes straight to a panel gets no camera animation, even when showLongIntro
    // is set.
    if (mapObjectId || menuPlace) return CameraAnimationType::None;
    return showLongIntro ? CameraAnimationType::Long : CameraAnimationType::Short;
}

bool HomeActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_activityTransitionController->ClearHistory();
    m_homeController = m_entityControllerFactory->Create<HomeController>();
    // Entrance data of another type becomes null here. The data is moved only afterwards, since
    // this line still reads it.
    m_homeController->Initialize(std::dynamic_pointer_cast<const TransitionData>(data));
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}

void HomeActivity::OnActivityExit(Callback onExited) {
    m_homeController->Shutdown();
    Activity::OnActivityExit(std::move(onExited));
}

EntranceData HomeActivity::GetActivityEntranceData() const {
    return m_homeController ? m_homeController->GetActivityEntranceData() : nullptr;
}
