#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerPopupView.h"

class ManagerDomainController;
class MessageController;

// One chief of the older kind: take him on or let him go, or raise him.
class ManagerHireView : public ManagerPopupView {
public:
    void Initialize(const Manager& manager, bool isSeatFree);

    Event<> hireClicked;
    Event<> hireInactiveClicked;    // no seat is free
    Event<> dismissClicked;
    Event<> promoteClicked;

protected:
    void WireWidgets() override;

private:
    BaseButton* m_hireButton = nullptr;    // or dismiss
    BaseButton* m_promoteButton = nullptr;

    HAS_FIELDS(ManagerHireView);
};

// Hires a chief of the older kind, sends him home, or has him promoted.
class ManagerHireController : public ViewOwner<ManagerHireView> {
public:
    void Initialize(Manager& manager, Done onManagersUpdated, Done onPromoteClicked);

private:
    void ShowData(ManagerHireView& view) override;
    void Finish(const Done& onDone);

    Injected<ManagerDomainController> m_managerDC;
    Injected<ManagerRenderData::Factory> m_managerRenderDataFactory;
    Injected<MessageController> m_messageController;
    Manager* m_manager = nullptr;
    Done m_onManagersUpdated, m_onPromoteClicked;

    HAS_FIELDS(ManagerHireController);
};
