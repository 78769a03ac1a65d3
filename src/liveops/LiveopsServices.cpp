#include "liveops/LiveopsServices.h"

#include "engine/base/Services.h"
#include "liveops/LeaderboardService.h"
#include "liveops/TimedEventsController.h"
#include "liveops/TutorialDomainController.h"

void AddLiveopsServices(Services& services) {
    services.Add<LeaderboardService>();
    services.Add<TimedEventsController>();
    services.Add<TutorialDomainController>();
}
