#include "progression/ProgressionServices.h"

#include "engine/base/Services.h"
#include "progression/AchievementsDomainController.h"
#include "progression/BeaconDomainController.h"
#include "progression/BuildTreeDomainController.h"
#include "progression/ColonizationDomainController.h"
#include "progression/GemUpgradesDomainController.h"
#include "progression/LootboxDomainController.h"
#include "progression/Manager20DomainController.h"
#include "progression/ManagerDomainController.h"
#include "progression/MapModifierController.h"
#include "progression/PerkDomainController.h"
#include "progression/PermanentTreeDomainController.h"
#include "progression/RelicDomainController.h"
#include "progression/RoomDomainController.h"
#include "progression/RoverDomainController.h"

void AddProgressionServices(Services& services) {
    services.Add<AchievementsDomainController>();
    services.Add<BeaconDomainController>();
    services.Add<BuildTreeDomainController>();
    services.Add<ColonizationDomainController>();
    services.Add<GemUpgradesDomainController>();
    services.Add<LootboxDomainController>();
    services.Add<Manager20DomainController>();
    services.Add<ManagerDomainController>();
    services.Add<MapModifierController>();
    services.Add<PerkDomainController>();
    services.Add<PermanentTreeDomainController>();
    services.Add<RelicDomainController>();
    services.Add<RoomDomainController>();
    services.Add<RoverDomainController>();
}
