/*
 * Connects the hire popup's events to the domain controller and to the two callbacks of the
 * caller. Subscriptions are made before the view is filled with the chief's data and the state of
 * the seats.
 */
#include "screens/progression/oldChiefs/ManagerHireController.h"

#include "presentation/MessageController.h"
#include "progression/chiefs/ManagerDomainController.h"

FIELDS(ManagerHireController, EntityController)

void ManagerHireController::Initialize(Manager& manager, Done onManagersUpdated, Done onPromoteClicked) {
    m_manager = &manager;
    m_onManagersUpdated = std::move(onManagersUpdated);
    m_onPromoteClicked = std::move(onPromoteClicked);
    Open();
}

void ManagerHireController::ShowData(ManagerHireView& view) {
    m_subscriptions.Listen(view.hireClicked, [this] {
        m_managerDC->Hire(*m_manager);
        Finish(m_onManagersUpdated);
    });
    m_subscriptions.Listen(view.dismissClicked, [this] {
        m_managerDC->Dismiss(*m_manager);
        Finish(m_onManagersUpdated);
    });
    // Nothing is promoted here; the caller's callback has to take over from this point.
    m_subscriptions.Listen(view.promoteClicked, [this] { Finish(m_onPromoteClicked); });
    // The popup stays open after this message, as Finish is not called.
    m_subscriptions.Listen(view.hireInactiveClicked, [this] {
        m_messageController->ShowMessage("Chief", "No more seats. Consider purchasing additional seats.");
    });
    view.Initialize(m_managerRenderDataFactory->Create(*m_manager), m_managerDC->SlotAvailable());
}

void ManagerHireController::Finish(const Done& onDone) {
    onDone();
    Shutdown();
}
