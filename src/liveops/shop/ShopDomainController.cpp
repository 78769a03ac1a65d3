/*
 * Sells goods for gems and for shells, hands them over, and tells which sections of the shop have
 * something free. A purchase for shells runs from Buy through IsForSale and the pouch to
 * HandleInAppPurchaseSuccess, which builds, grants, records the id and saves. A restored purchase
 * enters at that last method, so the helpers behind it can't count on the checks of IsForSale. The
 * list of purchased ids is shared: it bars a second sale of one-time products and decides whether
 * a gem pack still brings its bonus.
 */
#include "liveops/shop/ShopDomainController.h"

#include "core/ABTestDomainController.h"
#include "core/LocalizationManager.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/boosts/BoostersDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/MainCampWallet.h"
#include "engine/base/Contains.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/season/Season.h"
#include "liveops/season/SeasonDomainController.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/PaymentNotices.h"
#include "liveops/shop/PiggyBankController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "progression/chests/LootboxDomainController.h"
#include "services/Settings.h"
#include "services/ads/AdDomainController.h"
#include "services/saves/ProfileController.h"

#include <algorithm>

namespace {
// The fields are currency, id within that currency, count, price in gems and label. The label adds
// nothing to the count: the pack of 80 spin tokens with TEN_PERCENT pays exactly 80.
std::vector<CurrencyPack> CreateCurrencyPacks() {
    using enum CurrencyType;
    using enum CurrencyPack::BonusSize;
    return {
        {PerkToken, 0, 3, 197},
        {SkillToken, 0, 10, 150},
        {OrcBooster, 0, 10, 105},
        {RefineryBooster, 0, 10, 70},
        {ProductionBooster, 0, 10, 70},
        {ValorToken, 0, 50, 65},
        {ValorToken, 1, 200, 249},
        {ValorToken, 2, 600, 699},
        {SpinToken, 0, 20, 55},
        {SpinToken, 1, 80, 200, TEN_PERCENT},
        {SpinToken, 2, 100, 229, TWENTY_PERCENT},
    };
}

CurrencySpendReason ReasonFor(CurrencyType type) {
    switch (type) {
        case CurrencyType::SpinToken:
            return CurrencySpendReason::SpinTokenPack;
        case CurrencyType::ValorToken:
            return CurrencySpendReason::ValorPacks;
        case CurrencyType::OrcBooster:
        case CurrencyType::RefineryBooster:
        case CurrencyType::ProductionBooster:
            return CurrencySpendReason::BoostersPacks;
        default:
            return CurrencySpendReason::Undefined;
    }
}

// The unqualified names are telemetry items, which share their spelling with currencies; that is
// why the case labels have to be written with CurrencyType.
HardCurrencySpendEvent::Items TelemetryItemFor(const CurrencyPack& pack) {
    using enum HardCurrencySpendEvent::Items;
    constexpr HardCurrencySpendEvent::Items kValor[] = {Valor0, Valor1, Valor2};
    constexpr HardCurrencySpendEvent::Items kSpins[] = {SpinToken0, SpinToken1, SpinToken2};
    // Keeps the index within the three entries: ids 0 and 1 stand for themselves, and whatever
    // else comes, be it 2, 7 or -1, is reported as the third pack.
    const int place = pack.packId == 0 || pack.packId == 1 ? pack.packId : 2;
    switch (pack.type) {
        case CurrencyType::ValorToken:
            return kValor[place];
        case CurrencyType::SpinToken:
            return kSpins[place];
        case CurrencyType::OrcBooster:
            return OrcBooster;
        case CurrencyType::RefineryBooster:
            return RefineryBooster;
        case CurrencyType::ProductionBooster:
            return ProductionBooster;
        default:
            return Undefined;
    }
}
}    // namespace

ShopDomainController::ShopDomainController() : m_currencyPacks(CreateCurrencyPacks()) {}

// Has to run before ShopResetTime or ShopResetsIn is called, and so before the timers are saved:
// both dereference the cooldown that is created here.
void ShopDomainController::Initialize() {
    m_dailyShopResetCooldown =
        m_subscriptions.Hold(m_cooldownController->CreateDailyCooldown([this] { DailyShopReset(); }));
    m_subscriptions.Listen(m_shopSpinTokensController.onCooldownEnd, [this] { onShopUpdated.Raise(); });
    m_subscriptions.Listen(m_freebieController.onFreebieCountIncreased, [this] { onShopUpdated.Raise(); });
    m_pouch.Initialize();
}

