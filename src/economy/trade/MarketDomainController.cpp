/*
 * Draws random price factors for unlocked items and applies them as stat modifiers. Two markets
 * are held: the current one, which is registered, and the next one, which is drawn ahead. The end
 * of a period and a forced refresh both go through ActivateNextMarket, which promotes the next
 * market and draws another. Nothing is drawn until a mine set is unlocked while the market feature
 * is open, or a saved market is set. Initialize must run before the time to the reset is asked
 * for, because it creates the cooldown.
 */
#include "economy/trade/MarketDomainController.h"

#include "core/GameConstants.h"
#include "core/Random.h"
#include "core/TimeProvider.h"
#include "data/GameDataDomainController.h"
#include "data/definitions/StatModifierHelper.h"
#include "economy/bonuses/StatModifierDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "engine/base/Contains.h"
#include "liveops/FeatureLockController.h"
#include "progression/trees/MapModifierController.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kPricePeriod = 28800;    // seconds
constexpr int kForcedRefreshes = 1;      // a period
// Applies to each group, however many members it has.
constexpr float kNoBonusChance = 0.25f;
constexpr size_t kCraftedItemsAGroup = 4;

struct BonusConfig {
    float multiplier, weight;
    int multiplierLevel;    // from which it can come up
};
// The weights are relative and needn't add up to 1; GetBonusTable scales them to chances.
constexpr BonusConfig kBonuses[] = {{0.33f, 0.25f, 0}, {0.5f, 0.25f, 0}, {2, 0.25f, 0}, {3, 0.25f, 0},
                                    {4, 0.05f, 1},     {5, 0.03f, 2},    {6, 0.01f, 3}};

std::optional<float> FindIn(const MarketDomainController::Market& market, ItemType type) {
    const float* bonus = market.Find(type);
    return bonus ? std::optional(*bonus) : std::nullopt;
}
}    // namespace

void MarketDomainController::Initialize() {
    m_cooldown = m_subscriptions.Hold(
        m_cooldownController->CreateCooldownEvery(kPricePeriod, [this] { RefreshMarket(); }));
    // The feature lock is checked again at each newly opened mine set, until the first market has
    // been drawn.
    m_subscriptions.Listen(m_mineDC->onMineSetUnlocked, [this](int) { TryToUnlockMarket(); });
}

void MarketDomainController::Reset() {
    m_marketGenerated = false;
    m_marketResetCounter = 0;
    m_marketData.Clear();
    m_nextMarketData.Clear();
    // With the market now empty, this takes the old factors out of the stat modifiers.
    UpdateMods();
}

std::optional<float> MarketDomainController::TryGetMarketBonus(ItemType type) const {
    return FindIn(m_marketData, type);
}

std::optional<float> MarketDomainController::TryGetNextMarketBonus(ItemType type) const {
    return FindIn(m_nextMarketData, type);
}

bool MarketDomainController::IsForceRefreshAvailable() const {
    return m_mapModController->IsFeatureUnlocked(MapFeature::MarketAccelerator) &&
           m_marketResetCounter < kForcedRefreshes;
}

void MarketDomainController::ForceRefreshMarket() {
    if (!IsForceRefreshAvailable()) return;
    // The cooldown is left alone, so the period still ends at its usual time. RefreshMarket then
    // sets the count back and moves on to the next market once more.
    ++m_marketResetCounter;
    ActivateNextMarket();
}

TimeSpan MarketDomainController::TimeToReset() const { return m_cooldownController->TimeLeft(*m_cooldown); }

void MarketDomainController::TryToUnlockMarket() {
    // Later mine sets must not replace a market that is already running or announced.
    if (m_marketGenerated || !m_featureLockController->IsFeatureUnlocked(LockableFeature::Market)) return;
    m_marketGenerated = true;
    m_marketData = GetRandomMarket();
    m_nextMarketData = GetRandomMarket();
    UpdateMods();
}

void MarketDomainController::RefreshMarket() {
    m_marketResetCounter = 0;
    ActivateNextMarket();
}

void MarketDomainController::ActivateNextMarket() {
    if (!m_marketGenerated || !m_featureLockController->IsFeatureUnlocked(LockableFeature::Market)) return;
    m_marketData = std::move(m_nextMarketData);
    // Drawn from what is unlocked now. Items and skills gained later have no effect on it and
    // count only from the following draw.
    m_nextMarketData = GetRandomMarket();
    UpdateMods();
}

void MarketDomainController::UpdateMods() {
    // The old list must be unregistered before it is cleared, since it is what tells the modifiers
    // to take out.
    m_statModsDC->Unregister(m_statMods);
    m_statMods.clear();
    for (const auto& [type, multiplier] : m_marketData)
        m_statMods.push_back(StatModifierHelper::ItemValue(multiplier, type));
    m_statModsDC->Register(m_statMods);
}

