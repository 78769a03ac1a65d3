/*
 * Prices a colonization task by passing each material through the stat modifiers, and takes the
 * materials all together or not at all.
 */
#include "economy/camp/ColonizationDomainController.h"

#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"

ItemMap ColonizationDomainController::GetRequiredMaterials(const ColonizationTask& task) const {
    ItemMap required;
    for (const auto& [type, quantity] : task.materials)
        required[type] =
            m_statModDC->GetMaterialPrice(task, ModifiableStat::ColonizationMaterialCost, quantity);
    return required;
}

bool ColonizationDomainController::Upgrade(const ColonizationTask& task) {
    // Priced once, so that what is checked, removed and counted as spent is the same map.
    const ItemMap required = GetRequiredMaterials(task);
    if (!m_inventoryDC->Has(required)) return false;
    m_inventoryDC->RemoveItems(required, ItemsSpendReason::UNDEFINED);
    m_inventoryDC->AddItemsValueToSpentValue(required);
    return true;
}
