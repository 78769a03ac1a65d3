/*
 * Opens the piggy bank popup, fills it from newly created render data, hands a buy click to the
 * shop and closes once a purchase succeeds.
 */
#include "screens/liveops/piggyBank/PiggyBankViewController.h"

#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ShopDomainController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(PiggyBankViewController, EntityController)

void PiggyBankViewController::ShowData(PiggyBankView& view) {
    m_subscriptions.Listen(view.onPurchaseClicked, [this] { Buy(); });
    m_subscriptions.Listen(m_shopDomainController->onPurchaseSuccess, [this] { Shutdown(); });
    view.SetViewData(m_renderDataFactory->Create());
}

void PiggyBankViewController::Buy() {
    // The data is created again here so that the check goes by the state at the click, not by what
    // was drawn at opening.
    if (m_renderDataFactory->Create().purchasable)
        m_shopDomainController->HandleInAppPurchaseSuccess(m_piggyBankController->GetInAppId(), false);
}

static const DeveloperCommand kOpenPiggyBank("open PiggyBank", "the boar bank",
                                             OpenScreen<PiggyBankViewController>);
