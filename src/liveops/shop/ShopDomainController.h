#pragma once

#include "core/CooldownController.h"
#include "engine/base/Event.h"
#include "engine/base/Services.h"
#include "liveops/shop/FreebieController.h"
#include "liveops/shop/ShellPouch.h"
#include "liveops/shop/ShopPacks.h"
#include "liveops/shop/ShopRouletteController.h"
#include "liveops/shop/ShopSpinTokensController.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

class ABTestDomainController;
class AdDomainController;
class BoostersDomainController;
class BuildingsDomainController;
class CampaignDomainController;
class InventoryDomainController;
class LocalizationManager;
class LootboxDomainController;
class MainCampWallet;
class OffersDomainController;
class PaymentNotices;
class PiggyBankController;
class ProfileController;
class SeasonDomainController;
class Settings;
class TelemetryDispatch;
class ValorGeneratorDomainController;
enum class ShopSection;
struct InAppProduct;

// What the shop sells, for how much, and what the player gets for it. Nothing is sold for money: what is
// worth saving for costs shells, which the shop gives away by itself.
class ShopDomainController {
public:
    using PremiumPack = ShopItem<InAppId>;

    ShopDomainController();
    void Initialize();

    // What the shop of the current campaign holds. An event that is over sells nothing for itself any more:
    // its purse is about to go.
    std::vector<ShopSection> Sections() const;
    bool IsEventOver() const;

    // For gems.
    static const std::vector<PremiumPack>& PremiumPacks();
    CurrencyPack* GetCurrencyPack(CurrencyType type, int packId);    // none if there is no such pack
    // None, and nothing changes, without enough gems, and when the event is over. Screens don't sell a pack
    // of which none is left.
    std::optional<Currency> PurchasePack(CurrencyPack& pack);
    // So many of each of the three boosters, for the main camp: events have no use for them. Nothing comes,
    // and nothing changes, without enough gems.
    static constexpr int boosterPackCount = 3;
    static int GetBoosterPackSize(int packId);    // of each kind
    static constexpr CurrencyType boosterPackKinds[] = {
        CurrencyType::OrcBooster, CurrencyType::RefineryBooster, CurrencyType::ProductionBooster};
    static int GetBoosterPackPrice(int packId);    // 0 if there is no such pack
    std::vector<Currency> PurchaseBoosterPack(int packId);
    static constexpr int orcBoosterPrice = 35, coinsBoosterPrice = 45, productionBoosterPrice = 65,
                         timeBoosterPrice = 65;

    // For shells.
    ShellPouch& Pouch() { return m_pouch; }
    bool IsStoreFree() const;                       // by the settings: everything is handed over for nothing
    std::string GetPrice(InAppId inAppId) const;    // what its button says
    bool IsForSale(InAppId inAppId) const;          // false if nothing would come of buying it here and now
    // Takes the shells and grants the product, both in the same save. False, and nothing changes, without
    // enough shells and when it isn't for sale.
    bool Buy(InAppId inAppId);
    // Grants what has been paid. Restored: an earlier purchase is delivered again.
    void HandleInAppPurchaseSuccess(InAppId inAppId, bool restorePurchase);
    bool WasPurchased(InAppId inAppId) const;
    const std::vector<InAppId>& PurchasedIds() const { return m_purchasedIds; }    // each as often as bought
    void SetPurchasedIds(std::vector<InAppId> ids) { m_purchasedIds = std::move(ids); }
    void _removePurchase(InAppId inAppId);    // developers only

    // For nothing.
    ShopRouletteController& Roulette() { return m_shopRouletteController; }
    ShopSpinTokensController& SpinTokens() { return m_shopSpinTokensController; }
    FreebieController& Freebies() { return m_freebieController; }
    // In what the current campaign's shop shows. Gifts for an ad are free with the Quiet Den.
    bool SomethingFreeAvailable() const;
    bool AdGiftAvailable() const;
    DateTime ShopResetTime() const { return m_dailyShopResetCooldown->EndTime(); }    // UTC
    TimeSpan ShopResetsIn() const { return m_cooldownController->TimeLeft(*m_dailyShopResetCooldown); }

    Event<> onPurchaseSuccess;
    Event<> onShopUpdated;    // something may be there again
    Event<const CurrencyPack&> onCurrencyPackPurchased;

private:
    void DailyShopReset();
    bool IsPassMissing() const;    // at some event where the player was
    void Build(const InAppProduct& product);
    void Grant(const InAppProduct& product, bool wasOwned, bool restorePurchase);
    void GrantPremiumPack(const PremiumPack& pack, bool wasOwned, bool restorePurchase);
    bool IsSomethingFreeIn(ShopSection section) const;
    bool IsAdGiftFreeIn(ShopSection section) const;

    Injected<AdDomainController> m_adDC;
    Injected<InventoryDomainController> m_inventoryDC;
    Injected<OffersDomainController> m_offersDC;
    Injected<ProfileController> m_profileController;
    Injected<TelemetryDispatch> m_telemetry;
    Injected<CooldownController> m_cooldownController;
    Injected<PiggyBankController> m_piggyBankController;
    Injected<CampaignDomainController> m_campaignDC;
    Injected<PaymentNotices> m_paymentNotices;
    Injected<BuildingsDomainController> m_buildingsDC;
    Injected<SeasonDomainController> m_seasonDC;
    Injected<ValorGeneratorDomainController> m_valorGeneratorDC;
    Injected<BoostersDomainController> m_boostersDC;
    Injected<ABTestDomainController> m_abTestDC;
    Injected<LootboxDomainController> m_lootboxDC;
    Injected<MainCampWallet> m_mainCampWallet;
    Injected<Settings> m_settings;
    Injected<LocalizationManager> m_localizationManager;

    std::vector<InAppId> m_purchasedIds;
    std::vector<CurrencyPack> m_currencyPacks;
    ShopRouletteController m_shopRouletteController;
    ShopSpinTokensController m_shopSpinTokensController;
    FreebieController m_freebieController;
    ShellPouch m_pouch;

    Subscriptions m_subscriptions;
    std::shared_ptr<Cooldown> m_dailyShopResetCooldown;
};
