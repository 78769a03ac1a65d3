/*
 * Keeps the stock of free boosters, hands them out, and stops or lists the boosts they feed. A
 * repeating cooldown raises m_generated until each kind is full, and ClaimBoosters moves that
 * stock to the inventory. Ads and no-ads packs skip the stock and add to the inventory directly,
 * with counters that a daily cooldown clears. On loading, SetUpGenerator has to follow Initialize,
 * because both start the generator and the later call wins.
 */
#include "economy/boosts/BoostersDomainController.h"

#include "core/GameConstants.h"
#include "core/TimeProvider.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "services/ads/AdDomainController.h"

#include <algorithm>

namespace {
constexpr BoosterKind kKinds[] = {BoosterKind::Orc, BoosterKind::Refinery, BoosterKind::Production};

// The array follows the order of BoosterKind, as do all Counts; a kind that is added or moved
// there has to change here too.
CurrencyType CurrencyOf(BoosterKind kind) {
    constexpr CurrencyType kCurrencies[] = {CurrencyType::OrcBooster, CurrencyType::RefineryBooster,
                                            CurrencyType::ProductionBooster};
    return kCurrencies[static_cast<size_t>(kind)];
}
}    // namespace

void BoostersDomainController::Initialize() {
    m_midnightResetCooldown =
        m_subscriptions.Hold(m_cooldownController->CreateDailyCooldown([this] { MidnightReset(); }));
    // The first booster comes a full period from now, unless SetUpGenerator replaces this start
    // with a saved time.
    StartGenerator(m_cooldownController->Now().AddSeconds(m_gameConstants->boosterGenerationRateSeconds));
    m_adBoostMine.Initialize();
    m_adBoostCraft.Initialize();
    m_adBoostValorCraft.Initialize();
    for (CurrencyGift* gift : std::initializer_list<CurrencyGift*>{&m_coinsOrGemsGift, &m_coinsOrValorGift}) {
        gift->Initialize();
        m_subscriptions.Listen(gift->onCurrencyGiftCollected, [this] { HandleCurrencyGiftCollected(); });
    }
}

// Both craft boosts stop, whatever the current campaign. The saved ended boosts are dropped as
// well, so that none of them can go on later. Generator, ad counts and gifts stay as they are.
void BoostersDomainController::Reset() {
    m_adBoostMine.ForceStop();
    m_adBoostCraft.ForceStop();
    m_adBoostValorCraft.ForceStop();
    m_orcsBoost.ForceStop();
    m_refineryBoost.ForceStop();
    m_constructorBoost.ForceStop();
    m_endedBoosts = {};
}

// CraftBoost gives only the craft boost of the current campaign, so the other one is not checked
// here. The time is read once, which judges all boosts by the same moment; one that ends exactly
// now is over.
void BoostersDomainController::EndOverdueBoosts() {
    std::vector<BoostStatMod*> boosts = {&MineBoost(), &CraftBoost(), &m_refineryBoost, &m_constructorBoost};
    for (const int id : m_orcsBoost.GetBoostedMinesIds()) boosts.push_back(&m_orcsBoost.GetBooster(id));
    const DateTime now = m_timeProvider->ClientUTCTime();
    for (BoostStatMod* boost : boosts)
        if (boost->EndTime() <= now) boost->ForceStop();
    ResumeEndedBoosts();    // a server that answers late has set the clock right
}

// The pointers do not own the boosts: they hold only as long as the collection keeps its entries.
std::vector<BoostStatMod*> BoostersDomainController::BoostsOfMines() {
    std::vector<BoostStatMod*> boosts = {&m_adBoostMine};
    for (const auto& [id, boost] : m_orcsBoost.All()) boosts.push_back(boost.get());
    return boosts;
}

CurrencyGift& BoostersDomainController::CurrentCurrencyGift() {
    if (m_campaignDC->CurrentCampaignType() == CampaignType::Main) return m_coinsOrGemsGift;
    return m_coinsOrValorGift;
}

AdBoost& BoostersDomainController::CraftBoost() {
    if (m_campaignDC->CurrentCampaignType() == CampaignType::Main) return m_adBoostCraft;
    return m_adBoostValorCraft;
}

int BoostersDomainController::GeneratorCapacity(BoosterKind kind) const {
    return Counts{m_gameConstants->orcBoosterGeneratorCapacity,
                  m_gameConstants->refineryBoosterGeneratorCapacity,
                  m_gameConstants->productionBoosterGeneratorCapacity}[static_cast<size_t>(kind)];
}

int BoostersDomainController::MaxInventoryCount(BoosterKind kind) const {
    return Counts{m_gameConstants->maxInventoryOrcBoostCount, m_gameConstants->maxInventoryRefineryBoostCount,
                  m_gameConstants->maxInventoryProductionBoostCount}[static_cast<size_t>(kind)];
}

int BoostersDomainController::AdsDailyLimit(BoosterKind kind) const {
    return Counts{m_gameConstants->orcBoosterAdsDailyLimit, m_gameConstants->refineryBoosterAdsDailyLimit,
                  m_gameConstants->productionBoosterAdsDailyLimit}[static_cast<size_t>(kind)];
}

// The comparison is >= and not ==, because a loaded count may lie above the capacity and
// SetUpGenerator leaves it there.
bool BoostersDomainController::AllGeneratorsCapReached() const {
    return std::all_of(std::begin(kKinds), std::end(kKinds), [this](BoosterKind kind) {
        return BoostersGenerated(kind) >= GeneratorCapacity(kind);
    });
}

bool BoostersDomainController::AnyGeneratorCapReached() const {
    return std::any_of(std::begin(kKinds), std::end(kKinds), [this](BoosterKind kind) {
        return BoostersGenerated(kind) >= GeneratorCapacity(kind);
    });
}

