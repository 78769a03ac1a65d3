#include "progression/ProgressionServices.h"

#include "engine/base/Services.h"
#include "progression/BuildTreeDomainController.h"
#include "progression/MapModifierController.h"
#include "progression/PermanentTreeDomainController.h"

void AddProgressionServices(Services& services) {
    services.Add<BuildTreeDomainController>();
    services.Add<MapModifierController>();
    services.Add<PermanentTreeDomainController>();
}
