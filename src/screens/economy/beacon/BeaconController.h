/*
 * Declares the controller that ties the beacon's panel to its domain controllers. It opens through
 * Initialize, after which ShowData subscribes to the view and draws it for the first time.
 */
#pragma once

#include "presentation/ShownTime.h"
#include "presentation/ViewOwner.h"
#include "screens/economy/beacon/BeaconView.h"

class BuildingsDomainController;
class OfferControllerProvider;
class RewardFlight;
class SiteNote;
class ToastController;
class UnseenRewards;
struct HomeContext;

// The beacon's panel: betters sets of mines for tokens, takes it back, and hands out the daily tokens of
// those who own no-ads.
class BeaconController : public PanelOwner<BeaconView> {
public:
    // Keeps a pointer to the context, which therefore has to outlive the panel.
    void Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown);

private:
    void ShowData(BeaconView& view) override;
    void UpdateView();
    void HandleUpgradeClicked(int setId);
    void HandleNoAdsClicked();
    // Does something only if no-ads is owned by then: it redraws, and if buildings are queued it
    // hides the panel and starts building.
    void HandleOfferClosed();

    Injected<AdDomainController> m_adDC;
    Injected<AudioSystem> m_audioSystem;
    Injected<BeaconDomainController> m_beaconDC;
    Injected<BeaconRenderData::Factory> m_renderDataFactory;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OfferControllerProvider> m_offerControllerProvider;
    Injected<RewardFlight> m_rewardFlight;
    Injected<SiteNote> m_siteNote;
    Injected<ToastController> m_toastController;
    Injected<UnseenRewards> m_unseenRewards;

    HomeContext* m_homeContext = nullptr;
    // Runs only after the day's gift is taken, and brings a redraw at the reset time.
    ShownTime m_nextGift;

    HAS_FIELDS(BeaconController);
};
