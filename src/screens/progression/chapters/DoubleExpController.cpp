/*
 * Shows both rewards with the price of the premium one, and turns the player's choice into a bool
 * for the caller. Claiming answers false at once, while the double button answers true only if
 * there are enough gems. The shop opens without an answer being given.
 */
#include "screens/progression/chapters/DoubleExpController.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "presentation/ToastController.h"
#include "screens/liveops/shop/GemsShopController.h"

FIELDS(DoubleExpController, EntityController)

void DoubleExpController::Initialize(Claim onClaimClicked) {
    m_onClaimClicked = std::move(onClaimClicked);
    Open();
}

void DoubleExpController::ShowData(DoubleExpView& view) {
    m_subscriptions.Listen(view.claimClicked, [this] { Answer(false); });
    m_subscriptions.Listen(view.doubleRewardClicked, [this] { HandleDoubleClicked(); });
    m_subscriptions.Listen(view.shopClicked,
                           [this] { m_entityControllerFactory->Create<GemsShopController>()->Initialize(); });
    view.SetData(m_prestigeRewardCalculator->GetPrestigePoints(),
                 m_prestigeRewardCalculator->GetPremiumPrestigePoints(),
                 m_gameConstants->premiumResetCost.ToIdleString());
}

void DoubleExpController::HandleDoubleClicked() {
    // Nothing is deducted here. Too few gems bring a toast and leave the popup open.
    if (m_inventoryDC->Has(CurrencyType::Premium, m_gameConstants->premiumResetCost))
        Answer(true);
    else
        m_toastController->ShowMessage("#TOAST_NO_GEMS");
}

void DoubleExpController::Answer(bool isDoubled) {
    // Shut down before the caller hears of the choice.
    Shutdown();
    m_onClaimClicked(isDoubled);
}
