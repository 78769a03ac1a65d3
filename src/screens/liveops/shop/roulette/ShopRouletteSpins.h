#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

class AdDomainController;
class BoostersDomainController;
class InventoryDomainController;
class RewardFlight;
class ShopDomainController;
class ShopFullView;
class TelemetryDispatch;
class ToastController;
class UnseenRewards;

// Spins the shop's roulette. The prize is in the wallet before the strip begins to stop.
class ShopRouletteSpins {
public:
    void Listen(ShopFullView& view, Subscriptions& subscriptions);

private:
    void SpinForFree(ShopFullView& view);    // or for an ad
    void SpinForGems(ShopFullView& view);
    void Spin(ShopFullView& view);

    Injected<AdDomainController> m_adDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<RewardFlight> m_rewardFlight;
    Injected<ShopDomainController> m_shopDC;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<ToastController> m_toastController;
    Injected<UnseenRewards> m_unseenRewards;
};
