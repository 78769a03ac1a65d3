#pragma once

#include "economy/camp/ColonizationTask.h"
#include "engine/base/Services.h"

class InventoryDomainController;
class StatModifierDomainController;

// Prices colonization and takes its materials. Nothing in the game offers any yet.
class ColonizationDomainController {
public:
    ItemMap GetRequiredMaterials(const ColonizationTask& task) const;    // with bonuses, at least one of each
    bool Upgrade(const ColonizationTask& task);    // false, and nothing changes, without all of them

private:
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
};
