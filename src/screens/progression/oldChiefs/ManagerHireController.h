/*
 * Declares the controller that keeps one chief and two callbacks from Initialize until the
 * player's choice closes the popup.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerHireView.h"

class ManagerDomainController;
class MessageController;

// Hires a chief of the older kind, sends him home, or has him promoted.
class ManagerHireController : public ViewOwner<ManagerHireView> {
public:
    void Initialize(Manager& manager, Done onManagersUpdated, Done onPromoteClicked);

private:
    void ShowData(ManagerHireView& view) override;
    // Calls onDone, then shuts the popup down.
    void Finish(const Done& onDone);

    Injected<ManagerDomainController> m_managerDC;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;
    Injected<MessageController> m_messageController;
    // Not owned; set by Initialize before Open, and read by ShowData and the event handlers.
    Manager* m_manager = nullptr;
    Done m_onManagersUpdated, m_onPromoteClicked;

    HAS_FIELDS(ManagerHireController);
};
