#include "services/OutsideServices.h"

#include "engine/base/Services.h"
#include "services/AdDomainController.h"
#include "services/AnalyticsTelemetryHandler.h"
#include "services/CheckInternetConnectionService.h"
#include "services/GameServer.h"
#include "services/ProfileController.h"
#include "services/RemoteConfig.h"
#include "services/RemoteConfigService.h"
#include "services/SavedTimes.h"
#include "services/ServerTimeSyncService.h"
#include "services/Settings.h"
#include "services/StateSerializer.h"

void AddOutsideServices(Services& services) {
    services.Add<AdDomainController>();
    services.Add<AnalyticsTelemetryHandler>();
    services.Add<ProfileController>();
    services.Add<CheckInternetConnectionService>();
    services.Add<GameServer>();
    services.Add<RemoteConfig>();
    services.Add<RemoteConfigService>();
    services.Add<SavedTimes>();
    services.Add<ServerTimeSyncService>();
    services.Add<Settings>();
    services.Add<StateSerializer>();
}
