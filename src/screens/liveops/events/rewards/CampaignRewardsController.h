#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/events/rewards/CampaignRewardsView.h"

// Shows what events pay. No other screen leads here yet.
class CampaignRewardsController : public ViewOwner<CampaignRewardsView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(CampaignRewardsView& view) override { view.ShowMilestones(); }

    HAS_FIELDS(CampaignRewardsController);
};
