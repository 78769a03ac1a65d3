/*
 * Spends science tokens on the upgrades of a custom campaign. A click in the view reaches Upgrade,
 * which checks the event, the top level and the wallet, then pays, raises the level and has the
 * view drawn from fresh data. Changed stat modifiers redraw it as well.
 */
#include "screens/liveops/events/upgrades/CampaignUpgradesController.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/EventWheel.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "screens/developer/DeveloperCommand.h"

FIELDS(CampaignUpgradesController, EntityController)

void CampaignUpgradesController::ShowData(CampaignUpgradesView& view) {
    m_subscriptions.Listen(view.onUpgradeClicked, [this](CustomUpgradeType type) { Upgrade(type); });
    m_subscriptions.Listen(m_viewEventController->OnStatModifiersUpdated, [this] { UpdateView(); });
    UpdateView();
}

void CampaignUpgradesController::Upgrade(CustomUpgradeType type) {
    CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    if (!event || event->MaxLevelReached(type)) return;
    // Read before the level goes up, so that the check, the payment and the upgrade all go by the
    // price of the same level.
    const Currency price{CurrencyType::ScienceToken, event->GetUpgradePrice(type)};
    if (!m_inventoryDC->Has(price)) return TellWhereKnowHowComesFrom(*event);
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Undefined);
    event->Upgrade(type);
    UpdateView();
}

// The wheel goes on turning after the event, as long as there are tokens for it.
void CampaignUpgradesController::TellWhereKnowHowComesFrom(const CustomCampaignController& event) {
    // Being over is not enough for the other message: a player who can still pay for one turn gets
    // the ordinary one about missing science.
    const bool canSpin = m_inventoryDC->Has(CurrencyType::SpinToken, m_eventWheel->Price(1));
    m_toastController->ShowMessage(event.IsOver() && !canSpin ? "#UI_EVENT_OVER_UNPAID"
                                                              : "#TOAST_NO_SCIENCE");
}

static const DeveloperCommand kOpenCampaignUpgrades("open CampaignUpgrades", "what know-how buys at an event",
                                                    OpenScreen<CampaignUpgradesController>);
