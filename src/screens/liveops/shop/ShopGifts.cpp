/*
 * Hands out the shop's gifts by two routes. Give adds a gift to the wallet itself, then shows it;
 * Collecting runs a claim that has already paid and shows what it returned. Ads go through
 * OfferAd, which hands the collecting step to an AdController, while no-ads owners run the same
 * step at once for spin tokens. Limits are tested at the tap, and a claim that returns nothing
 * ends without a show.
 */
#include "screens/liveops/shop/ShopGifts.h"

#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "presentation/EntityController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/RewardFlight.h"
#include "screens/economy/ad/AdController.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "services/ads/AdDomainController.h"

namespace {
const Currency kSpinTokens{CurrencyType::SpinToken, ShopSpinTokensController::tokensPerClaim};
}

void ShopGifts::Listen(ShopFullView& view, Subscriptions& subscriptions) {
    subscriptions.Listen(view.onSpinTokensFreeClaimClicked,
                         [this](const Object& button) { ClaimFreeSpinTokens(button); });
    subscriptions.Listen(view.onSpinTokensWatchAdClicked,
                         [this](const Object& button) { ClaimSpinTokensForAd(button); });
    subscriptions.Listen(view.onFreebieClicked, [this](const Object& button) { ClaimFreebie(button); });
    subscriptions.Listen(view.onValorClaimClicked, [this](const Object& button) { ClaimValor(button); });
    subscriptions.Listen(view.onDailyBoostersClaimClicked,
                         [this](const Object& button) { ClaimDailyBoosters(button); });
    // Booster claims capture the boosters service rather than `this`, since they may run after the
    // shop and this helper are gone. The single orc booster is wrapped in a list to fit Claim.
    subscriptions.Listen(view.onOrcBoosterWatchAdClicked, [this] {
        ClaimBoosterForAd(BoosterKind::Orc, AdLocationId::OrcBooster, [boosters = m_boostersDC.get()] {
            return std::vector{boosters->ClaimAdOrcBooster()};
        });
    });
    subscriptions.Listen(view.onProductionBoosterWatchAdClicked, [this] {
        ClaimBoosterForAd(BoosterKind::Production, AdLocationId::ProductionBooster,
                          [boosters = m_boostersDC.get()] { return boosters->ClaimAdProductionBooster(); });
    });
}

// Only for gifts not yet in the wallet. A gift that its claim has already paid would be added
// twice here.
void ShopGifts::Give(const std::vector<Currency>& gifts, const Object& button) const {
    for (const Currency& gift : gifts) m_inventoryDC->AddCurrency(gift);
    m_rewardFlight->Show(gifts, &button);
    m_shopDC->onShopUpdated.Raise();
}

void ShopGifts::ClaimFreeSpinTokens(const Object& button) {
    // Increment both tests the limit and counts the claim, so tokens are given only when it
    // succeeds.
    if (m_shopDC->SpinTokens().Free().Increment()) Give({kSpinTokens}, button);
}

void ShopGifts::ClaimSpinTokensForAd(const Object& button) {
    // Stands before the no-ads shortcut, so the limit holds for those who skip the ad as well.
    if (!m_shopDC->SpinTokens().ForAd().Incrementable())
        return m_toastController->ShowMessage("#TOAST_COME_BACK_LATER");
    const Claim claim = [shop = m_shopDC.get(), wallet = m_inventoryDC.get()]() -> std::vector<Currency> {
        // Counted when the claim runs, not at the tap: if the counter has filled up meanwhile, the
        // empty list means that nothing is paid or shown.
        if (!shop->SpinTokens().ForAd().Increment()) return {};
        wallet->AddCurrency(kSpinTokens);
        return {kSpinTokens};
    };
    // No-ads owners get the same claim without an ad, so count, payment and show stay alike on
    // both ways.
    if (m_adDC->NoAdsEnabled()) return Collecting(claim)(button);
    OfferAd(AdLocationId::SpinToken, kSpinTokens, claim);
}

void ShopGifts::ClaimFreebie(const Object& button) {
    if (const std::vector<Currency> freebie = m_shopDC->Freebies().ClaimFreebie(); !freebie.empty())
        Give(freebie, button);
}

void ShopGifts::ClaimValor(const Object& button) {
    const BigAmount valor = m_valorGeneratorDC->ClaimValor();
    // Less than one whole token ends here, with no flight and no redraw.
    if (valor < BigAmount(1)) return;
    // Shown directly and not through Give, which would add the valor to the wallet from here as
    // well.
    m_rewardFlight->Show({{CurrencyType::ValorToken, valor}}, &button);
    m_shopDC->onShopUpdated.Raise();
}

void ShopGifts::ClaimBoosterForAd(BoosterKind kind, AdLocationId location, Claim claim) {
    // With a limit of 3, the taps after 0, 1 and 2 views go on to the ad and the next one gets the
    // toast.
    if (m_boostersDC->AdsViewed(kind) >= m_boostersDC->AdsDailyLimit(kind))
        return m_toastController->ShowMessage("#TOAST_MAX_DAILY_VIEWS");
    const bool isOrc = kind == BoosterKind::Orc;
    // This is the reward the ad is offered with. What flies afterwards is the list the claim
    // returns.
    OfferAd(location, {isOrc ? CurrencyType::OrcBooster : CurrencyType::ProductionBooster, 1},
            std::move(claim));
}

void ShopGifts::ClaimDailyBoosters(const Object& button) {
    const Claim claim = [boosters = m_boostersDC.get()] { return boosters->ClaimDailyNoAdsBoosters(); };
    // Building the claim above does nothing yet; it runs only past this test.
    if (m_boostersDC->DailyNoAdsBoostersOnCooldown())
        return m_toastController->ShowMessage("#TOAST_ALREADY_CLAIMED");
    Collecting(claim)(button);
}

// Wraps a claim into one callback: claim, show, tell the boosters service, redraw. It holds only
// services and the claim, so it can outlive this object. The claim must have paid already, because
// nothing is added to the wallet here.
std::function<void(const Object& button)> ShopGifts::Collecting(Claim claim) const {
    return [flight = m_rewardFlight.get(), boosters = m_boostersDC.get(), shop = m_shopDC.get(),
            claim = std::move(claim)](const Object& button) {
        const std::vector<Currency> gifts = claim();
        // An empty list means the claim was refused, so neither the boosters service nor the shop
        // hears of it.
        if (gifts.empty()) return;
        flight->Show(gifts, &button);
        boosters->HandleCurrencyGiftCollected();
        shop->onShopUpdated.Raise();
    };
}

// Availability is asked at the tap, since the render data may have been made when things stood
// otherwise.
void ShopGifts::OfferAd(AdLocationId location, const Currency& reward, Claim claim) const {
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    m_entityControllerFactory->Create<AdController>()->Initialize(location, reward,
                                                                  Collecting(std::move(claim)));
}
