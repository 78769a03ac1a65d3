/*
 * Stores both states of the chief before Open, because ShowData reads them from the members.
 */
#include "screens/progression/oldChiefs/ManagerUpgradeResultController.h"

FIELDS(ManagerUpgradeResultController, EntityController)

void ManagerUpgradeResultController::Initialize(Manager before, Manager after) {
    m_before = std::move(before);
    m_after = std::move(after);
    Open();
}
