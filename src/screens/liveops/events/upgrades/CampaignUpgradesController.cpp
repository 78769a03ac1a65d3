#include "screens/liveops/events/upgrades/CampaignUpgradesController.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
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
    const Currency price{CurrencyType::ScienceToken, event->GetUpgradePrice(type)};
    if (!m_inventoryDC->Has(price)) return m_toastController->ShowMessage("#TOAST_NO_SCIENCE");
    m_inventoryDC->RemoveCurrency(price, CurrencySpendReason::Undefined);
    event->Upgrade(type);
    UpdateView();
}

static const DeveloperCommand kOpenCampaignUpgrades("open CampaignUpgrades", "what know-how buys at an event",
                                                    OpenScreen<CampaignUpgradesController>);
