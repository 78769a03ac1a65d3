/*
 * Leads from the screen of the old chiefs to its popups and redraws it after them. ShowData
 * connects the view's events, SetViewData reads the lists and the number of slots afresh, and
 * ShowManager and Promote pass one chief on from popup to popup.
 */
#include "screens/progression/oldChiefs/ManagersController.h"

#include "progression/chiefs/ManagerDomainController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/oldChiefs/ManagerAddSlotController.h"
#include "screens/progression/oldChiefs/ManagerHireController.h"
#include "screens/progression/oldChiefs/ManagerLootboxController.h"
#include "screens/progression/oldChiefs/ManagerUpgradeController.h"

FIELDS(ManagersController, EntityController)

void ManagersController::ShowData(ManagersView& view) {
    // One callback serves both popups, so either can have the lists read again after a change.
    const auto update = WhileHere(&ManagersController::SetViewData);
    m_subscriptions.Listen(view.addSlotClicked, [this, update] {
        m_entityControllerFactory->Create<ManagerAddSlotController>()->Initialize(update);
    });
    m_subscriptions.Listen(view.recruitClicked, [this, update] {
        m_entityControllerFactory->Create<ManagerLootboxController>()->Initialize(update);
    });
    // The two lists are numbered separately, so index 0 may come from either; the separate events
    // tell which list to look in.
    m_subscriptions.Listen(view.hiredManagerClicked,
                           [this](int index) { ShowManager(*m_managerDC->HiredManagers()[index]); });
    m_subscriptions.Listen(view.unemployedManagerClicked,
                           [this](int index) { ShowManager(*m_managerDC->UnemployedManagers()[index]); });
    SetViewData();
}

void ManagersController::SetViewData() {
    m_view->Initialize(m_managerRenderDataFactory->Create(m_managerDC->HiredManagers()),
                       m_managerRenderDataFactory->Create(m_managerDC->UnemployedManagers()),
                       m_managerDC->Slots());
}

void ManagersController::ShowManager(Manager& manager) {
    // Promotion is reached through this popup: its second callback calls Promote with the chief
    // shown.
    m_entityControllerFactory->Create<ManagerHireController>()->Initialize(
        manager, WhileHere(&ManagersController::SetViewData),
        WhileHere([this, &manager] { Promote(manager); }));
}

void ManagersController::Promote(Manager& manager) {
    // A chief at the top level ends here, without a popup.
    if (manager.IsMaxLevel()) return;
    m_entityControllerFactory->Create<ManagerUpgradeController>()->Initialize(
        manager, WhileHere(&ManagersController::SetViewData));
}

static const DeveloperCommand kOldChiefsCommands[] = {
    {"open OldManagers", "the chiefs of the older kind", OpenScreen<ManagersController>},
    {"old-managers", "lets so many chiefs of the older kind look for work, of that level from 0 to 5",
     [](Services& game, int count, std::optional<int> level) {
         // A count of 0 or less creates nobody, and a missing level counts as 0.
         for (int i = 0; i < count; ++i) game.Get<ManagerDomainController>().CreateManager(level.value_or(0));
     }},
};