void MarketDomainController::SetMarket(DateTime nextResetTime, int resetCounter, Market market,
                                       Market nextMarket) {
    const double remaining = m_timeProvider->GetRemainingTime(nextResetTime).TotalSeconds();
    m_marketGenerated = true;
    // Forced refreshes of a period that has ended don't count against the new one.
    m_marketResetCounter = remaining > 0 ? resetCounter : 0;
    if (remaining > 0) {
        m_marketData = std::move(market);
        m_nextMarketData = std::move(nextMarket);
    } else {    // a refresh was missed: the market announced for then holds if its period still runs
        // With 3600 seconds left the saved pair is kept. At -3600 the announced market began an
        // hour ago and has seven to go, so it becomes the current one. At -30000 its period of
        // 28800 is over too, and both are drawn anew.
        m_marketData = remaining > -kPricePeriod ? std::move(nextMarket) : GetRandomMarket();
        m_nextMarketData = GetRandomMarket();
    }
    UpdateMods();
}

OrderedMap<float, float> MarketDomainController::GetBonusTable(int chanceUpgradeLevel,
                                                               int multiplierUpgradeLevel) {
    // Each level makes factors above 1 a tenth likelier by weight and the others a tenth less.
    // Levels beyond 3 add nothing.
    const float shift = static_cast<float>(std::clamp(chanceUpgradeLevel, 0, 3)) * 0.1f;
    OrderedMap<float, float> table;
    float total = 0;
    for (const BonusConfig& bonus : kBonuses) {
        if (bonus.multiplierLevel > multiplierUpgradeLevel) continue;
        const float weight = (bonus.multiplier > 1 ? 1 + shift : 1 - shift) * bonus.weight;
        table[bonus.multiplier] = weight;
        total += weight;
    }
    // Turns weights into chances that add up to 1. At chance level 2 and multiplier level 1 the
    // weights are 0.2, 0.2, 0.3, 0.3 and 0.06, together 1.06, so the factor 4 comes up with about
    // 0.057.
    for (auto& [multiplier, weight] : table) weight /= total;
    return table;
}

// The number of unlocked skills makes the level, not which ones they are: the first and third
// alone give level 2.
OrderedMap<float, float> MarketDomainController::GetBonusTable() const {
    return GetBonusTable(CountUnlocked({MapFeature::MarketBetterChances1, MapFeature::MarketBetterChances2,
                                        MapFeature::MarketBetterChances3}),
                         CountUnlocked({MapFeature::MarketMoreBonuses1, MapFeature::MarketMoreBonuses2,
                                        MapFeature::MarketMoreBonuses3}));
}

int MarketDomainController::CountUnlocked(std::initializer_list<MapFeature> features) const {
    return static_cast<int>(std::count_if(features.begin(), features.end(), [this](MapFeature feature) {
        return m_mapModController->IsFeatureUnlocked(feature);
    }));
}

// Of each small group of related items at most one changes its price: ores and bars by tier, crafted items by
// fours.
MarketDomainController::Market MarketDomainController::GetRandomMarket() const {
    std::vector<ItemType> unlocked = m_mineDC->GetAllTimeUnlockedOre();
    const std::vector<ItemType> items = m_productionDC->GetAllTimeUnlockedItems();
    unlocked.insert(unlocked.end(), items.begin(), items.end());

    using Groups = OrderedMap<int, std::vector<ItemType>>;
    // Kept apart by producer, so that equal tiers of different producers don't fall into one
    // group.
    OrderedMap<ItemProducerType, Groups> groups;
    OrderedMap<ItemProducerType, size_t> counts;
    for (const ItemDefinition& item :
         m_gameDataDC->GetItemDefinitions(m_gameConstants->defaultCampaignType)) {
        if (!Contains(unlocked, item.type)) continue;
        // Only unlocked items are counted, in the order of the definitions. Nine crafted items
        // form groups of 4, 4 and 1, and unlocking one early in the order moves the later ones
        // along.
        const size_t place = counts[item.itemProducer]++;
        const int group = item.itemProducer == ItemProducerType::Constructor
                              ? static_cast<int>(place / kCraftedItemsAGroup)
                              : static_cast<int>(item.tier);
        groups[item.itemProducer][group].push_back(item.type);
    }

    Market market;
    for (const auto& [producer, byGroup] : groups)
        for (const auto& [group, members] : byGroup) AddBonusFor(members, market);
    return market;
}

void MarketDomainController::AddBonusFor(std::span<const ItemType> group, Market& market) const {
    // Small groups get a bonus less often, so a lone item isn't favoured over one that shares its
    // group. With rolls spread evenly from 0 to 1, a full group passes with 0.75, a group of two
    // with 0.75 * 0.5 = 0.375, and a single item with 0.75 * 0.25 = 0.1875.
    const float missing =
        static_cast<float>(kCraftedItemsAGroup - std::min(group.size(), kCraftedItemsAGroup));
    if (m_random->Range(0, 1) < kNoBonusChance || m_random->Range(0, 1) < missing * 0.25f) return;
    const ItemType type = m_random->TakeRandom(group);
    market[type] = m_random->TakeWeightedRandomItem(GetBonusTable());
}
