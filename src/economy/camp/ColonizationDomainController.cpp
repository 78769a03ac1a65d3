#include "economy/camp/ColonizationDomainController.h"

#include "data/InventoryDomainController.h"
#include "economy/bonuses/StatModifierDomainController.h"

#include <algorithm>
#include <cmath>

ItemMap ColonizationDomainController::GetRequiredMaterials(const ColonizationTask& task) const {
    ItemMap required;
    for (const auto& [type, quantity] : task.materials) {
        const BigAmount price =
            m_statModDC->GetPrice(task, ModifiableStat::ColonizationMaterialCost, quantity);
        required[type] = std::ceil(std::max(price.ToFloat(), 1.0f));
    }
    return required;
}

bool ColonizationDomainController::Upgrade(const ColonizationTask& task) {
    const ItemMap required = GetRequiredMaterials(task);
    if (!m_inventoryDC->Has(required)) return false;
    m_inventoryDC->RemoveItems(required, ItemsSpendReason::UNDEFINED);
    m_inventoryDC->AddItemsValueToSpentValue(required);
    return true;
}
