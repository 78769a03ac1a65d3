/*
 * Registers the core services in one container, each under its own type, together with the
 * FileWriter of the platform layer. Nothing is initialized or started here. Classes such as
 * CooldownController name what they need as Injected members, so a type that others inject must be
 * registered under that very type.
 */
#include "core/CoreServices.h"

#include "core/ABTestDomainController.h"
#include "core/CooldownController.h"
#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/GameConstants.h"
#include "core/GameEventDispatch.h"
#include "core/IdleTimeService.h"
#include "core/LocalPrefs.h"
#include "core/LocalizationManager.h"
#include "core/NumberFormatUtil.h"
#include "core/Random.h"
#include "core/RenderController.h"
#include "core/SessionPrefs.h"
#include "core/SimulationController.h"
#include "core/TelemetryDispatch.h"
#include "core/TimeMetricsService.h"
#include "core/TimeProvider.h"
#include "engine/base/Services.h"
#include "engine/platform/FileWriter.h"
#include "engine/scene/SceneService.h"

void AddCoreServices(Services& services) {
    services.Add<ABTestDomainController>();
    services.Add<CooldownController>();
    services.Add<CoroutineController>();
    // The only one added through AddSceneService, which also takes a name. The timers of
    // CooldownController advance on its onUpdated event.
    AddSceneService<EventNotifierSystem>(services, "EventNotifierSystem");
    services.Add<FileWriter>();
    services.Add<GameConstants>();
    services.Add<GameEventDispatch>();
    services.Add<IdleTimeService>();
    services.Add<LocalPrefs>();
    services.Add<LocalizationManager>();
    services.Add<NumberFormatUtil>();
    services.Add<Random>();
    services.Add<RenderController>();
    services.Add<SessionPrefs>();
    services.Add<SimulationController>();
    services.Add<TelemetryDispatch>();
    services.Add<TimeMetricsService>();
    services.Add<TimeProvider>();
}
