#include "screens/economy/beacon/BeaconRefundController.h"

#include "data/InventoryDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(BeaconRefundController, EntityController)

void BeaconRefundController::Initialize(Done onRefund) {
    m_onRefund = std::move(onRefund);
    Open();
}

void BeaconRefundController::ShowData(BeaconRefundView& view) {
    m_subscriptions.Listen(view.refundClicked, [this] {
        if (m_beaconDC->Refund()) m_onRefund();
        Shutdown();
    });
    constexpr int kPrice = BeaconDomainController::refundCost;
    view.SetData(m_beaconDC->GetTokensSpent(), kPrice, m_inventoryDC->Has(CurrencyType::Premium, kPrice));
}

static const DeveloperCommand kOpen(
    "open BeaconRefund", "takes back what the beacon was given", [](Services& game) {
        game.Get<EntityControllerFactory>().Create<BeaconRefundController>()->Initialize([] {});
    });