// Gives back the claims of spin tokens but lets a running pause go on, since Reset is called
// without stopping cooldowns. The spins of the roulette keep their own timers and aren't touched
// by the new day.
void ShopDomainController::DailyShopReset() {
    m_shopSpinTokensController.Reset();
    onShopUpdated.Raise();
}

bool ShopDomainController::IsEventOver() const { return m_campaignDC->CurrentCampaign().IsEventOver(); }

std::vector<ShopSection> ShopDomainController::Sections() const {
    // A copy, because sections are struck out of it below while the definition of the campaign has
    // to stay whole.
    std::vector<ShopSection> sections = m_campaignDC->CurrentCampaign().Definition().shopSections;
    if (IsEventOver())
        std::erase_if(sections, [](ShopSection section) {
            return section == ShopSection::SpinTokensShop || section == ShopSection::EventResources;
        });
    return sections;
}

const std::vector<ShopDomainController::PremiumPack>& ShopDomainController::PremiumPacks() {
    static const std::vector<PremiumPack> kPacks = {
        {"tex.shopItem1", 300, 75, InAppId::InAppId01},   {"tex.shopItem2", 600, 120, InAppId::InAppId02},
        {"tex.shopItem3", 1400, 420, InAppId::InAppId03}, {"tex.shopItem4", 2200, 660, InAppId::InAppId04},
        {"tex.shopItem5", 4000, 800, InAppId::InAppId05}, {"tex.shopItem6", 8500, 2125, InAppId::InAppId06},
    };
    return kPacks;
}

// The pointer leads into m_currencyPacks, so a purchase through it lowers the count that later
// callers see. It holds as long as that vector isn't resized.
CurrencyPack* ShopDomainController::GetCurrencyPack(CurrencyType type, int packId) {
    const auto found =
        std::find_if(m_currencyPacks.begin(), m_currencyPacks.end(),
                     [&](const CurrencyPack& pack) { return pack.type == type && pack.packId == packId; });
    return found == m_currencyPacks.end() ? nullptr : &*found;
}

int ShopDomainController::GetBoosterPackPrice(int packId) {
    return packId == 0 ? 75 : packId == 1 ? 150 : packId == 2 ? 300 : 0;
}

// Doubles with each id: 3, 6 and 12 of each kind. The prices 75, 150 and 300 double as well, so
// one booster of each kind costs 25 gems in every pack. Call it only with an id that has a price,
// as a negative shift is undefined.
int ShopDomainController::GetBoosterPackSize(int packId) { return 3 << packId; }

std::vector<Currency> ShopDomainController::PurchaseBoosterPack(int packId) {
    const int price = GetBoosterPackPrice(packId);
    // A price of 0 marks an unknown id, and stopping here also keeps such an id away from the
    // shift in GetBoosterPackSize.
    if (IsEventOver() || price == 0 || !m_inventoryDC->Has(CurrencyType::Premium, price)) return {};
    m_inventoryDC->RemoveCurrency(CurrencyType::Premium, price, CurrencySpendReason::BoostersPacks);
    std::vector<Currency> bought;
    for (const CurrencyType type : boosterPackKinds) bought.push_back({type, GetBoosterPackSize(packId)});
    for (const Currency& boosters : bought) m_mainCampWallet->Add(boosters);
    return bought;
}

// Changes the given pack in place, so callers should pass the stored one from GetCurrencyPack and
// not a copy. The event comes last: its listeners find the currency paid in and purchasesLeft
// already lowered.
std::optional<Currency> ShopDomainController::PurchasePack(CurrencyPack& pack) {
    if (IsEventOver() || !m_inventoryDC->Has(CurrencyType::Premium, pack.price)) return std::nullopt;
    m_inventoryDC->RemoveCurrency(CurrencyType::Premium, pack.price, ReasonFor(pack.type));
    const Currency bought{pack.type, pack.count};
    m_inventoryDC->AddCurrency(bought);
    --pack.purchasesLeft;
    m_telemetry->SendObject(HardCurrencySpendEvent{TelemetryItemFor(pack), pack.price});
    onCurrencyPackPurchased.Raise(pack);
    return bought;
}

bool ShopDomainController::WasPurchased(InAppId inAppId) const { return Contains(m_purchasedIds, inAppId); }

// Takes out one entry, not all of them: a product bought three times still counts as purchased
// afterwards, with two entries left.
void ShopDomainController::_removePurchase(InAppId inAppId) {
    const auto found = std::find(m_purchasedIds.begin(), m_purchasedIds.end(), inAppId);
    if (found != m_purchasedIds.end()) m_purchasedIds.erase(found);
}

