/*
 * Puts the services of this folder into the container in one call, so that start-up code needs to
 * know a single function and not the classes behind it. A class that is to be had by injection
 * needs its line here, and those lines are independent registrations.
 */
#include "services/OutsideServices.h"

#include "engine/base/Services.h"
#include "services/AdDomainController.h"
#include "services/AdService.h"
#include "services/AnalyticsServices.h"
#include "services/AnalyticsTelemetryHandler.h"
#include "services/CheckInternetConnectionService.h"
#include "services/CloudStorage.h"
#include "services/GPSAdapter.h"
#include "services/GameServer.h"
#include "services/LocalAdProvider.h"
#include "services/NativeStore.h"
#include "services/ProfileController.h"
#include "services/PushMessagingService.h"
#include "services/RemoteConfig.h"
#include "services/RemoteConfigService.h"
#include "services/SavedTimes.h"
#include "services/ServerTimeSyncService.h"
#include "services/Settings.h"
#include "services/StateSerializer.h"
#include "services/WebPages.h"

void AddOutsideServices(Services& services) {
    services.Add<AdDomainController>();
    // AdProvider is an interface, so a maker names the class behind it. Whoever injects
    // AdProvider, as AdService does, gets the local one; another source of ads would be chosen
    // here.
    services.AddMaker<AdProvider>([](Services& s) { return std::make_unique<LocalAdProvider>(s); });
    services.Add<AdService>();
    services.Add<AnalyticsServices>();
    services.Add<AnalyticsTelemetryHandler>();
    services.Add<CheckInternetConnectionService>();
    services.Add<CloudStorage>();
    services.Add<GPSAdapter>();
    services.Add<GameServer>();
    services.Add<NativeStore>();
    services.Add<ProfileController>();
    services.Add<PushMessagingService>();
    services.Add<RemoteConfig>();
    services.Add<RemoteConfigService>();
    services.Add<SavedTimes>();
    services.Add<ServerTimeSyncService>();
    services.Add<Settings>();
    services.Add<StateSerializer>();
    services.Add<WebPages>();
}
