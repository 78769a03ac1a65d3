/*
 * Lets PlayAsBot play a campaign for a number of hours and holds its report against limits on
 * pace, purchases and progress. Tests start from the options For fills and change what they are
 * about, such as visits or sellAfter. ExpectSoundBooks holds the checks that several of them
 * share.
 */
#include "ProjectFolder.h"
#include "workbench/BotRun.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {
BotOptions For(double hours, CampaignType campaign = CampaignType::Main) {
    BotOptions options;
    options.game = ProjectFolder();
    options.hours = hours;
    options.campaign = campaign;
    return options;
}

void ExpectSoundBooks(const BotReport& report) {
    EXPECT_EQ(report.error, "");
    EXPECT_FALSE(report.isStuck);
    const double earned = report.earned.ToDouble();
    // The tolerance is relative because amounts can grow large: with 1,000,000 earned, spent plus
    // held may be off by 0.001. With nothing earned it is 0, so the two sides must match exactly.
    EXPECT_NEAR((report.spent + report.held).ToDouble(), earned, earned * 1e-9);
}
}    // namespace

TEST(Bot, GetsOnInItsFirstHours) {
    BotOptions options = For(3);
    options.sellAfter = 2;
    const BotReport report = PlayAsBot(options);
    ExpectSoundBooks(report);
    // ASSERT ends the test here, since at(2) would throw if chapter 2 had never begun.
    ASSERT_TRUE(report.chapterBegan.contains(2));
    EXPECT_LT(report.chapterBegan.at(2), 3600);
    EXPECT_LT(report.longestPause, 15 * 60);
}

TEST(Bot, SpendsItsShellsOnTheFirstDay) {
    BotOptions options = For(0.1);
    options.isKeen = true;
    EXPECT_EQ(PlayAsBot(options).purchases, 1);
}

TEST(Bot, FindsANewCampAfterASale) {
    BotOptions options = For(1);
    options.sellAfter = 0.5;
    options.bonus = 1000;    // so that half an hour is worth something
    const BotReport report = PlayAsBot(options);
    ExpectSoundBooks(report);
    EXPECT_GE(report.sales, 1);
    EXPECT_GT(report.mines, 3);
}

TEST(Bot, LivesFromAFewVisits) {
    BotOptions options = For(24);
    options.visits = 6;
    const BotReport report = PlayAsBot(options);
    ExpectSoundBooks(report);
    EXPECT_GE(report.chapter, 2);
}

TEST(Bot, EarnsMoreInItsSecondCamp) {
    BotOptions options = For(62);
    options.visits = 6;
    options.sellAfter = 48;
    const BotReport report = PlayAsBot(options);
    // Both camps must be in the report before they are indexed. If the first was worth 100, the
    // second has to reach 200.
    ASSERT_GE(report.worth.size(), 2u);
    EXPECT_GE(report.worth[1].ToDouble(), 2 * report.worth[0].ToDouble());
}

TEST(Bot, FindsNoDeadEndAtEvents) {
    for (const CampaignType campaign : {CampaignType::Desert, CampaignType::Rocks, CampaignType::Cliffs}) {
        const BotReport report = PlayAsBot(For(1, campaign));
        ExpectSoundBooks(report);
        // The campaign's name goes into the message because a failure in the loop wouldn't tell
        // which one it was.
        EXPECT_LT(report.longestPause, 15 * 60) << EnumName(campaign);
    }
}

TEST(Bot, DigsDeepInTheTwoDaysOfAnEvent) {
    for (const CampaignType campaign : {CampaignType::Rocks, CampaignType::Cliffs}) {
        BotOptions options = For(48, campaign);
        options.visits = 6;
        options.isKeen = true;
        const BotReport report = PlayAsBot(options);
        ExpectSoundBooks(report);
        EXPECT_GE(report.mines, 6) << EnumName(campaign);
    }
}
