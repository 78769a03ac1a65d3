/*
 * Tests the level counter behind upgrades, first plain and then split into tiers for display. A
 * definition gives one value per level and one price per step between levels, so there is one
 * price fewer than values. The counter walks through it and has to stay within both ends.
 */
#include "data/UpgradeableVector.h"

#include "core/BigAmount.h"

#include <gtest/gtest.h>

#include <numeric>

namespace {
UpgradeableDefinition<float, BigAmount> Levels(int top) {
    std::vector<float> values(top + 1);
    // Every value equals its level, and top prices lead through top + 1 values.
    std::iota(values.begin(), values.end(), 0.0f);
    return {values, std::vector<BigAmount>(top, 10)};
}
}    // namespace

TEST(Upgradeable, StopsAtTheTop) {
    const UpgradeableDefinition<int, BigAmount> definition({1, 2, 4}, {10, 20});
    UpgradeableVector<int, BigAmount> levels(definition);
    EXPECT_EQ(levels.NextLevelValue(), 2);
    EXPECT_EQ(levels.UpgradePrice(), 10);
    for (int i = 0; i < 5; ++i) levels.Upgrade();
    EXPECT_TRUE(levels.IsMaxLevel());
    EXPECT_EQ(levels.Value(), 4);
    EXPECT_EQ(levels.NextLevelValue(), 4);
    EXPECT_EQ(levels.UpgradePrice(), 0);
    // Five calls, but only two steps existed, so only two prices were paid.
    EXPECT_EQ(levels.GetResourcesSpent().size(), 2u);

    levels.SetLevel(-5);
    EXPECT_EQ(levels.Level(), 0);
    levels.SetLevel(99);
    EXPECT_EQ(levels.Level(), 2);
}

TEST(Upgradeable, ShowsProgressWithinTiers) {
    struct Case {
        int top, level, tiers, tier;
        float share;
        int next;
    };
    // With 30 levels the tiers end at 9, 19, 29 and 30. Level 18 is then (18 - 9) / (19 - 9) = 0.9
    // of the second. Ten levels or fewer stay one tier up to the top, and a table without steps
    // counts as full.
    for (const Case& c : {Case{30, 0, 4, 0, 0, 9}, Case{30, 9, 4, 1, 0, 19}, Case{30, 18, 4, 1, 0.9f, 19},
                          Case{30, 30, 4, 3, 1, 30}, Case{29, 28, 3, 2, 0.9f, 29},
                          Case{10, 5, 1, 0, 0.5f, 10}, Case{5, 2, 1, 0, 0.4f, 5}, Case{0, 0, 1, 0, 1, 0}}) {
        const auto definition = Levels(c.top);
        UpgradeableVectorTiered<float, BigAmount> levels(definition, 10, 0);
        levels.SetLevel(c.level);
        EXPECT_EQ(levels.GetTotalTierCount(), c.tiers) << c.top;
        EXPECT_EQ(levels.GetTierIndex(), c.tier) << c.top << " " << c.level;
        EXPECT_FLOAT_EQ(levels.GetTierPercentage(), c.share) << c.top << " " << c.level;
        EXPECT_EQ(levels.GetNextTierLevel(), c.next) << c.top << " " << c.level;
    }
}
