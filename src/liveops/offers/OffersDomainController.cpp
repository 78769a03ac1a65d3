/*
 * Matches the table of offer definitions with the timed events that open and close them, filters
 * the result by campaign and sale, and pays out what a bought product brings. An offer and its
 * timed event are tied together by the name of the OfferType value. A finished purchase enters
 * through ApplyOfferInApp, which works out the content, closes the offer's event and then puts
 * each currency into the inventory. Whether an offer is open is kept by the timed events and the
 * lock on boosters by SessionPrefs; the offers that have already greeted the player are remembered
 * here.
 */
#include "liveops/offers/OffersDomainController.h"

#include "core/SessionPrefs.h"
#include "core/TelemetryDispatch.h"
#include "core/TelemetryRecords.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "engine/base/FindBy.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/events/TimedEventsController.h"
#include "liveops/offers/OfferEvents.h"
#include "liveops/shop/InAppProduct.h"
#include "liveops/shop/PaymentNotices.h"

#include <algorithm>
#include <array>

namespace {
// Read in both directions: IsSaleAvailable goes from offer to sale, WithoutSale goes back. The
// first match wins, so a product should stand in only one row.
struct Sale {
    InAppId offer, sale;
};
constexpr Sale kSales[] = {
    {InAppId::TowerOffer, InAppId::TowerOfferSale},
    {InAppId::AltarOffer, InAppId::AltarOfferSale},
    {InAppId::ThroneOffer, InAppId::ThroneOfferSale},
    {InAppId::TradeHallOffer, InAppId::TradeHallOfferSale},
    {InAppId::BarrackOffer, InAppId::BarrackOfferSale},
    {InAppId::CauldronOffer, InAppId::CauldronOfferSale},
    {InAppId::MinerStatueOffer, InAppId::MinerStatueOfferSale},
};

// The offer whose sale this is, or the product itself.
InAppId WithoutSale(InAppId product) {
    for (const Sale& sale : kSales)
        if (sale.sale == product) return sale.offer;
    // Callers may pass either kind of product: TowerOfferSale and TowerOffer both end up as
    // TowerOffer.
    return product;
}

// Four places are what the fullest pack needs, BoostersComboOffer with Premium and three boosters.
// Shorter packs leave places over, and GetPackContent drops them.
struct Pack {
    InAppId product;
    std::array<Currency, 4> content;    // as it is paid; unused places are Undefined
};

const std::vector<Pack>& Packs() {
    using enum CurrencyType;
    static const std::vector<Pack> kPacks = {
        {InAppId::BoostersMineOffer, {{{Premium, 250}, {OrcBooster, 25}}}},
        {InAppId::BoostersRefineryOffer, {{{Premium, 250}, {RefineryBooster, 20}}}},
        {InAppId::BoostersWorkshopOffer, {{{Premium, 210}, {ProductionBooster, 25}}}},
        {InAppId::BoostersProductionOffer,
         {{{Premium, 200}, {RefineryBooster, 30}, {ProductionBooster, 30}}}},
        {InAppId::BoostersComboOffer,
         {{{Premium, 300}, {OrcBooster, 25}, {RefineryBooster, 25}, {ProductionBooster, 25}}}},
        // Valor in seconds of what the event's mines bring.
        {InAppId::RedRockStarterPack, {{{SpinToken, 100}, {Premium, 100}}}},
        {InAppId::RedRockPack01, {{{SpinToken, 250}, {ScienceToken, 20}, {ValorToken, 240}}}},
        {InAppId::RedRockPack02, {{{SpinToken, 200}, {ScienceToken, 30}, {Premium, 200}}}},
        {InAppId::RedRockPack03, {{{SpinToken, 300}, {ScienceToken, 40}, {ValorToken, 240}}}},
        {InAppId::RedRockPack04, {{{SpinToken, 350}, {ScienceToken, 40}, {Premium, 200}}}},
        {InAppId::RedRockPack05, {{{SpinToken, 500}, {ScienceToken, 50}, {ValorToken, 480}}}},
    };
    return kPacks;
}

// Depends on the order of InAppId: the offers of boosters must stay together between these two
// values, or buying one won't set kBoostersOfferDisabled.
bool IsBoosterOffer(InAppId id) {
    return id >= InAppId::BoostersMineOffer && id <= InAppId::BoostersComboOffer;
}
// Depends on the order of InAppId as well. RedRockBooster is inside the range although Packs has
// no row for it, so its pack content is empty.
bool IsRedRockOffer(InAppId id) { return id >= InAppId::RedRockBooster && id <= InAppId::RedRockPack05; }
}    // namespace

void OffersDomainController::Initialize() {
    AddOfferEvents(m_services, *m_timedEventsController);
    // The handler doesn't look at which event changed, so changes of timed events that are no
    // offers are passed on too. Listeners have to ask again what is active.
    m_subscriptions.Listen(m_timedEventsController->onTimedEventStateChanged,
                           [this] { onOfferStateChanged.Raise(); });
}

