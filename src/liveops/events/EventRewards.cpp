/*
 * Pays out what a player has earned in an event: single tiers of its reward track, or everything
 * still open once the event is finished. Both ways end in the same helpers, which add currencies
 * to the main camp's wallet and open chests. What was paid is gathered in a Payment for the caller
 * to show. An empty result means that nothing could be claimed.
 */
#include "liveops/events/EventRewards.h"

#include "core/GameConstants.h"
#include "data/BattlePassRewardTable.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/camp/MainCampWallet.h"
#include "engine/base/Log.h"
#include "liveops/offers/OffersDomainController.h"
#include "liveops/shop/ValorGeneratorDomainController.h"
#include "progression/chests/LootboxDomainController.h"

// Tiers count from 0 and can be claimed up to the one that the victory points have reached: at
// tier 2, a claim for tier 3 is refused. The pass track also needs an unlocked pass.
std::optional<EventRewards::Payment> EventRewards::Claim(CampaignType event, Track track, int tier) {
    const std::shared_ptr<BattlePassRewardTable> table = m_campaignDC->GetRewardTable(event);
    if (!table || tier < 0 || tier > table->GetCurrentTier(m_campaignDC->GetVictoryPoints(event))) return {};
    const bool isFree = track == Track::Free;
    const RewardPtr reward = isFree ? table->GetFreeReward(tier) : table->GetPassReward(tier);
    const bool isPaid = isFree ? table->IsFreeRewardClaimed(tier) : table->IsPassRewardClaimed(tier);
    if (!reward || isPaid || (!isFree && !table->PassUnlocked())) return {};

    // The tier is marked before it is paid, so a second claim finds it taken.
    if (isFree)
        table->SetFreeRewardClaimed(tier);
    else
        table->SetPassRewardClaimed(tier);
    // In the main camp the event's table is written back at once, so that the mark is kept.
    if (m_campaignDC->IsDefaultCampaign()) m_campaignDC->SaveRewardTable(event, *table);
    Payment payment;
    Pay(*reward, payment);
    return payment;
}

std::optional<EventRewards::Payment> EventRewards::ClaimEverything(CampaignType event) {
    // Works only from the main camp, and only while the event's state still exists.
    if (!m_campaignDC->IsDefaultCampaign() || !m_gameState->StateExists(event)) return {};
    Payment payment;
    PayRank(event, payment);
    if (const std::shared_ptr<BattlePassRewardTable> table = m_campaignDC->GetRewardTable(event))
        for (const RewardPtr& reward : table->GetUnclaimed(m_campaignDC->GetVictoryPoints(event)))
            Pay(*reward, payment);
    // Must come last: the rank, the victory points and the reward table are all read from the
    // event above.
    m_gameState->DestroyState(event);
    m_offersDC->ForceStop(event);
    return payment;
}

void EventRewards::PayRank(CampaignType event, Payment& payment) {
    const std::optional<Leaderboard> leaderboard = m_campaignDC->GetLeaderboard(event);
    if (!leaderboard) return;
    const int rank = leaderboard->playerEntry.rank;
    const RewardTable<TournamentReward> ranks = m_campaignDC->GetPVPRewardTable(event);
    // A rank without a reward pays nothing, yet it is still announced below.
    if (const TournamentReward* reward = ranks.GetReward(rank)) {
        PayChests(reward->GetLootboxIdsAsList(), payment);
        PayCurrency(reward->type, reward->amount, payment);
    }
    m_campaignDC->TriggerEventPlayerRankCalculated(event, rank);
}

// For a chest, the quantity is the chest's id and not a number of chests: 12 opens one chest with
// id 12.
void EventRewards::Pay(const Reward& reward, Payment& payment) {
    if (const auto* currency = dynamic_cast<const CurrencyReward*>(&reward))
        PayCurrency(currency->type, currency->quantity, payment);
    else if (dynamic_cast<const LootboxReward*>(&reward))
        PayChests({static_cast<int>(reward.quantity.ToInt64())}, payment);
    else
        LogError(this, "An event can't pay {}", reward.ToString());
}

void EventRewards::PayCurrency(CurrencyType type, const BigAmount& quantity, Payment& payment) {
    Currency paid{type, quantity};
    // Valor given in minutes is turned into tokens by the generator, which is asked in seconds: 30
    // minutes become 1,800.
    if (type == CurrencyType::ValorPerMinutes)
        paid = {CurrencyType::ValorToken, m_valorGeneratorDC->ResolveReward(quantity * 60)};
    // Tested after the conversion, so valor that comes to nothing is neither added nor listed.
    if (paid.type == CurrencyType::Undefined || paid.quantity <= 0) return;
    m_mainCampWallet->Add(paid);
    payment.currencies.push_back(paid);
}

// Chiefs of an event go with it: the cards are for those of the main camp.
void EventRewards::PayChests(std::vector<int> chestIds, Payment& payment) {
    for (LootboxUnboxedContent& chest :
         m_lootboxDC->GetLootboxContent(m_gameConstants->defaultCampaignType, chestIds))
        payment.chests.push_back(std::move(chest));
}
