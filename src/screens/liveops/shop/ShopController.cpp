/*
 * Runs the shop screen: it keeps what the caller asked to see, connects the view's taps to
 * purchases, offers and chests, and refreshes the view when the rules change. Initialize must
 * store the transition data before it opens, since Show later scrolls or opens a chest by it.
 * Nearly all changes end in UpdateView, which builds the whole render data anew. Fullscreen is
 * entered when the content is ready and left in Shutdown.
 */
#include "screens/liveops/shop/ShopController.h"

#include "core/CoroutineController.h"
#include "core/EventNotifierSystem.h"
#include "core/RenderController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "progression/chests/LootboxDomainController.h"
#include "screens/liveops/offers/OfferController.h"
#include "screens/liveops/offers/OfferControllerProvider.h"
#include "screens/liveops/shop/StoreSheet.h"
#include "screens/progression/chests/LootboxController.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>

FIELDS(ShopController, EntityController)

namespace {
constexpr float kValorSeconds = 10;    // between two looks at the drum
}

void ShopController::Initialize(const EntranceData& data) {
    const auto* own = dynamic_cast<const TransitionData*>(data.get());
    // A copy, because the requests in it are used up and overwritten here. Without data, or with
    // that of another screen, the defaults apply.
    m_transitionData = std::make_shared<TransitionData>(own ? *own : TransitionData());
    Open();
}

void ShopController::ShowData(ShopFullView& view) {
    // As at home: an event pays in Valor, not in EXP.
    const std::vector<CurrencyType>& shown = m_campaignDC->CurrentCampaign().Definition().homeCurrencies;
    // Sets each supported currency on or off, so none is left as another screen had it.
    for (const CurrencyType currency : HudView::SupportedCurrencies())
        view.CurrencyEnabled(currency, std::ranges::count(shown, currency) > 0);
    m_gemSales.Listen(view, m_subscriptions);
    m_gifts.Listen(view, m_subscriptions);
    m_rouletteSpins.Listen(view, m_subscriptions);
    m_subscriptions.Listen(view.onShopItemClicked, [this](const PremiumCurrencyShopItemRenderData& item) {
        m_entityControllerFactory->Create<StoreSheet>()->Ask(item.inAppId);
    });
    m_subscriptions.Listen(view.onBuyBuildingClicked, [this](const BuildingShopTileRenderData& building) {
        HandlePurchaseBuildingClicked(building);
    });
    m_subscriptions.Listen(view.onOfferClicked,
                           [this](OfferType type) { m_offerControllerProvider->InitOfferController(type); });
    // Opened by a tap and so not immediate, unlike a chest that the caller asked for.
    m_subscriptions.Listen(view.onLootboxClicked,
                           [this](const LootboxRenderData& lootbox) { ShowLootbox(lootbox.index, false); });
    m_subscriptions.Listen(view.onLootboxInactiveClicked, [this](const LootboxRenderData&) {
        m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    });
    ListenToRules();
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    // The end of a running event changes more than the shop's data, such as the currencies above,
    // so it shows the view's data anew as a whole.
    if (event && !event->IsOver())
        m_eventTime.EndsAt(event->CampaignEndTime(), WhileHere([this] { ShowNewData(*m_view); }));
    // Needed only while the free chest is still to come; its return then refreshes the shop.
    if (!m_lootboxDC->FreeChestAvailable())
        m_chestTime.EndsAt(m_lootboxDC->FreeChestResetDateTime(), WhileHere([this] { UpdateView(); }));
}

void ShopController::ListenToRules() {
    // Whatever changes, the answer is the same full refresh, so a new source needs only its event
    // added to this list.
    for (Event<>* change :
         {&m_shopDC->onShopUpdated, &m_shopDC->onPurchaseSuccess, &m_shopDC->Roulette().onAdSpinAvailable,
          &m_shopDC->Roulette().onFreeSpinAvailable, &m_boostersDC->onMidnigtBoostersReset,
          &m_boostersDC->onDailyNoAdsBoostersRefreshed, &m_adDC->onAdAvailabilityChanged,
          &m_offersDC->onOfferStateChanged, &m_viewEventController->OnStatModifiersUpdated})
        m_subscriptions.Listen(*change, [this] { UpdateView(); });
    m_subscriptions.Listen(m_eventNotifier->onApplicationPaused, [this](bool isPaused) {
        // Only on return: countdowns and resets may have passed while the game was in the
        // background.
        if (!isPaused) UpdateView();
    });
    // Now, and then so that one sees how the drum fills.
    m_subscriptions.Hold(m_coroutineController->StartRepeating([this] { UpdateView(); }, kValorSeconds));
}

// Needs an open view, so those who call it later do so through m_subscriptions or WhileHere.
void ShopController::UpdateView() { m_view->SetData(m_renderDataFactory->Create()); }

// The list has its length only when the offers are there: before that it can't be scrolled.
void ShopController::Show(ShopFullView& view, Done onActive) {
    view.WhenContentReady(WhileHere([this, &view, onActive = std::move(onActive)] {
        // Waits with the rest for the content, so the game does not go fullscreen for a shop that
        // was closed before it was ready.
        m_renderController->EnterFullscreen();
        ScreenOwner::Show(view, onActive);
        ShowWhatWasAskedFor();
    }));
}

void ShopController::ShowWhatWasAskedFor() {
    // A chest goes before a section. Taking the value out leaves none behind, so the same request
    // is not carried out twice.
    if (const auto lootboxId = std::exchange(m_transitionData->selectedLootboxIndex, std::nullopt)) {
        // Set before the chest opens, so that the list behind it stands where the player left it.
        m_view->SetNormalizedPosition(m_transitionData->scrollPosition);
        ShowLootbox(*lootboxId, true);
    } else {
        m_view->ScrollToSection(std::exchange(m_transitionData->section, ShopSection::Undefined));
    }
}

void ShopController::HandlePurchaseBuildingClicked(const BuildingShopTileRenderData& building) {
    // A building with an offer is sold by that offer's own controller; others are asked about by
    // their product.
    if (building.offerType != OfferType::Undefined)
        m_offerControllerProvider->InitOfferController(building.offerType);
    else
        m_entityControllerFactory->Create<StoreSheet>()->Ask(building.inappid);
}

void ShopController::ShowLootbox(int lootboxId, bool immediate) {
    const Lootbox* lootbox = m_lootboxDC->GetLootbox(lootboxId);
    // An id that is no longer known opens nothing.
    if (!lootbox) return;
    // Notes the opened chest and the place in the list, from which ShowWhatWasAskedFor can restore
    // both when the shop is shown again. It is called with the id of the chest and does nothing
    // once the shop has gone.
    const auto remember = WhileHere([this](int openedId) {
        m_transitionData->selectedLootboxIndex = openedId;
        m_transitionData->scrollPosition = m_view->GetScrollPosition();
    });
    m_entityControllerFactory->Create<LootboxController>()->Initialize(*lootbox, remember, nullptr,
                                                                       immediate);
}

void ShopController::Shutdown() {
    // Asked before the base class shuts down, while it still tells whether the shop was open.
    if (IsOpen()) m_renderController->ExitFullscreen();
    ScreenOwner::Shutdown();
}
