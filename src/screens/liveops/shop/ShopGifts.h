#pragma once

#include "core/AdLocationId.h"
#include "core/Currency.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"

#include <functional>
#include <vector>

class AdDomainController;
class BoostersDomainController;
class EntityControllerFactory;
class InventoryDomainController;
class Object;
class RewardFlight;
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

    void ClaimFreeSpinTokens(const Object& button);
    void ClaimSpinTokensForAd(const Object& button);
    void ClaimFreebie(const Object& button);
    void ClaimValor(const Object& button);
    void ClaimBoosterForAd(BoosterKind kind, AdLocationId location, Claim claim);
    void ClaimDailyBoosters(const Object& button);

    // Into the wallet, with a show.
    void Give(const std::vector<Currency>& gifts, const Object& button) const;
    // The whole deed of an ad or of what stands in its place.
    std::function<void(const Object& button)> Collecting(Claim claim) const;
    void OfferAd(AdLocationId location, const Currency& reward, Claim claim) const;

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<RewardFlight> m_rewardFlight;
    Injected<ShopDomainController> m_shopDC;
    Injected<ToastController> m_toastController;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
};