// The name of the enum value is the key of the timed event, so renaming an OfferType also changes
// which event is looked up.
bool OffersDomainController::IsOfferActive(OfferType type) const {
    return m_timedEventsController->IsActive(EnumName(type));
}
std::optional<TimeSpan> OffersDomainController::GetTimeLeft(OfferType type) const {
    return m_timedEventsController->GetTimeLeft(EnumName(type));
}

std::optional<DateTime> OffersDomainController::GetEventEnd(OfferType type) const {
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    const OfferDefinition* offer = GetOffer(type);
    if (!event || !offer || offer->IsFor(CampaignType::Main)) return std::nullopt;
    return event->CampaignEndTime();
}

// What is for an event alone is worth nothing after it.
CampaignType OffersDomainController::CampaignOfOffers() const {
    return m_campaignDC->CurrentCampaign().IsEventOver() ? CampaignType::Undefined
                                                         : m_campaignDC->CurrentCampaignType();
}

bool OffersDomainController::IsSoldHere(InAppId inAppId) const {
    // Checks every definition instead of stopping at the first one with this product, because a
    // product may be listed for more than one campaign. Whether the offer is open plays no part.
    return std::ranges::any_of(OfferDefinition::All(), [&](const OfferDefinition& offer) {
        return offer.inAppId == WithoutSale(inAppId) && offer.IsFor(CampaignOfOffers());
    });
}

std::vector<const OfferDefinition*> OffersDomainController::GetActiveOffers() const {
    const CampaignType campaign = CampaignOfOffers();
    // While NoAdsDiscount is open it takes the place of NoAds, so the list doesn't show both.
    const bool isDiscounted = IsOfferActive(OfferType::NoAdsDiscount);
    std::vector<const OfferDefinition*> active;
    for (const OfferDefinition& offer : OfferDefinition::All())
        if (offer.IsFor(campaign) && IsOfferActive(offer.type) &&
            !(isDiscounted && offer.type == OfferType::NoAds))
            active.push_back(&offer);
    return active;
}

std::optional<OfferType> OffersDomainController::GetOfferBehind(OfferType type, int step) const {
    const std::vector<const OfferDefinition*> offers = GetActiveOffers();
    const auto here = std::ranges::find(offers, type, &OfferDefinition::type);
    if (offers.size() < 2 || here == offers.end()) return std::nullopt;
    // The size is added so that a step back from the first place stays above zero: with 3 offers,
    // index 0 and step -1 give (0 + 3 - 1) % 3 = 2, the last one. The sum is unsigned, so a step
    // must not go further back than the number of offers.
    return offers[(here - offers.begin() + offers.size() + step) % offers.size()]->type;
}

const OfferDefinition* OffersDomainController::GetOffer(OfferType type) const {
    return FindBy(OfferDefinition::All(), type, &OfferDefinition::type);
}

std::vector<OfferType> OffersDomainController::GetActiveOffersToShowOnGameStart() const {
    std::vector<const OfferDefinition*> offers = GetActiveOffers();
    std::erase_if(offers, [](const OfferDefinition* offer) { return !offer->showOnGameStart; });
    // Lower homeOrder comes first. The sort is stable, so offers with equal homeOrder keep the
    // order of the definitions.
    std::stable_sort(offers.begin(), offers.end(),
                     [](const auto* a, const auto* b) { return a->homeOrder < b->homeOrder; });
    std::vector<OfferType> types;
    for (const OfferDefinition* offer : offers) types.push_back(offer->type);
    return types;
}

// Taking an offer also marks it as greeted, so call this only when the greeting will really be
// shown. HasActiveOffersToShowOnGameStart ignores the marks and can still be true when this
// returns nothing.
std::optional<OfferType> OffersDomainController::TakeGreeting() {
    for (const OfferType type : GetActiveOffersToShowOnGameStart())
        if (m_greeted.insert(type).second) return type;
    return std::nullopt;
}

// None means that the offer is unknown or closed, or that the sale is locked. During a sale, an
// offer without a row in kSales yields its own product, so a result doesn't prove that the product
// differs.
std::optional<InAppId> OffersDomainController::IsSaleAvailable(OfferType type) const {
    const OfferDefinition* offer = GetOffer(type);
    if (!offer || !IsOfferActive(type) ||
        !m_featureLockController->IsFeatureUnlocked(LockableFeature::RuStoreSummerSale2026))
        return std::nullopt;
    for (const Sale& sale : kSales)
        if (sale.offer == offer->inAppId) return sale.sale;
    return offer->inAppId;
}

InAppId OffersDomainController::GetProduct(OfferType type) const {
    const OfferDefinition* offer = GetOffer(type);
    return IsSaleAvailable(type).value_or(offer ? offer->inAppId : InAppId::Undefined);
}

