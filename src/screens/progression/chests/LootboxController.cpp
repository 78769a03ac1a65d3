/*
 * Shows one chest and gets it opened in one of three ways: free, for an ad, or for gems. Each way
 * fetches the contents and ends in Open, which tells the caller, shuts the popup, starts the
 * opener and sends telemetry. Going back runs the close callback instead. One flag decides whether
 * showing and hiding skip their animation.
 */
#include "screens/progression/chests/LootboxController.h"

#include "core/TelemetryDispatch.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "presentation/ToastController.h"
#include "screens/developer/DeveloperCommand.h"
#include "services/ads/AdDomainController.h"

FIELDS(LootboxController, EntityController)

using Acquisition = LootboxOpenedEvent::LootboxAcquisitionType;

void LootboxController::Initialize(const Lootbox& lootbox, std::function<void(int)> onLootboxOpen,
                                   Done onClose, bool immediate) {
    // Only the address is kept, so the chest must outlive the popup: its price and id are read on
    // later clicks.
    m_lootbox = &lootbox;
    m_onLootboxOpen = std::move(onLootboxOpen);
    m_onClose = std::move(onClose);
    m_isImmediate = immediate;
    // Qualified, because this class's own Open with two parameters hides the inherited one.
    ViewOwner::Open();
}

void LootboxController::ShowData(LootboxView& view) {
    m_subscriptions.Listen(view.onFreeClicked,
                           [this] { Open(m_lootboxDC->OpenFreeLootbox(), Acquisition::FREE); });
    m_subscriptions.Listen(view.onAdClicked, [this] { HandleAdClicked(); });
    m_subscriptions.Listen(view.onBuyClicked, [this] { HandleBuyClicked(); });
    m_subscriptions.Listen(m_adDC->onAdAvailabilityChanged, [this] {
        // With NoAdsEnabled the buttons work even when no ad is available.
        m_view->SetAdButtonsInteractable(m_adDC->NoAdsEnabled() || m_adDC->IsAdAvailable());
    });
    view.Initialize(m_renderDataFactory->Create(*m_lootbox));
    // While the free chest is still to come, the view is given new data at its reset time.
    if (!m_lootboxDC->FreeChestAvailable())
        m_shownTime.EndsAt(m_lootboxDC->FreeChestResetDateTime(),
                           WhileHere([this] { ShowNewData(*m_view); }));
}

void LootboxController::Show(LootboxView& view, Done onActive) {
    if (m_isImmediate) return view.SetViewActiveImmediate(true, std::move(onActive));
    ViewOwner::Show(view, std::move(onActive));
}

void LootboxController::Hide(LootboxView& view) {
    if (m_isImmediate) return view.DeactivateImmediateAndRelease();
    ViewOwner::Hide(view);
}

void LootboxController::HandleBackClicked() {
    // Cleared before Shutdown, so a popup that came at once still leaves with the ordinary Hide.
    m_isImmediate = false;
    if (m_onClose) m_onClose();
    Shutdown();
}

void LootboxController::HandleAdClicked() {
    // Tested first, so these players need no ad to be ready.
    if (m_adDC->NoAdsEnabled()) return OpenAdLootbox();
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    m_adDC->ShowAd(AdLocationId::Lootbox, WhileHere(&LootboxController::OpenAdLootbox), nullptr);
}

void LootboxController::OpenAdLootbox() {
    m_boostersDC->HandleCurrencyGiftCollected();
    // Both paths end here, and only the acquisition type tells them apart.
    Open(m_lootboxDC->OpenAdLootbox(),
         m_adDC->NoAdsEnabled() ? Acquisition::REWARDEDNOADS : Acquisition::REWARDEDAD);
}

void LootboxController::HandleBuyClicked() {
    // Checked before buying, so that a lack of gems brings a toast.
    if (!m_inventoryDC->Has(m_lootbox->price)) return m_toastController->ShowMessage("#TOAST_NO_GEMS");
    Open(m_lootboxDC->BuyLootbox(*m_lootbox), Acquisition::GEMS);
}

void LootboxController::Open(const Content& content, Acquisition acquisition) {
    // The popup then stays open, with no callback and no telemetry.
    if (!content) return;    // it was taken meanwhile
    if (m_onLootboxOpen) m_onLootboxOpen(m_lootbox->id);
    // Set before Shutdown, so that Hide drops the popup without its animation.
    m_isImmediate = true;
    Shutdown();
    m_lootboxOpener->Open({*content});
    m_telemetry->SendObject(
        LootboxOpenedEvent(acquisition, content->lootboxId, content->managers, content->valorTokens));
}

static const DeveloperCommand kOpenLootbox(
    "open Lootbox", "the chest of that kind, from 0 to 2", [](Services& game, int id) -> std::string {
        const Lootbox* lootbox = game.Get<LootboxDomainController>().GetLootbox(id);
        // Initialize takes a reference, so an unknown id has to stop here.
        if (!lootbox) return "there is no such chest";
        game.Get<EntityControllerFactory>().Create<LootboxController>()->Initialize(*lootbox);
        return "";
    });
