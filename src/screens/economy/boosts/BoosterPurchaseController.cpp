/*
 * Offers three ways to boosters of one kind: claiming those already made, watching an ad, or
 * buying a pack with gems. Initialize stores the kind and opens the popup, ShowData connects the
 * view's events to the three methods, and each of these closes the popup on its way. Ad and
 * purchase finish after that, so their callbacks carry copies and pointers to services instead of
 * this controller.
 */
#include "screens/economy/boosts/BoosterPurchaseController.h"

#include "data/InventoryDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "presentation/MessageController.h"
#include "presentation/ToastController.h"
#include "presentation/ViewEventController.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UICurrencyItem.h"
#include "screens/developer/DeveloperCommand.h"
#include "screens/economy/ad/AdController.h"
#include "services/ads/AdDomainController.h"

FIELDS(BoosterPurchaseController, EntityController)

void BoosterPurchaseController::Initialize(CurrencyType type, Done onComplete) {
    // For another currency nothing is stored or opened, and onComplete isn't called either.
    if (type != CurrencyType::OrcBooster && type != CurrencyType::RefineryBooster &&
        type != CurrencyType::ProductionBooster)
        return;
    m_currencyType = type;
    m_onComplete = std::move(onComplete);
    Open();
}

void BoosterPurchaseController::ShowData(BoosterPurchaseView& view) {
    m_subscriptions.Listen(view.claimGeneratedClicked, [this] { ClaimGenerated(); });
    m_subscriptions.Listen(view.watchAdClicked, [this] { WatchAd(); });
    m_subscriptions.Listen(view.buyClicked, [this] { Buy(); });
    // A change in ad supply only touches the ad button; the events below rebuild the data of the
    // whole popup.
    m_subscriptions.Listen(m_adDC->onAdAvailabilityChanged,
                           [this] { m_view->SetAdButtonsInteractable(m_adDC->IsAdAvailable()); });
    for (Event<>* change :
         {&m_boosterDC->onMidnigtBoostersReset, &m_viewEventController->OnStatModifiersUpdated})
        m_subscriptions.Listen(*change,
                               [this] { m_view->SetData(m_renderDataFactory->Create(m_currencyType)); });
    view.SetData(m_renderDataFactory->Create(m_currencyType));
    // Comes after SetData, which decides which cards are switched on and so take part.
    view.LetCardsArrive();
}

void BoosterPurchaseController::ClaimGenerated() {
    const auto claimed =
        m_boosterDC->ClaimBoosters(BoosterPurchaseRenderData::Factory::KindOf(m_currencyType));
    // The claim button belongs to the view, so the flight has to be started before Shutdown.
    if (claimed) m_rewardFlight->Show({*claimed}, &m_view->ClaimButton());
    Shutdown();
    m_onComplete();
}

void BoosterPurchaseController::WatchAd() {
    // The ad button also reports clicks while it is grey, so the supply is checked here once more.
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    Shutdown();
    const bool isForMine = m_currencyType == CurrencyType::OrcBooster;
    // This controller is gone by then.
    const auto claim = [isForMine, boosters = m_boosterDC.get(), flight = m_rewardFlight.get(),
                        onComplete = m_onComplete](const Object& button) {
        // A mine booster comes as a single reward to be wrapped in a list; the other branch
        // already returns what Show takes.
        if (isForMine)
            flight->Show({boosters->ClaimAdOrcBooster()}, &button);
        else
            flight->Show(boosters->ClaimAdProductionBooster(), &button);
        boosters->HandleCurrencyGiftCollected();
        onComplete();
    };
    // The AdController gets one booster of the chosen kind as its reward, also where the claim
    // itself brings a pair.
    m_entityControllerFactory->Create<AdController>()->Initialize(
        isForMine ? AdLocationId::OrcBooster : AdLocationId::ProductionBooster, Currency{m_currencyType, 1},
        claim);
}

void BoosterPurchaseController::Buy() {
    const CurrencyPack* pack = m_shopDC->GetCurrencyPack(m_currencyType, 0);
    if (!pack) return;
    if (m_shopDC->IsEventOver()) return m_toastController->ShowMessage("#UI_EVENT_OVER_UNPAID");
    // The popup stays open when gems are short: at a price of 50 and with 49 held, only the toast
    // appears.
    if (!m_inventoryDC->Has(CurrencyType::Premium, pack->price))
        return m_toastController->ShowMessage("#TOAST_NO_GEMS");
    Shutdown();
    m_messageController->AskToBuy({{UICurrencyItem::PictureOf(m_currencyType), pack->count.ToIdleString()}},
                                  "#SHOP_CONFIRM_PURCHASE", pack->price,
                                  [type = m_currencyType, shop = m_shopDC.get(),
                                   flight = m_rewardFlight.get(), onComplete = m_onComplete] {
                                      // The pack is looked up again at the moment of purchase, by
                                      // kind, and not kept from the time the question was asked.
                                      const std::optional<Currency> bought =
                                          shop->PurchasePack(*shop->GetCurrencyPack(type, 0));
                                      // Without a purchase there is no flight and onComplete isn't
                                      // called.
                                      if (!bought) return false;
                                      flight->Show({*bought});
                                      onComplete();
                                      return true;
                                  });
}

static const DeveloperCommand kOpenBoosterPurchase(
    "open BoosterPurchase", "where to get boosters of a kind", [](Services& game, CurrencyType type) {
        game.Get<EntityControllerFactory>().Create<BoosterPurchaseController>()->Initialize(type, [] {});
    });
