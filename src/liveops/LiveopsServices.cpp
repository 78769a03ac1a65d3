#include "liveops/LiveopsServices.h"

#include "engine/base/Services.h"
#include "liveops/LeaderboardService.h"
#include "liveops/TimedEventsController.h"

void AddLiveopsServices(Services& services) {
    services.Add<LeaderboardService>();
    services.Add<TimedEventsController>();
}
