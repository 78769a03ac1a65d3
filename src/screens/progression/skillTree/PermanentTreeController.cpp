/*
 * Puts the current number of skill tokens on the view whenever the additional data is updated.
 */
#include "screens/progression/skillTree/PermanentTreeController.h"

#include "data/InventoryDomainController.h"

FIELDS(PermanentTreeController, SkillTreeController)

void PermanentTreeController::UpdateAdditionalViewData() {
    m_view->SetSkillTokensLabel(m_inventoryDC->GetCurrencyQuantity(CurrencyType::SkillToken));
}
