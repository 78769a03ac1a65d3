/*
 * Works out what a built mine digs, carries and costs, and moves ore from the rock to the heap and
 * from the heap to the porter. The base value of a stat comes from its level, and the registry of
 * bonuses is asked anew at every call, so no result goes stale when bonuses change. Digging and
 * carrying are separate: Dig fills the heap, and TransferItemsToShip takes from it at each visit.
 * Both follow the mine's own list of ores, which skills may alter without touching the definition.
 */
#include "economy/mines/Mine.h"

#include "economy/bonuses/StatModifierDomainController.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <numeric>

namespace {
constexpr int kLevelsPerTier = 10;
}

Mine::Mine(const MineDefinition& definition, ItemCollection storage,
           const StatModifierDomainController& bonuses)
    : m_definition(&definition),
      m_statModifierDC(&bonuses),
      m_miningRate(definition.miningRate, kLevelsPerTier, 0),
      m_shippingSpeed(definition.shippingSpeed),
      m_loadCapacity(definition.loadCapacity),
      m_minableItems(definition.minableItems),
      m_storage(std::move(storage)) {
    for (const MinableItem& ore : m_minableItems) m_storage.AddItem(ore.type, 0);
}

bool Mine::IsItemMinable(ItemType type) const {
    return std::any_of(m_minableItems.begin(), m_minableItems.end(),
                       [type](const MinableItem& ore) { return ore.type == type; });
}

// Has to pair the stats as LevelsOf does, or a bonus would land on the wrong levels. In both,
// whatever is neither mining rate nor shipping speed counts as load capacity.
ModifiableStat Mine::Translate(MineStat stat) {
    switch (stat) {
        case MineStat::MiningRate:
            return ModifiableStat::MineMiningRate;
        case MineStat::ShippingSpeed:
            return ModifiableStat::MineShippingSpeed;
        default:
            return ModifiableStat::MineLoadCapacity;
    }
}

// The overload for changes casts away the const of this result, so it has to refer to a member of
// the mine and not to a copy.
const Mine::Levels& Mine::LevelsOf(MineStat stat) const {
    switch (stat) {
        case MineStat::MiningRate:
            return m_miningRate;
        case MineStat::ShippingSpeed:
            return m_shippingSpeed;
        default:
            return m_loadCapacity;
    }
}

float Mine::GetStat(MineStat stat) const {
    return m_statModifierDC->GetModifiedValue(*this, Translate(stat), LevelsOf(stat).Value());
}

float Mine::GetNextLevelStat(MineStat stat) const {
    return m_statModifierDC->GetModifiedValue(*this, Translate(stat), LevelsOf(stat).NextLevelValue());
}

float Mine::GetLoadCapacity() const { return std::trunc(GetStat(MineStat::LoadCapacity)); }

float Mine::RoundTravelTime() const { return 2 * Distance() / GetShippingSpeed(); }

// With a capacity of 30, a distance of 60 and a speed of 4, a round trip takes 2 * 60 / 4 = 30
// seconds, which makes 1 unit a second.
BigAmount Mine::ShippingRateOf(float loadCapacity) const {
    return BigAmount(loadCapacity / RoundTravelTime());
}
BigAmount Mine::GetShippingRate() const { return ShippingRateOf(GetStat(MineStat::LoadCapacity)); }
BigAmount Mine::GetNextShippingRate() const {
    // Only the capacity moves up a level here; the travel time stays that of the present speed.
    return ShippingRateOf(GetNextLevelStat(MineStat::LoadCapacity));
}

void Mine::GetItemRatesPerSecond(ItemCollection& result) const {
    float left = GetShippingRate().ToFloat();
    const float rate = GetMiningRate();
    // Goes from the last ore to the first, as loading does, so the first ores are the ones left
    // behind. With 5 carried and 8 dug a second at yields of 0.5 each, the last ore gets 4 and the
    // first only the remaining 1.
    for (auto ore = m_minableItems.rbegin(); ore != m_minableItems.rend(); ++ore) {
        const float dug = rate * ore->yield;
        result.AddItem(ore->type, std::min(dug, left));
        if (dug >= left) return;
        left -= dug;
    }
}

