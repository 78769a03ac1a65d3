#pragma once

#include "presentation/PopupView.h"
#include "presentation/ViewOwner.h"

class BeaconDomainController;
class InventoryDomainController;

// Offers all tokens back that the beacon has had.
class BeaconRefundView : public PopupView {
public:
    int DefaultDepth() const override { return 400; }
    void SetData(const BigAmount& tokens, int price, bool canPay);

    Event<const Object&> refundClicked;    // the button

protected:
    void WireWidgets() override;

private:
    UILocalizedText* m_adTokensLabel = nullptr;
    BaseButton* m_refundButton = nullptr;

    HAS_FIELDS(BeaconRefundView);
};

// Asks whether the beacon shall give all tokens back, for gems.
class BeaconRefundController : public ViewOwner<BeaconRefundView> {
public:
    using Refunded = std::function<void(const BigAmount& tokens, const Object& button)>;
    void Initialize(Refunded onRefund);

private:
    void ShowData(BeaconRefundView& view) override;

    Injected<BeaconDomainController> m_beaconDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Refunded m_onRefund;

    HAS_FIELDS(BeaconRefundController);
};
