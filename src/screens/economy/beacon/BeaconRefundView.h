#pragma once

#include "presentation/PopupView.h"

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
