#include "services/OutsideServices.h"

#include "engine/base/Services.h"
#include "services/AnalyticsTelemetryHandler.h"
#include "services/RemoteConfig.h"
#include "services/RemoteConfigService.h"
#include "services/Settings.h"

void AddOutsideServices(Services& services) {
    services.Add<AnalyticsTelemetryHandler>();
    services.Add<RemoteConfig>();
    services.Add<RemoteConfigService>();
    services.Add<Settings>();
}
