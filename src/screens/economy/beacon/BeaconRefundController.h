/*
 * Declares the popup's controller, which leaves showing the returned tokens to its caller.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/beacon/BeaconRefundView.h"

class BeaconDomainController;
class InventoryDomainController;

// Asks whether the beacon shall give all tokens back, for gems.
class BeaconRefundController : public ViewOwner<BeaconRefundView> {
public:
    using Refunded = std::function<void(const BigAmount& tokens, const Object& button)>;
    // Stores the callback before opening; it is called at most once per successful refund, just
    // before the shutdown.
    void Initialize(Refunded onRefund);

private:
    void ShowData(BeaconRefundView& view) override;

    Injected<BeaconDomainController> m_beaconDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Refunded m_onRefund;

    HAS_FIELDS(BeaconRefundController);
};
