/*
 * Shows what the beacon would give back and for what price, and carries out the refund on a click.
 * The view forwards the click with its button, the controller asks the domain for the refund, and
 * the caller's callback gets the amount and the button to start its flight from.
 */
#include "screens/economy/beacon/BeaconRefund.h"

#include "data/InventoryDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(BeaconRefundView, PopupView, required(m_adTokensLabel), required(m_refundButton))
FIELDS(BeaconRefundController, EntityController)

void BeaconRefundView::WireWidgets() {
    PopupView::WireWidgets();
    ReSetButtonCallback(m_refundButton, Tell(refundClicked, m_refundButton->GetObject()));
}

void BeaconRefundView::SetData(const BigAmount& tokens, int price, bool canPay) {
    m_adTokensLabel->SetText(tokens.ToIdleString());
    m_refundButton->SetText(std::to_string(price));
    m_refundButton->SetInteractable(canPay);
}

void BeaconRefundController::Initialize(Refunded onRefund) {
    m_onRefund = std::move(onRefund);
    Open();
}

void BeaconRefundController::ShowData(BeaconRefundView& view) {
    // Read before the refund and captured, since the callback needs what had been spent until
    // then.
    const BigAmount tokens = m_beaconDC->GetTokensSpent();
    m_subscriptions.Listen(view.refundClicked, [this, tokens](const Object& button) {
        // The callback runs only if the refund succeeded; the popup closes either way.
        if (m_beaconDC->Refund()) m_onRefund(tokens, button);
        Shutdown();
    });
    constexpr int kPrice = BeaconDomainController::refundCost;
    // Both something to give back and enough premium currency are needed.
    view.SetData(tokens, kPrice, tokens > 0 && m_inventoryDC->Has(CurrencyType::Premium, kPrice));
}

static const DeveloperCommand kOpenBeaconRefund(
    "open BeaconRefund", "takes back what the beacon was given", [](Services& game) {
        game.Get<EntityControllerFactory>().Create<BeaconRefundController>()->Initialize([](auto&&...) {});
    });
