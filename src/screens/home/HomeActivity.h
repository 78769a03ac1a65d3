#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class ActivityTransitionController;
class EntityControllerFactory;
class HomeController;

// The camp itself: where every game begins and every way back ends.
class HomeActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        bool showLongIntro = false;    // after the login
        bool showChapterInfo = false;
    };

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;
    void OnActivityExit(Callback onExited) override;

private:
    Injected<ActivityTransitionController> m_activityTransitionController;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    std::shared_ptr<HomeController> m_homeController;

    HAS_FIELDS(HomeActivity);
};
