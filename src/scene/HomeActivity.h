#pragma once

#include "engine/base/Services.h"
#include "presentation/Activity.h"

class ActivityTransitionController;

// The camp itself: where every game begins and every way back ends.
class HomeActivity : public Activity {
public:
    struct TransitionData : IActivityTransitionData {
        bool showLongIntro = false;    // after the login
        bool showChapterInfo = false;
    };

    bool OnActivityEnter(EntranceData data, Callback onEntered) override;

private:
    Injected<ActivityTransitionController> m_activityTransitionController;

    HAS_FIELDS(HomeActivity);
};
