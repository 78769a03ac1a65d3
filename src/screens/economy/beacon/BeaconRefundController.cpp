/*
 * Opens the refund popup, and on a click refunds the tokens and tells the caller. The amount is
 * fixed when the popup opens, so the label and the callback agree.
 */
#include "screens/economy/beacon/BeaconRefundController.h"

#include "data/InventoryDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(BeaconRefundController, EntityController)

void BeaconRefundController::Initialize(Refunded onRefund) {
    m_onRefund = std::move(onRefund);
    Open();
}

void BeaconRefundController::ShowData(BeaconRefundView& view) {
    const BigAmount tokens = m_beaconDC->GetTokensSpent();
    m_subscriptions.Listen(view.refundClicked, [this, tokens](const Object& button) {
        if (m_beaconDC->Refund()) m_onRefund(tokens, button);
        Shutdown();
    });
    constexpr int kPrice = BeaconDomainController::refundCost;
    view.SetData(tokens, kPrice, tokens > 0 && m_inventoryDC->Has(CurrencyType::Premium, kPrice));
}

static const DeveloperCommand kOpenBeaconRefund(
    "open BeaconRefund", "takes back what the beacon was given", [](Services& game) {
        // The callback is called without a check, and an empty std::function would throw, so a
        // lambda that does nothing is passed.
        game.Get<EntityControllerFactory>().Create<BeaconRefundController>()->Initialize([](auto&&...) {});
    });
