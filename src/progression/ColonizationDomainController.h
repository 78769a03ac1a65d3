#pragma once

#include "engine/base/Services.h"
#include "progression/ColonizationTask.h"

class InventoryDomainController;
class StatModifierDomainController;

// Prices colonization and takes its materials. Nothing in the game offers any yet.
class ColonizationDomainController {
public:
    explicit ColonizationDomainController(Services& services)
        : m_inventoryDC(services), m_statModDC(services) {}
    void Reset() {}    // keeps nothing

    ItemMap GetRequiredMaterials(const ColonizationTask& task) const;    // with bonuses, at least one of each
    bool Upgrade(const ColonizationTask& task);    // false, and nothing changes, without all of them

private:
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<StatModifierDomainController> m_statModDC;
};
