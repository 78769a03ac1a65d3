/*
 * Works out what a milestone track owes for a number of points. The tier calculator finds the last
 * tier reached, GetUnclaimed gathers what is still open up to there, and GetBestReward picks one
 * of these to show. Gathering a reward doesn't claim it; that takes the setters. The JSON holds
 * only tier indices and the pass, so the tiers themselves have to come from the constructor.
 */
#include "data/BattlePassRewardTable.h"

namespace {
std::vector<BigAmount> Thresholds(const std::vector<BattlePassRewardTableEntry>& table) {
    std::vector<BigAmount> thresholds;
    for (const BattlePassRewardTableEntry& entry : table) thresholds.push_back(entry.value);
    return thresholds;
}

// Makes unlike rewards comparable: 1 chest weighs as much as 100 Premium, 1000 ValorToken or 10000
// of another currency. A null reward fails both casts and weighs 0, as do other kinds.
BigAmount Weight(const Reward* reward) {
    if (const auto* chest = dynamic_cast<const LootboxReward*>(reward)) return chest->quantity * 10000;
    const auto* currency = dynamic_cast<const CurrencyReward*>(reward);
    if (!currency) return 0;
    switch (currency->type) {
        case CurrencyType::Premium:
            return currency->quantity * 100;
        case CurrencyType::ValorToken:
            return currency->quantity * 10;
        default:
            return currency->quantity;
    }
}

RewardPtr BestOf(const std::vector<RewardPtr>& rewards) {
    RewardPtr best;
    BigAmount bestWeight;
    // Only a strictly heavier reward takes over, so the first of equals wins.
    for (const RewardPtr& reward : rewards)
        if (const BigAmount weight = Weight(reward.get()); weight > bestWeight) {
            best = reward;
            bestWeight = weight;
        }
    return best;
}
}    // namespace

// m_table is declared before m_tierCalculator and so is filled when Thresholds reads it. The
// parameter can't be used there, as it has been moved from.
BattlePassRewardTable::BattlePassRewardTable(std::vector<BattlePassRewardTableEntry> table)
    : m_table(std::move(table)), m_tierCalculator(Thresholds(m_table)) {}

std::vector<RewardPtr> BattlePassRewardTable::GetUnclaimed(const BigAmount& points) const {
    std::vector<RewardPtr> rewards;
    // The current tier itself is included: at tier 2, the tiers 0, 1 and 2 pay.
    for (int tier = 0; tier <= GetCurrentTier(points); ++tier) {
        const BattlePassRewardTableEntry& entry = m_table[tier];
        if (entry.freeReward && !entry.freeRewardClaimed) rewards.push_back(entry.freeReward);
        if (m_passPurchased && entry.passReward && !entry.passRewardClaimed)
            rewards.push_back(entry.passReward);
    }
    return rewards;
}

RewardPtr BattlePassRewardTable::GetBestReward(const BigAmount& victoryPoints) const {
    if (const std::vector<RewardPtr> unclaimed = GetUnclaimed(victoryPoints); !unclaimed.empty())
        return BestOf(unclaimed);
    // Beyond the last tier there is no next one, and at() would throw.
    if (IsMaxTierReached(victoryPoints)) return nullptr;
    const int next = GetCurrentTier(victoryPoints) + 1;
    return m_passPurchased ? BestOf({GetFreeReward(next), GetPassReward(next)}) : GetFreeReward(next);
}

Json BattlePassRewardTable::GetJSON() const {
    Json free = Json::Array(), pass = Json::Array();
    for (int tier = 0; tier < GetTotalTierCount(); ++tier) {
        if (IsFreeRewardClaimed(tier)) free.Add(tier);
        if (IsPassRewardClaimed(tier)) pass.Add(tier);
    }
    return Json::Object({{"passUnlocked", m_passPurchased}, {"freeClaimed", free}, {"passClaimed", pass}});
}

// Only adds claims and the pass, never takes them back, so a table that should match the save has
// to be fresh.
void BattlePassRewardTable::PopulateJSON(const Json& json) {
    // A saved tier that the track doesn't have comes from another version of it.
    const auto eachTier = [&](const char* key, auto claim) {
        for (const Json& tier : json[key].GetItems())
            if (const int index = tier.ToInt(); index >= 0 && index < GetTotalTierCount()) claim(index);
    };
    if (json["passUnlocked"].ToBool()) SetPassPurchased();
    eachTier("freeClaimed", [this](int tier) { SetFreeRewardClaimed(tier); });
    eachTier("passClaimed", [this](int tier) { SetPassRewardClaimed(tier); });
}
