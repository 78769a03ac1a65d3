/*
 * Adds the eleven controllers of chests, chiefs, relics, rooms and trees to the given Services,
 * each under its own type.
 */
#include "progression/ProgressionServices.h"

#include "engine/base/Services.h"
#include "progression/chests/LootboxDomainController.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/chiefs/ManagerDomainController.h"
#include "progression/relics/AchievementsDomainController.h"
#include "progression/relics/GemUpgradesDomainController.h"
#include "progression/relics/PerkDomainController.h"
#include "progression/relics/RelicDomainController.h"
#include "progression/runes/RoomDomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "progression/trees/MapModifierController.h"
#include "progression/trees/PermanentTreeDomainController.h"

// The calls stand in alphabetical order, not in order of dependency: LootboxDomainController works
// with Manager20DomainController and ManagerDomainController, which are both added after it. A
// controller's constructor therefore shouldn't count on the others being registered already.
void AddProgressionServices(Services& services) {
    services.Add<AchievementsDomainController>();
    services.Add<BuildTreeDomainController>();
    services.Add<GemUpgradesDomainController>();
    services.Add<LootboxDomainController>();
    services.Add<Manager20DomainController>();
    services.Add<ManagerDomainController>();
    services.Add<MapModifierController>();
    services.Add<PerkDomainController>();
    services.Add<PermanentTreeDomainController>();
    services.Add<RelicDomainController>();
    services.Add<RoomDomainController>();
}
