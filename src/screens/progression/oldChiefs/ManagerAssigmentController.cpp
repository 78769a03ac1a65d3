/*
 * Carries one mine's id from Initialize through the popup to the domain controller, which assigns
 * or unassigns its chief. Listening starts before the view is filled, and any answer from the view
 * ends the popup.
 */
#include "screens/progression/oldChiefs/ManagerAssigmentController.h"

#include "progression/chiefs/ManagerDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(ManagerAssigmentController, EntityController)

void ManagerAssigmentController::Initialize(int mineId, Done onManagerChanged) {
    m_mineId = mineId;
    m_onManagerChanged = std::move(onManagerChanged);
    Open();
}

void ManagerAssigmentController::ShowData(ManagersAssigmentView& view) {
    m_subscriptions.Listen(view.managerClicked, [this](int index) { HandleManagerClicked(index); });
    view.Initialize(m_managerRenderDataFactory->Create(m_managerDC->HiredManagers()), m_mineId);
}

void ManagerAssigmentController::HandleManagerClicked(int index) {
    if (index < 0) {
        m_managerDC->Unassign(m_mineId);
    } else {
        // The view hands back the number the factory gave before sorting by stars, so it fits
        // HiredManagers() directly.
        Manager& manager = *m_managerDC->HiredManagers()[index];
        if (m_managerDC->GetAssignedMine(manager) != m_mineId) m_managerDC->Assign(manager, m_mineId);
    }
    // This runs even if the present leader was confirmed and nothing changed; the callback may be
    // null.
    if (m_onManagerChanged) m_onManagerChanged();
    Shutdown();
}

static const DeveloperCommand kOpenManagerAssigment(
    "open ManagerAssigment", "who of the older chiefs leads that mine", [](Services& game, int mineId) {
        game.Get<EntityControllerFactory>().Create<ManagerAssigmentController>()->Initialize(mineId, nullptr);
    });
