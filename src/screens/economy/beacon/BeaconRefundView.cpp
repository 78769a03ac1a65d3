/*
 * Shows the amount and price of a refund and raises an event with the button when it is clicked.
 */
#include "screens/economy/beacon/BeaconRefundView.h"

#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"

FIELDS(BeaconRefundView, PopupView, required(m_adTokensLabel), required(m_refundButton))

void BeaconRefundView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_refundButton, [this] {
        // Comes before the event, whose listener in BeaconRefundController shuts the popup down.
        m_audioSystem->PostEvent(AudioEvent::UI_BUTTON_CLICK);
        refundClicked.Raise(m_refundButton->GetObject());
    });
}

void BeaconRefundView::SetData(const BigAmount& tokens, int price, bool canPay) {
    m_adTokensLabel->SetText(tokens.ToIdleString());
    m_refundButton->SetText(std::to_string(price));
    m_refundButton->SetInteractable(canPay);
}
