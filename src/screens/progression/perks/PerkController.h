/*
 * Declares the controller that joins the perk panel to the inventory, the perks and the saved
 * profile. Opening a crystal goes through HandleOpenClicked, which spends a token and refreshes
 * the view.
 */
#pragma once

#include "presentation/ViewOwner.h"
#include "screens/progression/perks/PerkPanelView.h"
#include "screens/progression/perks/PerkRenderData.h"

class ProfileController;
class ToastController;

// The panel of the perks. Each crystal brings one level more, of whichever perk it likes.
class PerkController : public PanelOwner<PerkPanelView> {
public:
    // Both callbacks are moved on to Open; nothing of them is kept here.
    void Initialize(Done onViewActive, Done onShutdown) {
        Open(std::move(onViewActive), std::move(onShutdown));
    }

private:
    void ShowData(PerkPanelView& view) override;
    void HandleOpenClicked();

    Injected<AudioSystem> m_audioSystem;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<PerkDomainController> m_perkDC;
    Injected<PerkViewRenderData::Factory> m_perkViewRenderDataFactory;
    Injected<ProfileController> m_profileController;
    Injected<ToastController> m_toastController;

    HAS_FIELDS(PerkController);
};
