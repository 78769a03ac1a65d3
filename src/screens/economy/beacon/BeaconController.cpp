/*
 * Runs the beacon's panel. Each change ends in UpdateView, which builds fresh render data and
 * hands it to the view whole, so nothing here patches single widgets. Clicks on a set lead through
 * a popup that picks the stat, the reset button through the refund popup, and the no-ads button
 * either to the offer or to the daily gift.
 */
#include "screens/economy/beacon/BeaconController.h"

#include "data/InventoryDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/mines/BeaconDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UnseenRewards.h"
#include "screens/economy/beacon/BeaconRefund.h"
#include "screens/economy/beacon/MineStatSelection.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeController.h"
#include "screens/home/SiteNote.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "services/ads/AdDomainController.h"

FIELDS(BeaconController, EntityController)

void BeaconController::Initialize(HomeContext& homeContext, Done onViewActive, Done onShutdown) {
    m_homeContext = &homeContext;
    Open(std::move(onViewActive), std::move(onShutdown));
}

void BeaconController::ShowData(BeaconView& view) {
    m_subscriptions.Listen(view.upgradeClicked, [this](int setId) { HandleUpgradeClicked(setId); });
    m_subscriptions.Listen(view.resetClicked, [this] {
        m_entityControllerFactory->Create<BeaconRefundController>()->Initialize(
            WhileHere([this](const BigAmount& tokens, const Object& button) {
                // The refund has been made by the time this runs; the flight merely shows it.
                m_rewardFlight->Fly({CurrencyType::AdToken, tokens}, button, m_view->TokenCounter());
                UpdateView();
            }));
    });
    // The token counter leaves out rewards not yet seen, so it has to be drawn again when they
    // change.
    m_subscriptions.Listen(m_unseenRewards->onChanged, [this] { UpdateView(); });
    m_subscriptions.Listen(view.noAdsClicked, [this] { HandleNoAdsClicked(); });
    m_subscriptions.Listen(m_adDC->onNoAdsEnabled, [this] { UpdateView(); });
    UpdateView();
}

void BeaconController::UpdateView() {
    m_view->SetData(m_renderDataFactory->Create());
    // Once the gift is taken, the panel redraws itself at the reset time; if it still counts as
    // taken then, the wait is set again.
    if (m_beaconDC->NoAdsClaimed())
        m_nextGift.EndsAt(m_beaconDC->ResetTime(), WhileHere(&BeaconController::UpdateView));
}

void BeaconController::HandleUpgradeClicked(int setId) {
    // The tile reports clicks on a greyed button too, so each reason for refusal is sorted out
    // here: no beacon gets a note, a full set nothing, missing tokens a toast.
    if (!m_beaconDC->IsUnlocked()) return m_siteNote->Show({MapObjectType::Beacon});
    if (m_beaconDC->GetSet(setId)->MaxLevelReached()) return;
    if (!m_beaconDC->UpgradeAvailable(setId))
        return m_toastController->ShowMessage(m_adDC->NoAdsEnabled() ? "#TOAST_NO_BEACONTOKEN_DAILY"
                                                                     : "#TOAST_NO_BEACONTOKEN");
    m_entityControllerFactory->Create<MineStatSelectionController>()->Initialize(
        *m_beaconDC->GetMineRange(setId), *m_beaconDC->GetSet(setId), WhileHere([this, setId](MineStat stat) {
            // Asked again, as things may have changed while the popup was open.
            if (!m_beaconDC->Upgrade(setId, stat)) return;
            m_audioSystem->PostEvent(AudioEvent::UI_SKILL_UNLOCKED);
            UpdateView();
        }));
}

// What was bought is built before the player's eyes.
void BeaconController::HandleOfferClosed() {
    // Closing the offer without buying leaves the panel as it was.
    if (!m_adDC->NoAdsEnabled()) return;
    UpdateView();
    if (!m_buildingsDC->HasQueue()) return;
    HomeContext& home = *m_homeContext;
    home.BuildingPanelController->HidePanel();    // this one
    home.HomeController->ConstructBuildingDelayed();
}

void BeaconController::HandleNoAdsClicked() {
    constexpr int kDailyTokens = 20;
    if (!m_adDC->NoAdsEnabled()) {
        m_offerControllerProvider->ShowNoAdsOffer(WhileHere([this] { HandleOfferClosed(); }));
        return;
    }
    if (m_beaconDC->NoAdsClaimed()) return;
    const Currency gift = {CurrencyType::AdToken, kDailyTokens};
    // Marked and paid out before the flight starts, so the gift doesn't depend on the animation.
    m_beaconDC->SetNoAdsClaimed();
    m_inventoryDC->AddCurrency(gift);
    m_rewardFlight->Fly(gift, m_view->NoAdsButton(), m_view->TokenCounter());
    UpdateView();
}