Currency BoostersDomainController::Add(BoosterKind kind, const BigAmount& count) {
    const Currency boosters = {CurrencyOf(kind), count};
    m_inventoryDC->AddCurrency(boosters);
    return boosters;
}

// With a limit of 10, 8 in the wallet and 5 generated, room is 2: 2 are granted and 3 stay in the
// generator. Ads and packs add without looking at the limit, so room can be negative, which counts
// as full. An empty generator with room left gives a Currency of 0, not nullopt.
std::optional<Currency> BoostersDomainController::ClaimBoosters(BoosterKind kind) {
    const BigAmount room =
        BigAmount(MaxInventoryCount(kind)) - m_inventoryDC->GetCurrencyQuantity(CurrencyOf(kind));
    if (room < 1) return std::nullopt;
    int& generated = m_generated[static_cast<size_t>(kind)];
    const int granted = static_cast<int>(BigAmount::Min(room, generated).ToInt64());
    generated -= granted;
    const Currency boosters = Add(kind, granted);
    onBoostersGeneratedAmountChanged.Raise();
    return boosters;
}

Currency BoostersDomainController::ClaimAdOrcBooster() {
    ++m_adsViewed[static_cast<size_t>(BoosterKind::Orc)];
    return Add(BoosterKind::Orc, 1);
}

// One ad pays a booster of both kinds and counts as a view for both, so their counters rise
// together here.
std::vector<Currency> BoostersDomainController::ClaimAdProductionBooster() {
    std::vector<Currency> boosters;
    for (const BoosterKind kind : {BoosterKind::Refinery, BoosterKind::Production}) {
        ++m_adsViewed[static_cast<size_t>(kind)];
        boosters.push_back(Add(kind, 1));
    }
    return boosters;
}

std::vector<Currency> BoostersDomainController::ClaimDailyNoAdsBoosters() {
    if (DailyNoAdsBoostersOnCooldown() || !m_adDC->NoAdsEnabled()) return {};
    // Counted before the check below, so that this claim is included. With a limit of 3, the first
    // two claims start the timer and the third does not.
    ++m_dailyNoAdsBoostersClaimedCount;
    if (!DailyNoAdsBoostersAllClaimed())    // midnight brings the next one
        m_nextNoAdsBoosters.Start(m_gameConstants->dailyNoAdsBoostersCooldown);
    std::vector<Currency> boosters;
    for (const BoosterKind kind : kKinds) boosters.push_back(Add(kind, 1));
    return boosters;
}

bool BoostersDomainController::DailyNoAdsBoostersAllClaimed() const {
    return m_dailyNoAdsBoostersClaimedCount >= m_gameConstants->dailyNoAdsBoosterClaimLimit;
}

bool BoostersDomainController::DailyNoAdsBoostersOnCooldown() const {
    return m_nextNoAdsBoosters.IsRunning() || DailyNoAdsBoostersAllClaimed();
}

// Cancels the old cooldown first, otherwise two generators would run side by side and fill the
// stock twice as fast.
void BoostersDomainController::StartGenerator(DateTime firstInvoke) {
    m_cooldownController->CancelCooldown(m_generatorCooldown);
    m_generatorCooldown = m_subscriptions.Hold(m_cooldownController->CreateRepeatingCooldown(
        firstInvoke, static_cast<float>(m_gameConstants->boosterGenerationRateSeconds),
        [this] { GenerateBooster(); }));
}

void BoostersDomainController::GenerateBooster() {
    // When all kinds are full nothing changes, so listeners are not told. Otherwise each kind
    // below its own capacity gains one, even if another is full.
    if (AllGeneratorsCapReached()) return;
    for (const BoosterKind kind : kKinds)
        if (BoostersGenerated(kind) < GeneratorCapacity(kind)) ++m_generated[static_cast<size_t>(kind)];
    onBoostersGeneratedAmountChanged.Raise();
}

// The timer between two packs is not touched: one that started before midnight still has to run
// out.
void BoostersDomainController::MidnightReset() {
    m_adsViewed = {};
    m_dailyNoAdsBoostersClaimedCount = 0;
    onMidnigtBoostersReset.Raise();
}

void BoostersDomainController::SetUpGenerator(const Counts& generated, DateTime nextGeneration) {
    m_generated = generated;
    const int period = m_gameConstants->boosterGenerationRateSeconds;
    // A saved time further off than one period, as after the clock was put back, would hold up the
    // generator; the wait is cut to one period.
    nextGeneration = std::min(nextGeneration, m_timeProvider->ClientUTCTime().AddSeconds(period));
    // The + 1 below stands for nextGeneration itself, on top of the later events. With a period of
    // 900 and a count of 2, missed is 3 and the generator goes on at nextGeneration + 2700, in
    // step with the old rhythm.
    int missed = 0;
    if (nextGeneration <= m_timeProvider->ClientUTCTime())
        missed = m_timeProvider->CountEventsSince(nextGeneration, period) + 1;
    StartGenerator(nextGeneration.AddSeconds(static_cast<double>(period) * missed));
    for (const BoosterKind kind : kKinds) {
        // With 3 saved, a capacity of 5 and 10 missed, the count becomes min(3 + 5, 5) = 5. The
        // inner min keeps the sum small after a very long absence. The outer max keeps a saved 7
        // at 7 instead of cutting it to 5.
        int& count = m_generated[static_cast<size_t>(kind)];
        count = std::max(
            count, std::min(count + std::min(missed, GeneratorCapacity(kind)), GeneratorCapacity(kind)));
    }
}
