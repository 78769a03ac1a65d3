/*
 * Shows one chief with a button that hires or dismisses him and another that promotes him. The
 * view picks the first button's meaning from the chief's hired flag and raises events; the
 * controller hires or dismisses through the domain controller, but leaves promotion to the
 * caller's callback. Those three actions end in Finish, while a press on the inactive hire button
 * only shows a message.
 */
#include "screens/progression/oldChiefs/ManagerHire.h"

#include "presentation/MessageController.h"
#include "presentation/widgets/BaseButton.h"
#include "progression/chiefs/ManagerDomainController.h"

FIELDS(ManagerHireView, ManagerPopupView, required(m_hireButton), required(m_promoteButton))
FIELDS(ManagerHireController, EntityController)

void ManagerHireView::WireWidgets() {
    ManagerPopupView::WireWidgets();
    ReSetButtonCallback(m_promoteButton, Tell(promoteClicked));
}

void ManagerHireView::Initialize(const Manager& manager, bool isSeatFree) {
    SetManager(manager);
    m_hireButton->SetText(manager->hired ? "#MANAGERS_UNEQUIP" : "#UI_CHIEFS_HIRE");
    // Dismissing needs no free seat, so the button is inactive only for a chief who is not hired
    // while all seats are taken.
    m_hireButton->SetInteractable(manager->hired || isSeatFree);
    ReSetButtonCallback(m_hireButton, Tell(manager->hired ? dismissClicked : hireClicked),
                        Tell(hireInactiveClicked));
    m_promoteButton->SetText(manager->maxLevel ? "#UI_MAX" : "#UI_CHIEFS_PROMOTE");
    m_promoteButton->SetInteractable(!manager->maxLevel);
}

void ManagerHireController::Initialize(Manager& manager, Done onManagersUpdated, Done onPromoteClicked) {
    // Only the address is kept, so the chief must outlive the popup.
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
    m_subscriptions.Listen(view.promoteClicked, [this] { Finish(m_onPromoteClicked); });
    m_subscriptions.Listen(view.hireInactiveClicked, [this] {
        m_messageController->ShowMessage("Chief", "No more seats. Consider purchasing additional seats.");
    });
    view.Initialize(m_managerRenderDataFactory->Create(*m_manager), m_managerDC->SlotAvailable());
}

void ManagerHireController::Finish(const Done& onDone) {
    // The callback is called unchecked, so both passed to Initialize must be callable.
    onDone();
    Shutdown();
}
