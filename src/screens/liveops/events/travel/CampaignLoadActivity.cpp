/*
 * Admits only entrance data that names a campaign to travel to, and registers a developer command
 * that builds such data and sets out the same way.
 */
#include "screens/liveops/events/travel/CampaignLoadActivity.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(CampaignLoadActivity, Activity)

bool CampaignLoadActivity::OnActivityEnter(EntranceData data, Callback onEntered) {
    // The test comes first because the data is moved away after it.
    return dynamic_cast<const TransitionData*>(data.get()) &&
           ScreenActivity::OnActivityEnter(std::move(data), std::move(onEntered));
}

static const DeveloperCommand kTravel(
    "travel", "to the camp of an event, or back to the main one", [](Services& game, CampaignType type) {
        auto where = std::make_shared<CampaignLoadActivity::TransitionData>();
        where->campaignType = type;
        game.Get<ViewTransitionController>().EnterActivity<CampaignLoadActivity>(std::move(where));
    });
