#pragma once

#include "engine/base/Event.h"
#include "engine/base/Services.h"

class CampaignTables;
class GemUpgradesDomainController;
class InventoryDomainController;
class MessageController;
class RewardFlight;
class ShopDomainController;
class ShopFullView;
class ToastController;
struct CurrencyPack;

// What the shop sells for gems: packs, after asking once, and lasting upgrades. The question may be answered
// when the shop has gone, so what follows needs nothing but services.
class ShopGemSales {
public:
    void Listen(ShopFullView& view, Subscriptions& subscriptions);

private:
    void SellPack(const CurrencyPack& pack);
    void SellBoosters(int packId);
    void SellUpgrade(int index);
    bool CanPay(int price) const;    // else says so

    Injected<GemUpgradesDomainController> m_gemUpgradesDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<MessageController> m_messageController;
    Injected<RewardFlight> m_rewardFlight;
    Injected<ShopDomainController> m_shopDC;
    Injected<CampaignTables> m_tables;
    Injected<ToastController> m_toastController;
};
