#pragma once

#include "core/AdLocationId.h"
#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <vector>

class AdDomainController;
class AnimatedCurrencyController;
class BoostersDomainController;
class EntityControllerFactory;
class InventoryDomainController;
class ShopDomainController;
class ShopFullView;
class ToastController;
class ValorGeneratorDomainController;
enum class BoosterKind;

// What the shop gives away: for nothing, for an ad, or to those who own no-ads. An ad may end when the shop
// has gone, so what follows needs nothing but services.
class ShopGifts {
public:
    void Listen(ShopFullView& view, Subscriptions& subscriptions);

private:
    using Claim = std::function<std::vector<Currency>()>;    // pays, and tells what

    void ClaimFreeSpinTokens();
    void ClaimSpinTokensForAd();
    void ClaimFreebie();
    void ClaimValor();
    void ClaimBoosterForAd(BoosterKind kind, AdLocationId location, Claim claim);
    void ClaimDailyBoosters();

    void Give(const std::vector<Currency>& gifts) const;    // into the wallet, with a show
    // The whole deed of an ad or of what stands in its place.
    std::function<void()> Collecting(Claim claim) const;
    void OfferAd(AdLocationId location, const Currency& reward, Claim claim) const;

    Injected<AdDomainController> m_adDC;
    Injected<AnimatedCurrencyController> m_animatedCurrencyController;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<ShopDomainController> m_shopDC;
    Injected<ToastController> m_toastController;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
};
