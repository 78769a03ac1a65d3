/*
 * Ties the upgrade view to the campaign, the wallet and the toasts. Opening leads to ShowData,
 * which subscribes and fills the view. Levels and prices are not kept here but asked of the
 * current event at each use.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesRenderData.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesView.h"

class EventWheel;
class ToastController;
class ViewEventController;

// Sells the upgrades of the event where the player is.
class CampaignUpgradesController : public ViewOwner<CampaignUpgradesView> {
public:
    void Initialize() override { Open(); }

private:
    void ShowData(CampaignUpgradesView& view) override;
    void Upgrade(CustomUpgradeType type);
    void TellWhereKnowHowComesFrom(const CustomCampaignController& event);
    // Builds the whole data anew instead of patching it. It needs m_view, so it is for use from
    // ShowData on.
    void UpdateView() { m_view->SetData(m_renderDataFactory->Create()); }

    Injected<CampaignDomainController> m_campaignDC;
    Injected<CampaignUpgradesRenderData::Factory> m_renderDataFactory;
    Injected<EventWheel> m_eventWheel;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    HAS_FIELDS(CampaignUpgradesController);
};
