/*
 * Clears the transition history before the usual entry, so nothing older is left in it.
 */
#include "scene/HomeActivity.h"

#include "presentation/ActivityTransitionController.h"

FIELDS(HomeActivity, Activity)

bool HomeActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    m_activityTransitionController->ClearHistory();
    return Activity::OnActivityEnter(std::move(data), std::move(onEntered));
}
