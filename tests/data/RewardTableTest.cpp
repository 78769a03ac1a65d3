/*
 * Covers how rewards are made from names and how points or ranks lead to them. A small battle pass
 * of three tiers serves for both milestone tests: points decide which tiers are reached, claims
 * and the pass decide what is still open, and the JSON state carries that over to a second table
 * built from the same tiers.
 */
#include "data/BattlePassRewardTable.h"
#include "data/RewardTable.h"

#include <gtest/gtest.h>

namespace {
RewardPtr Pay(CurrencyType type, int amount) { return Reward::Factory::Create(type, BigAmount(amount)); }

std::vector<BattlePassRewardTableEntry> ThreeTiers() {
    // Each entry holds the points, the free reward and the pass reward; null means that the tier
    // has none on that side.
    return {{100, Pay(CurrencyType::Coins, 5), Reward::Factory::Create(1)},
            {200, nullptr, Pay(CurrencyType::Premium, 25)},
            {300, Reward::Factory::CreateRelic(7), nullptr}};
}
}    // namespace

TEST(Rewards, AreMadeFromExactNames) {
    EXPECT_EQ(Reward::Factory::Create("Coins", "100")->ToString(), "Currency Coins 100");
    // The name alone decides between currency and item; a lone number makes a lootbox.
    EXPECT_EQ(Reward::Factory::Create("Copper", "5")->ToString(), "Item Copper 5");
    EXPECT_EQ(Reward::Factory::Create("coins", "100"), nullptr);
    EXPECT_EQ(Reward::Factory::Create("Relic", "1"), nullptr);
    EXPECT_EQ(Reward::Factory::Create(2)->ToString(), "Lootbox 2");
}

TEST(Milestones, CountReachedTiers) {
    const BattlePassRewardTable track(ThreeTiers());
    struct Case {
        double points;
        int tier;
        int current, next;
    };
    // Tiers count from 0, and -1 stands for none reached. At the top both point values are 0, so a
    // next value of 0 means that nothing follows.
    for (const Case& c : {Case{0.5, -1, 0, 100}, Case{99, -1, 0, 100}, Case{100, 0, 100, 200},
                          Case{250, 1, 200, 300}, Case{300, 2, 0, 0}, Case{1000, 2, 0, 0}}) {
        EXPECT_EQ(track.GetCurrentTier(c.points), c.tier) << c.points;
        EXPECT_EQ(track.GetCurrentTierPoints(c.points), c.current) << c.points;
        EXPECT_EQ(track.GetNextTierPoints(c.points), c.next) << c.points;
    }
}

TEST(Milestones, PayOnceAndWithThePassTwice) {
    BattlePassRewardTable track(ThreeTiers());
    // 250 points reach the tiers of 100 and 200, but the second has no free reward.
    EXPECT_EQ(track.GetUnclaimed(250).size(), 1u);
    EXPECT_EQ(track.GetBestReward(250), track.GetFreeReward(0));
    track.SetFreeRewardClaimed(0);
    EXPECT_FALSE(track.IsRewardAvailable(250));
    EXPECT_EQ(track.GetBestReward(250), track.GetFreeReward(2));    // what comes next
    track.SetPassPurchased();
    EXPECT_EQ(track.GetUnclaimed(250).size(), 2u);
    EXPECT_EQ(track.GetBestReward(250), track.GetPassReward(0));    // a chest beats 25 gems

    BattlePassRewardTable restored(ThreeTiers());
    restored.PopulateJSON(track.GetJSON());
    EXPECT_EQ(restored.GetJSON(), track.GetJSON());
    // A saved false doesn't take back a pass already bought, and claims of tiers that don't exist
    // must be survived.
    restored.PopulateJSON(Json::Object({{"passUnlocked", false}, {"freeClaimed", Json::Array({99, -1})}}));
    EXPECT_TRUE(restored.PassUnlocked());
}

TEST(Ranks, EarnTheFirstTierThatReachesThem) {
    const RewardTable<int> ranks({{1, 720}, {3, 360}, {10, 240}});
    EXPECT_EQ(*ranks.GetReward(1), 720);
    // The first number is the last rank a tier covers, so rank 2 falls to the tier of 3; beyond 10
    // there is nothing.
    EXPECT_EQ(*ranks.GetReward(2), 360);
    EXPECT_EQ(*ranks.GetReward(10), 240);
    EXPECT_EQ(ranks.GetReward(11), nullptr);
}
