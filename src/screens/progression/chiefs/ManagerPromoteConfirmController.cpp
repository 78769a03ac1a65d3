/*
 * Previews a chief's next star in a popup, beside the cards held and the cards needed, and hands
 * the player's yes to the callback stored before opening.
 */
#include "screens/progression/chiefs/ManagerPromoteConfirmController.h"

#include "progression/chiefs/Manager20DomainController.h"

FIELDS(ManagerPromoteConfirmController, EntityController)

void ManagerPromoteConfirmController::Initialize(const Manager20& manager, Done onConfirmClicked) {
    // Only the address is kept, so the manager must outlive the popup.
    m_manager = &manager;
    m_onConfirmClicked = std::move(onConfirmClicked);
    Open();
}

void ManagerPromoteConfirmController::ShowData(ManagerPromoteConfirmView& view) {
    m_subscriptions.Listen(view.onConfirmClicked, [this] { m_onConfirmClicked(); });
    // The manager isn't promoted yet: with 2 stars he is shown with 3.
    view.Initialize({.stars = m_manager->Stars() + 1,
                     .cap = m_manager->LevelCap() + 1,
                     .nextCap = m_manager->LevelCapNext() + 1,
                     .cards = m_manager20DC->GetDuplicateCount(m_manager->Id()),
                     .cardsRequired = m_manager20DC->GetUpgradePrice(*m_manager).duplicatesCount,
                     .isRare = m_manager->Definition().managerRarity == ManagerRarity::Rare});
}