// Static, so it searches the definitions itself instead of calling GetOffer. Storage stands for no
// building: it comes back for an unknown offer, one that isn't of the Building kind, and a product
// without a building.
MapObjectType OffersDomainController::GetMapObjectType(OfferType type) {
    const OfferDefinition* offer = FindBy(OfferDefinition::All(), type, &OfferDefinition::type);
    return offer && offer->controllerType == OfferControllerType::Building
               ? InAppProduct::Find(offer->inAppId).building.value_or(MapObjectType::Storage)
               : MapObjectType::Storage;
}

// Does nothing while either event is open, even if the other one is passed, as the open event
// would lose its offers too.
void OffersDomainController::ForceStop(CampaignType campaign) {
    // All events sell the same.
    for (const CampaignType event : {CampaignType::Rocks, CampaignType::Cliffs})
        if (m_timedEventsController->IsOpen(EnumName(event))) return;
    for (const OfferDefinition& offer : OfferDefinition::All())
        if (offer.campaignType == campaign) m_timedEventsController->ForceStop(EnumName(offer.type));
}

// A building bought in a sale brings the same bonus as at full price, since the sale product is
// first turned back into its offer.
std::optional<Currency> OffersDomainController::GetBonus(InAppId inAppId) const {
    switch (WithoutSale(inAppId)) {
        case InAppId::TowerOffer:
            return Currency{CurrencyType::Premium, 400};
        case InAppId::AltarOffer:
        case InAppId::ThroneOffer:
        case InAppId::TradeHallOffer:
        case InAppId::BarrackOffer:
        case InAppId::CauldronOffer:
        case InAppId::MinerStatueOffer:
            return Currency{CurrencyType::Premium, 2000};
        default:
            return std::nullopt;
    }
}

// Unlike CampaignOfOffers, this doesn't ask whether the event is over, so a late purchase still
// counts as long as the current campaign is Rocks or Cliffs.
bool OffersDomainController::IsInRedRockCampaign() const {
    const CampaignType campaign = m_campaignDC->CurrentCampaignType();
    return campaign == CampaignType::Rocks || campaign == CampaignType::Cliffs;
}

std::vector<Currency> OffersDomainController::GetPackContent(InAppId inAppId) const {
    std::vector<Currency> content;
    for (const Pack& pack : Packs())
        if (pack.product == inAppId) content.assign(pack.content.begin(), pack.content.end());
    std::erase_if(content, [](const Currency& currency) { return currency.type == CurrencyType::Undefined; });
    const CustomCampaignController* event = m_campaignDC->CurrentCampaign().CustomCampaign();
    // The table holds valor as seconds, so 240 at a rate of 50 becomes 12000. A rate below 1
    // counts as 1, which keeps a pack from paying nothing before any mine works. Without an event
    // the 240 stays as it is.
    for (Currency& currency : content)
        if (currency.type == CurrencyType::ValorToken && event)
            currency.quantity *= BigAmount::Max(event->GetValorGenerationRate(), 1);
    return content;
}

void OffersDomainController::Deactivate(InAppId inAppId) {
    const InAppId product = WithoutSale(inAppId);
    // Buying either of the two closes both, so the other can't be offered afterwards.
    if (product == InAppId::NoAds || product == InAppId::NoAdsDiscount) {
        m_timedEventsController->Deactivate(EnumName(OfferType::NoAds));
        m_timedEventsController->Deactivate(EnumName(OfferType::NoAdsDiscount));
        return;
    }
    if (const OfferDefinition* offer = FindBy(OfferDefinition::All(), product, &OfferDefinition::inAppId))
        m_timedEventsController->Deactivate(EnumName(offer->type));
}

void OffersDomainController::ApplyOfferInApp(InAppId inAppId) {
    if (IsRedRockOffer(inAppId) && !IsInRedRockCampaign()) return;
    // No other offer of boosters until the next camp.
    if (IsBoosterOffer(inAppId)) m_sessionPrefs->SetBool(kBoostersOfferDisabled, true);
    // Worked out before anything is closed or paid, so the valor is counted at the rate that held
    // when the purchase arrived.
    const std::vector<Currency> content = GetPackContent(inAppId);
    Deactivate(inAppId);
    if (const std::optional<Currency> bonus = GetBonus(inAppId)) Pay(*bonus, true);
    for (const Currency& currency : content) Pay(currency, false);
    // The notice comes after all currencies are in the inventory and lists the pack alone. A
    // building's bonus isn't in it, so TowerOffer raises no notice here.
    if (!content.empty()) m_paymentNotices->onCurrencyPaid.Raise(content);
}

void OffersDomainController::Pay(const Currency& currency, bool isBuildingBonus) {
    using Source = HardCurrencyReceivedEvent::HardCurrencySource;
    m_inventoryDC->AddCurrency(currency);
    // Only Premium is reported. Whatever isn't a building's bonus goes out as BOOSTERIAP, Premium
    // from the Red Rock packs included.
    if (currency.type == CurrencyType::Premium)
        m_telemetry->SendObject(HardCurrencyReceivedEvent{
            isBuildingBonus ? Source::BUILDINGIAP : Source::BOOSTERIAP, currency.quantity});
}
