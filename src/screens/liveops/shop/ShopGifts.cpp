#include "screens/liveops/shop/ShopGifts.h"

#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "liveops/shop/ShopDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "presentation/EntityController.h"
#include "presentation/ToastController.h"
#include "presentation/currency/AnimatedCurrencyController.h"
#include "screens/economy/ad/AdController.h"
#include "screens/liveops/shop/ShopFullView.h"
#include "services/ads/AdDomainController.h"

namespace {
const Currency kSpinTokens{CurrencyType::SpinToken, ShopSpinTokensController::tokensPerClaim};
}

void ShopGifts::Listen(ShopFullView& view, Subscriptions& subscriptions) {
    subscriptions.Listen(view.onSpinTokensFreeClaimClicked, [this] { ClaimFreeSpinTokens(); });
    subscriptions.Listen(view.onSpinTokensWatchAdClicked, [this] { ClaimSpinTokensForAd(); });
    subscriptions.Listen(view.onFreebieClicked, [this] { ClaimFreebie(); });
    subscriptions.Listen(view.onValorClaimClicked, [this] { ClaimValor(); });
    subscriptions.Listen(view.onDailyBoostersClaimClicked, [this] { ClaimDailyBoosters(); });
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

void ShopGifts::Give(const std::vector<Currency>& gifts) const {
    for (const Currency& gift : gifts) m_inventoryDC->AddCurrency(gift);
    m_animatedCurrencyController->Show(gifts);
    m_shopDC->onShopUpdated.Raise();
}

void ShopGifts::ClaimFreeSpinTokens() {
    if (m_shopDC->SpinTokens().Free().Increment()) Give({kSpinTokens});
}

void ShopGifts::ClaimSpinTokensForAd() {
    if (!m_shopDC->SpinTokens().ForAd().Incrementable())
        return m_toastController->ShowMessage("#TOAST_COME_BACK_LATER");
    const Claim claim = [shop = m_shopDC.get(), wallet = m_inventoryDC.get()]() -> std::vector<Currency> {
        if (!shop->SpinTokens().ForAd().Increment()) return {};
        wallet->AddCurrency(kSpinTokens);
        return {kSpinTokens};
    };
    if (m_adDC->NoAdsEnabled()) return Collecting(claim)();
    OfferAd(AdLocationId::SpinToken, kSpinTokens, claim);
}

void ShopGifts::ClaimFreebie() {
    if (const std::vector<Currency> freebie = m_shopDC->Freebies().ClaimFreebie(); !freebie.empty())
        Give(freebie);
}

void ShopGifts::ClaimValor() {
    const BigAmount valor = m_valorGeneratorDC->ClaimValor();
    if (valor < BigAmount(1)) return;
    m_animatedCurrencyController->Show(Currency{CurrencyType::ValorToken, valor});
    m_shopDC->onShopUpdated.Raise();
}

void ShopGifts::ClaimBoosterForAd(BoosterKind kind, AdLocationId location, Claim claim) {
    if (m_boostersDC->AdsViewed(kind) >= m_boostersDC->AdsDailyLimit(kind))
        return m_toastController->ShowMessage("#TOAST_MAX_DAILY_VIEWS");
    const bool isOrc = kind == BoosterKind::Orc;
    OfferAd(location, {isOrc ? CurrencyType::OrcBooster : CurrencyType::ProductionBooster, 1},
            std::move(claim));
}

void ShopGifts::ClaimDailyBoosters() {
    const Claim claim = [boosters = m_boostersDC.get()] { return boosters->ClaimDailyNoAdsBoosters(); };
    if (m_boostersDC->DailyNoAdsBoostersOnCooldown())
        return m_toastController->ShowMessage("#TOAST_ALREADY_CLAIMED");
    Collecting(claim)();
}

std::function<void()> ShopGifts::Collecting(Claim claim) const {
    return [fly = m_animatedCurrencyController.get(), boosters = m_boostersDC.get(), shop = m_shopDC.get(),
            claim = std::move(claim)] {
        const std::vector<Currency> gifts = claim();
        if (gifts.empty()) return;
        fly->Show(gifts);
        boosters->HandleCurrencyGiftCollected();
        shop->onShopUpdated.Raise();
    };
}

void ShopGifts::OfferAd(AdLocationId location, const Currency& reward, Claim claim) const {
    if (!m_adDC->IsAdAvailable()) return m_toastController->ShowMessage("#TOAST_AD_NOT_READY");
    m_entityControllerFactory->Create<AdController>()->Initialize(location, reward,
                                                                  Collecting(std::move(claim)));
}
