/*
 * Declares the controller between the slot popup and ManagerDomainController, which supplies the
 * count and the price.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/oldChiefs/ManagerAddSlotView.h"

class ManagerDomainController;

// Sells seats for chiefs of the older kind.
class ManagerAddSlotController : public ViewOwner<ManagerAddSlotView> {
public:
    // The callback runs after each successful purchase, not on closing.
    void Initialize(Done onSlotsUpdated);

private:
    void ShowData(ManagerAddSlotView& view) override;
    void SetViewData();

    Injected<ManagerDomainController> m_managerDC;
    Done m_onSlotsUpdated;

    HAS_FIELDS(ManagerAddSlotController);
};
