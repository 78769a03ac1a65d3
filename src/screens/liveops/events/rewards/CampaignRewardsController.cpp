/*
 * Registers the rewards controller's fields and a developer command that opens its popup.
 */
#include "screens/liveops/events/rewards/CampaignRewardsController.h"

#include "screens/developer/DeveloperCommand.h"

FIELDS(CampaignRewardsController, EntityController)

static const DeveloperCommand kOpenCampaignRewards("open CampaignRewards", "what an event can pay",
                                                   OpenScreen<CampaignRewardsController>);
