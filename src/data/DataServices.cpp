/*
 * Puts the table store, the inventory controller and the item services into Services, from which
 * classes such as GameData have them injected.
 */
#include "data/DataServices.h"

#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "engine/base/Services.h"

void AddDataServices(Services& services) {
    services.Add<GameDataDomainController>();
    services.Add<Inventory::Factory>();
    services.Add<InventoryDomainController>();
    services.Add<Item::Factory>();
    services.Add<Item::Info>();
    services.Add<ItemCollection::Factory>();
}
