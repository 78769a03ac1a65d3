#pragma once

#include "screens/progression/oldChiefs/ManagerPopupView.h"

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
