/*
 * Replays the time away while the popup is open and shows the difference it made to the inventory.
 * ShowData fills in the times and locks the buttons; a frame later ReplayTimeAway simulates, lets
 * OfferDoubling decide about the second helping, and unlocks them. The popup ends in Close, in the
 * offer against ads or in the list of items an ad has brought. Whichever it is takes over
 * m_onClosed, so that it is handed on once.
 */
#include "screens/economy/welcomeBack/WelcomeBackPopupController.h"

#include "core/ABTestDomainController.h"
#include "core/CoroutineController.h"
#include "core/GameConstants.h"
#include "core/TimeMetricsService.h"
#include "core/Version.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/IdleRewardDomainController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/sound/AudioSystem.h"
#include "screens/economy/items/ItemCollection.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "services/ads/AdDomainController.h"

FIELDS(WelcomeBackPopupController, EntityController)

void WelcomeBackPopupController::Initialize(Done onClosed) {
    // While the popup is open, a later callback is dropped and the first one stays.
    if (!IsOpen()) m_onClosed = std::move(onClosed);
    Open();
}

void WelcomeBackPopupController::ShowData(WelcomeBackView& view) {
    m_subscriptions.Listen(view.okButtonClicked, [this] { HandleBackClicked(); });
    m_subscriptions.Listen(view.watchAdButtonClicked, [this] { HandleWatchAdClicked(); });
    m_subscriptions.Listen(view.disableAdButtonClicked, [this] {
        // Shutdown may release the last other owner, and the next line still needs the members.
        const auto self = shared_from_this();    // it goes first
        Shutdown();
        m_offerControllerProvider->ShowNoAdsOffer(std::exchange(m_onClosed, nullptr));
    });
    // The times have to be read before the replay uses them up.
    view.SetData(m_renderDataFactory->Create());
    view.SetButtonWatchAdVisible(false);
    view.SetMiscLabel("");
    view.LockButtons();
    // A further time away before that takes its place, and is counted with it.
    m_subscriptions.Hold(m_coroutineController->DelayActionOneFrame([this] { ReplayTimeAway(); }));
}

void WelcomeBackPopupController::HandleViewMissing() {
    // Without a view there is no replay in ShowData, so the goods are credited here before the
    // callback runs.
    m_idleRewardDC->DoSimulation();    // it is theirs, seen or not
    Close();
}

void WelcomeBackPopupController::HandleBackClicked() {
    if (m_coins > 0) m_audioSystem->PostEvent(AudioEvent::UI_ITEM_SOLD);
    m_rewardFlight->Fly({CurrencyType::Coins, m_coins}, m_view->OkButton());
    m_rewardFlight->Fly({CurrencyType::ValorToken, m_valor}, m_view->OkButton());
    Close();
}

void WelcomeBackPopupController::Close() {
    // The popup is gone before the callback runs, so that may open something else.
    Shutdown();
    if (const Done onClosed = std::exchange(m_onClosed, nullptr)) onClosed();
}

void WelcomeBackPopupController::ReplayTimeAway() {
    // Taken before the simulation, and without the upper limit that the shown time has.
    const double secondsAway = m_idleRewardDC->TimeToSimulateRaw().TotalSeconds();
    // A copy is needed, as the simulation changes the inventory's own collection.
    const ItemCollection itemsBefore = m_inventoryDC->Items().Clone();
    const BigAmount coinsBefore = m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins);
    const BigAmount valorBefore = m_inventoryDC->GetCurrencyQuantity(CurrencyType::ValorToken);
    m_idleRewardDC->DoSimulation();
    m_coins = m_inventoryDC->GetCurrencyQuantity(CurrencyType::Coins) - coinsBefore;
    m_valor = m_inventoryDC->GetCurrencyQuantity(CurrencyType::ValorToken) - valorBefore;
    // What the camp used up comes out negative and isn't listed: from 10 to 25 of an item gives
    // 15, from 8 to 3 gives -5 and is removed.
    m_idleItems = m_inventoryDC->Items().Subtract(itemsBefore);
    m_idleItems->RemoveNegativeQuantityItems();

    // This comes before SetItems because it may double m_idleItems, and the list is to show the
    // doubled amounts.
    OfferDoubling(secondsAway);
    m_view->UnlockButtons();
    m_view->SetItems(m_coins, m_valor, m_itemRenderDataFactory->Create(*m_idleItems));
}

void WelcomeBackPopupController::OfferDoubling(double secondsAway) {
    // An absence of exactly the minimum gets no offer, nor does one that brought coins or valor
    // but no items.
    if (secondsAway <= m_gameConstants->adWelcomeBackMinIdleSeconds || m_idleItems->Count() == 0) return;
    if (m_abTestDC->IsUserInGroupA(ABTestId::NO_WELCOME_BACK_X2)) {
        // Only players who began with 0.13.1 or earlier are told that doubling is not available;
        // for later ones the label stays empty.
        const bool knowsNoDoubling = m_timeMetrics->FirstVersion() > Version::Parse("0.13.1");
        return m_view->SetMiscLabel(knowsNoDoubling ? "" : "#WELCOME_X2_NOT_AVAILABLE");
    }
    if (m_adDC->NoAdsEnabled()) {
        // The inventory is paid first, while the list still has the single amounts. Of 5 items it
        // gets 5 more and the list then says 10; the other way round it would get 10 more.
        DoubleItems();
        m_idleItems->Add(ItemCollection(*m_idleItems));
        return m_view->SetMiscLabel("#WELCOME_ALL_ITEMS_DOUBLED");
    }
    const bool isAdAvailable = m_adDC->IsAdAvailable();
    m_view->SetButtonWatchAdVisible(isAdAvailable);
    m_view->SetMiscLabel(isAdAvailable ? "#WELCOME_X2_ALL_ITEMS" : "#WELCOME_X2_NOT_AVAILABLE");
}

// Pays the items once more. Coins and valor are not part of it.
void WelcomeBackPopupController::DoubleItems() {
    for (const Item& item : *m_idleItems)
        if (item.quantity > 0) m_inventoryDC->AddItem(item);
}

void WelcomeBackPopupController::HandleWatchAdClicked() {
    // Who has watched an ad is paid, even if the popup had to go meanwhile.
    m_adDC->ShowAd(
        AdLocationId::DoubleIdle, [this, self = shared_from_this()] { HandleAdShown(); }, WhileHere([this] {
            m_view->SetButtonWatchAdVisible(false);
            m_view->SetMiscLabel("");
        }));
}

void WelcomeBackPopupController::HandleAdShown() {
    // Paying comes before the check, so a popup that has closed meanwhile loses only the display.
    // The list still has the single amounts, which are just what the ad has added.
    DoubleItems();
    if (!IsOpen()) return;
    Shutdown();
    m_entityControllerFactory->Create<ItemCollectionController>()->Initialize(
        *m_idleItems, "#WELCOME_AD_ITEMS_RECEIVED", std::exchange(m_onClosed, nullptr));
}
