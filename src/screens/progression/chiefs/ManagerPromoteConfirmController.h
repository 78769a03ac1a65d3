#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/chiefs/ManagerPromoteConfirmView.h"

class Manager20;
class Manager20DomainController;

// Asks whether a chief shall get another star for his cards.
class ManagerPromoteConfirmController : public ViewOwner<ManagerPromoteConfirmView> {
public:
    // Whoever is told sees to the rest, and closes the popup if it was done.
    void Initialize(const Manager20& manager, Done onConfirmClicked);

private:
    void ShowData(ManagerPromoteConfirmView& view) override;
    void Hide(ManagerPromoteConfirmView& view) override { view.DeactivateImmediateAndRelease(); }

    Injected<Manager20DomainController> m_manager20DC;
    const Manager20* m_manager = nullptr;
    Done m_onConfirmClicked;

    HAS_FIELDS(ManagerPromoteConfirmController);
};