bool ShopDomainController::IsStoreFree() const { return (*m_settings)["store"].TextView() == "free"; }

// A product without a price in shells says so even when the store is free, matching IsForSale,
// which refuses it. Otherwise the text gets what the player has and then what it costs, such as 12
// and 35.
std::string ShopDomainController::GetPrice(InAppId inAppId) const {
    const int shells = InAppProduct::Find(inAppId).shells;
    if (shells == 0) return "N/A";
    if (IsStoreFree()) return "#AD_CLAIM";
    return m_localizationManager->LocalizeAndFormat("#STORE_PRICE", {m_pouch.Shells(), shells});
}

// First come the reasons that hold for every kind of product: no price, a one-time product already
// bought, a building that already stands. Then the grant decides, so that shells aren't taken for
// a pass or a piggy bank that would bring nothing.
bool ShopDomainController::IsForSale(InAppId inAppId) const {
    const InAppProduct& product = InAppProduct::Find(inAppId);
    if (product.shells == 0 || (product.isOneTime && WasPurchased(inAppId))) return false;
    if (product.building && m_buildingsDC->IsUnlocked(*product.building)) return false;
    const Season* season = m_seasonDC->CurrentSeason();
    switch (product.grant) {
        case InAppProduct::Grant::Offer:
            return m_offersDC->IsSoldHere(inAppId);
        case InAppProduct::Grant::PiggyBank:
            return m_piggyBankController->Initialized() && !IsEventOver() &&
                   m_piggyBankController->IsFull() && m_piggyBankController->GetInAppId() == inAppId;
        case InAppProduct::Grant::SeasonPass:
            return season && !season->IsFinished() && !season->PassPurchased();
        case InAppProduct::Grant::EventPass:
            return IsPassMissing();
        default:
            return true;
    }
}

// One event is enough: its reward table exists, its pass is still locked and it still owes the
// player something. The pass unlocks both events at once, so it stays on sale while either of them
// would gain from it.
bool ShopDomainController::IsPassMissing() const {
    constexpr CampaignType kEvents[] = {CampaignType::Rocks, CampaignType::Cliffs};
    return std::ranges::any_of(kEvents, [this](CampaignType event) {
        const auto rewards = m_campaignDC->GetRewardTable(event);
        return rewards && !rewards->PassUnlocked() && !m_campaignDC->OwesNothing(event);
    });
}

bool ShopDomainController::Buy(InAppId inAppId) {
    if (!IsForSale(inAppId)) return false;
    // The order matters: a free store never reaches Pay, and Pay takes shells only if there are
    // enough. Nothing after this line can refuse the purchase for lack of shells.
    if (!IsStoreFree() && !m_pouch.Pay(InAppProduct::Find(inAppId).shells)) return false;
    HandleInAppPurchaseSuccess(inAppId, false);
    return true;
}

void ShopDomainController::HandleInAppPurchaseSuccess(InAppId inAppId, bool restorePurchase) {
    const InAppProduct& product = InAppProduct::Find(inAppId);
    // Read before the id is recorded below; afterwards even a first purchase would look like a
    // repeated one and lose its bonus.
    const bool wasOwned = WasPurchased(inAppId);
    // A one-time product delivered twice changes nothing, and neither a save nor an event follows.
    // Other products go on and get another entry in the list.
    if (wasOwned && product.isOneTime) return;
    Build(product);
    Grant(product, wasOwned, restorePurchase);
    m_purchasedIds.push_back(inAppId);
    // Saves only after the grant and the record are in place, so that the saved game doesn't hold
    // one without the other.
    m_profileController->Save();
    // Shells are no money.
    if (!restorePurchase) m_telemetry->SendObject(InAppPurchaseEvent{EnumName(inAppId), 0, "USD"});
    onPurchaseSuccess.Raise();
}

void ShopDomainController::Build(const InAppProduct& product) {
    if (!product.building) return;
    // This building also boosts the spin bonus of the running event, so the campaign is checked
    // before CustomCampaign() is dereferenced.
    if (*product.building == MapObjectType::RedRockBooster) {
        const CampaignType campaign = m_campaignDC->CurrentCampaignType();
        if (campaign != CampaignType::Rocks && campaign != CampaignType::Cliffs) return;
        m_campaignDC->CurrentCampaign().CustomCampaign()->SpinBonus().ActivateBoost();
    }
    m_buildingsDC->UnlockBuilding(*product.building);
}

