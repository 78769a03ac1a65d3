#pragma once

#include "presentation/ViewOwner.h"
#include "screens/economy/boosts/BoosterPurchaseView.h"

class MessageController;
class RewardFlight;
class ToastController;
class ViewEventController;

// Where to get boosters of the kind that has run out.
class BoosterPurchaseController : public ViewOwner<BoosterPurchaseView> {
public:
    // OrcBooster, RefineryBooster or ProductionBooster; nothing opens for any other currency. The callback
    // comes when the player has got some.
    void Initialize(CurrencyType type, Done onComplete);

private:
    void ShowData(BoosterPurchaseView& view) override;
    void ClaimGenerated();
    void WatchAd();
    void Buy();

    Injected<AdDomainController> m_adDC;
    Injected<BoosterPurchaseRenderData::Factory> m_renderDataFactory;
    Injected<BoostersDomainController> m_boosterDC;
    Injected<EntityControllerFactory> m_entityControllerFactory;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MessageController> m_messageController;
    Injected<RewardFlight> m_rewardFlight;
    Injected<ShopDomainController> m_shopDC;
    Injected<ToastController> m_toastController;
    Injected<ViewEventController> m_viewEventController;

    CurrencyType m_currencyType = CurrencyType::Undefined;
    Done m_onComplete;

    HAS_FIELDS(BoosterPurchaseController);
};