BigAmount Mine::GetUpgradeCost(MineStat stat) const {
    return m_statModifierDC->GetPrice(*this, ModifiableStat::MineUpgradePrice, LevelsOf(stat).UpgradePrice());
}

float Mine::GetNextTierValueMultiplier(MineStat stat) const {
    const Levels& levels = LevelsOf(stat);
    const int next = levels.GetNextTierLevel();
    // Compares the first level of the next tier with the level just below it: 40 after 20 gives 2.
    // Without a next tier the factor is 1, and that test also keeps the index from going below
    // zero. Bonuses are left out.
    return next < 1 ? 1 : levels.GetValue(next) / levels.GetValue(next - 1);
}

void Mine::Dig(float seconds) {
    const float rate = GetMiningRate();
    for (const MinableItem& ore : m_minableItems) m_storage.AddItem(ore.type, rate * ore.yield * seconds);
}

void Mine::TransferItemsToShip(ItemCollection& cargo) {
    float room = GetLoadCapacity();
    for (auto ore = m_minableItems.rbegin(); ore != m_minableItems.rend(); ++ore) {
        // Only whole units leave; the fraction stays in the heap and adds up with later digging.
        // With room for 10, a last ore at 3.7 gives 3 and leaves room for 7 of the one before it.
        const float available = std::trunc(m_storage.GetItemQuantity(ore->type));
        const float taken = std::min(available, room);
        m_storage.RemoveItem(ore->type, taken);
        cargo.AddItem(ore->type, taken);
        if (available >= room) return;
        room -= taken;
    }
}

Currency Mine::GetCurrencyGenerationRate() const {
    Currency rate = m_currencyGenerator->GetRate(m_miningRate.Level());
    // The registry modifies a base of 1, so what comes back serves as a factor on the rate.
    rate.quantity *= m_statModifierDC->GetGlobalModifiedValue(ModifiableStat::ValorGenerationRateEvent, 1);
    return rate;
}

Currency Mine::GetCurrencyGenerated(float seconds) const {
    Currency generated = GetCurrencyGenerationRate();
    generated.quantity *= seconds;
    return generated;
}

void Mine::ReplaceMinableItem(ItemType oldType, ItemType newType) {
    // Equal types have to stop here: the ore would be merged with itself and erased, and its heap
    // removed below.
    if (newType == ItemType::Undefined || oldType == newType) return;
    const auto old = std::ranges::find(m_minableItems, oldType, &MinableItem::type);
    if (const auto same = std::ranges::find(m_minableItems, newType, &MinableItem::type);
        old != m_minableItems.end() && same != m_minableItems.end()) {
        // Merging keeps the total yield: 0.3 and 0.2 become 0.5. It comes before the erase, which
        // may invalidate the iterator to the other ore.
        same->yield += old->yield;
        m_minableItems.erase(old);
    } else if (old != m_minableItems.end()) {
        old->type = newType;
    }
    const float stored = m_storage.GetItemQuantity(oldType);
    m_storage.AddItem(newType, stored);
    m_storage.RemoveAll(oldType);
}

void Mine::RemoveMinableItem(ItemType type) {
    std::vector<MinableItem> kept;
    std::copy_if(m_minableItems.begin(), m_minableItems.end(), std::back_inserter(kept),
                 [type](const MinableItem& ore) { return ore.type != type; });
    const float sum =
        std::accumulate(kept.begin(), kept.end(), 0.0f,
                        [](float yields, const MinableItem& ore) { return yields + ore.yield; });
    if (!(sum > std::numeric_limits<float>::min())) return;    // nothing would be left to dig
    // Scales the rest so that the yields add up to 1 again: after 0.2 is removed, 0.5 and 0.3
    // become 0.625 and 0.375.
    for (MinableItem& ore : kept) ore.yield /= sum;
    m_minableItems = std::move(kept);
}