void ShopDomainController::Grant(const InAppProduct& product, bool wasOwned, bool restorePurchase) {
    switch (product.grant) {
        case InAppProduct::Grant::None:
            break;
        case InAppProduct::Grant::Offer:
            m_offersDC->ApplyOfferInApp(product.id);
            break;
        case InAppProduct::Grant::PiggyBank:
            // IsForSale asks this too, but a restored purchase doesn't pass through it.
            if (m_piggyBankController->Initialized())
                m_piggyBankController->OnPurchaseCompleted(product.id, restorePurchase);
            break;
        case InAppProduct::Grant::SeasonPass:
            m_seasonDC->SetPassPurchased();
            [[fallthrough]];    // it holds the passes of the events
        case InAppProduct::Grant::EventPass:
            m_campaignDC->SetPassPurchased(CampaignType::Rocks);
            m_campaignDC->SetPassPurchased(CampaignType::Cliffs);
            break;
        case InAppProduct::Grant::PremiumPack:
            for (const PremiumPack& pack : PremiumPacks())
                if (pack.inAppId == product.id) GrantPremiumPack(pack, wasOwned, restorePurchase);
            break;
    }
}

void ShopDomainController::GrantPremiumPack(const PremiumPack& pack, bool wasOwned, bool restorePurchase) {
    using Source = HardCurrencyReceivedEvent::HardCurrencySource;
    // The first purchase of the 300 pack pays 300 + 75 = 375 gems, a later one 300. Telemetry gets
    // the two parts as separate records, and they add up to what is paid in here.
    const Currency gems{CurrencyType::Premium, pack.quantity + (wasOwned ? 0 : pack.bonus)};
    m_inventoryDC->AddCurrency(gems);
    m_telemetry->SendObject(HardCurrencyReceivedEvent{Source::GEMSIAP, pack.quantity});
    if (!wasOwned) m_telemetry->SendObject(HardCurrencyReceivedEvent{Source::GEMSIAPBONUS, pack.bonus});
    // Exactly one of the two notices goes out, so listeners can tell gems delivered again from
    // gems just bought.
    if (restorePurchase)
        m_paymentNotices->onCurrencyPaid.Raise({gems});
    else
        m_paymentNotices->onGemsPurchased.Raise(gems);
}

bool ShopDomainController::SomethingFreeAvailable() const {
    const std::vector<ShopSection> sections = Sections();
    return std::any_of(sections.begin(), sections.end(),
                       [this](ShopSection section) { return IsSomethingFreeIn(section); });
}

// Gifts for an ad count as free here as well, so whatever makes AdGiftAvailable true makes
// SomethingFreeAvailable true.
bool ShopDomainController::IsSomethingFreeIn(ShopSection section) const {
    if (IsAdGiftFreeIn(section)) return true;
    switch (section) {
        case ShopSection::ChestShop:
            return m_lootboxDC->FreeChestAvailable();
        case ShopSection::BoostersShop:
            // A full generator counts only for players outside group A of this test.
            return m_boostersDC->AnyGeneratorCapReached() &&
                   !m_abTestDC->IsUserInGroupA(ABTestId::NO_GENERATOR);
        case ShopSection::RouletteShop:
            return !m_shopRouletteController.IsFreeSpinClaimed();
        case ShopSection::SpinTokensShop:
            return m_shopSpinTokensController.Free().Incrementable();
        case ShopSection::ValorGenerator:
            return m_valorGeneratorDC->CapReached();
        default:
            return false;
    }
}

bool ShopDomainController::AdGiftAvailable() const {
    const std::vector<ShopSection> sections = Sections();
    return std::any_of(sections.begin(), sections.end(),
                       [this](ShopSection section) { return IsAdGiftFreeIn(section); });
}

// Without NoAdsEnabled the answer is false for every section: a gift that still costs watching an
// ad isn't free.
bool ShopDomainController::IsAdGiftFreeIn(ShopSection section) const {
    if (!m_adDC->NoAdsEnabled()) return false;
    switch (section) {
        case ShopSection::ChestShop:
            return m_lootboxDC->AdChestAvailable();
        case ShopSection::BoostersShop:
            return !m_boostersDC->DailyNoAdsBoostersOnCooldown();
        case ShopSection::RouletteShop:
            return !m_shopRouletteController.IsAdSpinOnCooldown();
        case ShopSection::SpinTokensShop:
            return m_shopSpinTokensController.ForAd().Incrementable();
        default:
            return false;
    }
}
