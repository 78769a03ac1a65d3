#pragma once

#include "presentation/ScreenActivity.h"
#include "screens/liveops/events/travel/CampaignLoadController.h"

// The way from one campaign to another: to an event and back. Nobody sees it, for it gets dark before and
// light again in the other place.
class CampaignLoadActivity : public ScreenActivity<CampaignLoadController> {
public:
    using TransitionData = CampaignLoadController::TransitionData;

    bool RestoreOnNavigationBack() const override { return false; }
    bool OnActivityEnter(EntranceData data, Callback onEntered) override;

private:
    HAS_FIELDS(CampaignLoadActivity);
};
