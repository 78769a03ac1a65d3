#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/beacon/BeaconRefundView.h"

class BeaconDomainController;
class InventoryDomainController;

// Asks whether the beacon shall give all tokens back, for gems.
class BeaconRefundController : public ViewOwner<BeaconRefundView> {
public:
    void Initialize(Done onRefund);

private:
    void ShowData(BeaconRefundView& view) override;

    Injected<BeaconDomainController> m_beaconDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Done m_onRefund;

    HAS_FIELDS(BeaconRefundController);
};
