/*
 * Fills the sale popup from the render data factory and leads out of it. Both reward buttons end
 * in LeaveTo, the doubled one only with enough gems; it closes the popup and runs the caller's
 * callback, or asks through PrestigeConfirmController if there is none.
 */
#include "screens/progression/newCamp/PrestigeController.h"

#include "core/GameConstants.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/PrestigeRewardCalculator.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/progression/newCamp/PrestigeConfirmController.h"

FIELDS(PrestigeController, EntityController)

void PrestigeController::Initialize(Done onSell, Done onSellDoubled) {
    m_onSellCallback = std::move(onSell);
    m_onSellDoubledCallback = std::move(onSellDoubled);
    Open();
}

void PrestigeController::ShowData(PrestigeView& view) {
    m_subscriptions.Listen(view.claimRewardClicked, [this] { LeaveTo(m_onSellCallback, false); });
    m_subscriptions.Listen(view.doubleRewardClicked, [this] { HandleDoubleRewardClicked(); });
    // New figures replace the old ones without starting the count again.
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated,
                           [this] { m_view->SetViewData(m_renderDataFactory->Create()); });
    // The data has to go in first, because CountUp works on what SetViewData has stored.
    view.SetViewData(m_renderDataFactory->Create());
    view.CountUp();
}

void PrestigeController::HandleDoubleRewardClicked() {
    if (m_inventoryDC->Has(CurrencyType::Premium, m_gameConstants->premiumResetCost))
        LeaveTo(m_onSellDoubledCallback, true);
    else
        m_toastController->ShowMessage("#TOAST_NO_GEMS");
}

void PrestigeController::LeaveTo(Done callback, bool isDoubled) {
    // The callback came by value, so it can still be called whatever closing does to the members.
    Shutdown();
    if (callback) return callback();
    m_entityControllerFactory->Create<PrestigeConfirmController>()->AskToSell(isDoubled);
}

static const DeveloperCommand kOpenPrestige("open Prestige", "the sale of the camp",
                                            OpenScreen<PrestigeController>);
