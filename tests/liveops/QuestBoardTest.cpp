/*
 * Plays the task board of the Red Rocks: which tasks are shown, how completed ones are claimed,
 * and what remains of them after a journey to the main camp. Building and upgrading mines moves
 * the tasks on, the board tells its listeners when one is done, and a claim pays the reward and
 * makes room for the next. Some tests skip ahead by handing the board a list of finished tasks.
 */
#include "data/GameDataDomainController.h"
#include "economy/Camp.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "liveops/events/CustomCampaignController.h"
#include "liveops/tasks/TasksDomainController.h"

#include <gtest/gtest.h>

namespace {
// At the Red Rocks, whose first tasks are known by their place.
struct Rocks : Camp {
    // SellCopper, CollectCopper and EarnCoins count on from Skill as 18, 19 and 20, so nothing may
    // be put between them.
    enum Id {
        Mine1 = 0,
        Mine1Rate = 1,
        Mine2 = 4,
        Skill = 17,
        SellCopper,
        CollectCopper,
        EarnCoins,
        Spin = 33
    };

    Rocks() { EXPECT_EQ(Get<GameState>().SwitchCampaign(CampaignType::Rocks), ""); }

    // Gives the price of the mine first, so building does not depend on what the camp has earned.
    void Build(int mineId) {
        auto& mines = Get<MineDomainController>();
        Give(CurrencyType::Coins, mines.MineUnlockCost(mineId).quantity);
        EXPECT_TRUE(mines.BuildMine(mineId));
    }
    // Sorted, so the tests compare which tasks are shown and not the order in which the board
    // keeps them.
    std::vector<int> Board() {
        std::vector<int> ids;
        for (const Task* task : board.Tasks()) ids.push_back(task->Id());
        std::sort(ids.begin(), ids.end());
        return ids;
    }
    bool Claim(int id) { return board.ClaimRewardAndCompleteTask(board.GetCurrentTask(id)); }

    // Fetched before the constructor's body switches to the Rocks, so the same controller is used
    // before and after each journey.
    TasksDomainController& board = Get<TasksDomainController>();
};
}    // namespace

TEST(QuestBoard, ShowsOneTaskAThread) {
    Rocks camp;
    EXPECT_EQ(camp.Board(), (std::vector<int>{Rocks::Mine1, Rocks::Skill, Rocks::Spin}));
    EXPECT_FALSE(camp.Claim(Rocks::Mine1));
    int done = 0;
    Subscriptions listening;
    listening.Listen(camp.board.onTaskCompleted, [&] { ++done; });
    camp.Build(1);
    EXPECT_EQ(done, 1);
    const BigAmount tokens = camp.Held(CurrencyType::SpinToken);
    EXPECT_TRUE(camp.Claim(Rocks::Mine1));
    // The task has left the board by now, and the second claim must neither succeed nor pay: the
    // tokens below rise by 5 once.
    EXPECT_FALSE(camp.Claim(Rocks::Mine1));
    EXPECT_EQ(camp.Held(CurrencyType::SpinToken), tokens + 5);
    EXPECT_EQ(camp.Board(), (std::vector<int>{Rocks::Mine1Rate, Rocks::Skill, Rocks::Spin}));

    // What counts from the start pushes in when it is done, and the other one comes back after it.
    camp.Build(2);
    EXPECT_EQ(camp.Board(), (std::vector<int>{Rocks::Mine2, Rocks::Skill, Rocks::Spin}));
    Mine& mine = *camp.Get<MineDomainController>().GetMine(1);
    camp.Give(CurrencyType::Coins, 1e6);
    // These upgrades happen while Mine1Rate is off the board. Its progress afterwards is 4 after
    // three upgrades, so the level the mine started with counts too.
    for (int level = 0; level < 3; ++level)
        camp.Get<MineDomainController>().Upgrade(mine, MineStat::MiningRate);
    EXPECT_TRUE(camp.Claim(Rocks::Mine2));
    ASSERT_TRUE(camp.board.IsCurrent(Rocks::Mine1Rate));
    EXPECT_EQ(camp.board.GetCurrentTask(Rocks::Mine1Rate)->Progress(), 4);
}

TEST(QuestBoard, CanBeClaimedWhileItTells) {
    Rocks camp;
    Subscriptions listening;
    // Claims from within the notification. A claim can bring up a task that is done already, hence
    // the loop, and the listener may be called again while it still runs.
    listening.Listen(camp.board.onTaskCompleted, [&] {
        while (camp.board.AnyTasksCompleted())
            camp.board.ClaimRewardAndCompleteTask(camp.board.GetCurrentCompletedTasks().front());
    });
    for (int mineId = 1; mineId <= 7; ++mineId) camp.Build(mineId);
    // Nothing finished may be left lying after seven mines, and the three threads must still show
    // a task each.
    for (const Task* task : camp.board.Tasks()) EXPECT_FALSE(camp.board.IsCompleted(task->Id()));
    EXPECT_EQ(camp.board.Tasks().size(), 3u);

    std::vector<int> all;
    for (const TaskDefinition& task :
         camp.Get<GameDataDomainController>().GetTaskDefinitions(CampaignType::Rocks))
        all.push_back(task.id);
    // The first argument lists finished tasks. With the id of each defined task in it, nothing is
    // left to show.
    camp.board.OverrideTaskData(all, {}, {}, {});
    EXPECT_TRUE(camp.board.AllTasksCompleted());
    EXPECT_TRUE(camp.board.Tasks().empty());
}

// What was pushed off the board is done as well when the event's mines stand there again.
TEST(QuestBoard, KeepsARewardThatWaitsWhileThePlayerIsAtHome) {
    Rocks camp;
    camp.Build(1);
    EXPECT_TRUE(camp.Claim(Rocks::Mine1));
    auto& mines = camp.Get<MineDomainController>();
    camp.Give(CurrencyType::Coins, 1e9);
    while (!camp.board.GetCurrentTask(Rocks::Mine1Rate)->Completed())
        ASSERT_TRUE(mines.Upgrade(*mines.GetMine(1), MineStat::MiningRate));
    // The second mine pushes the finished but unclaimed Mine1Rate off the board before the
    // journey.
    camp.Build(2);
    ASSERT_TRUE(camp.board.IsCurrent(Rocks::Mine2));
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
    ASSERT_EQ(camp.Get<GameState>().SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_TRUE(camp.Claim(Rocks::Mine2));
    EXPECT_TRUE(camp.Claim(Rocks::Mine1Rate)) << "it was only waiting";
}

TEST(QuestBoard, IsFoundAsItWasLeft) {
    Rocks camp;
    auto& state = camp.Get<GameState>();
    camp.Build(1);
    // Finishing these four makes EarnCoins current while just one mine stands, so its target is
    // set under a small income.
    camp.board.OverrideTaskData({Rocks::Mine1, Rocks::Skill, Rocks::SellCopper, Rocks::CollectCopper}, {}, {},
                                {});
    ASSERT_TRUE(camp.board.IsCurrent(Rocks::EarnCoins));
    const BigAmount target = camp.board.GetCurrentTask(Rocks::EarnCoins)->Target();
    EXPECT_GT(target, 0);
    camp.Give(CurrencyType::Coins, 1);
    // The same coins would take less time now.
    for (int mineId = 2; mineId <= 5; ++mineId) camp.Build(mineId);
    const std::vector<int> board = camp.Board();

    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    EXPECT_TRUE(camp.board.Tasks().empty()) << "the main camp has orders";
    // A copy, because the journeys below may write this node again and the comparison needs its
    // earlier content.
    const Json saved = *state.GetNode(CampaignType::Rocks, {"tasks"});
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Rocks), "");
    EXPECT_EQ(camp.Board(), board);
    // The four further mines must not change the target, which therefore has to come from the
    // saved state and not from a new calculation.
    EXPECT_EQ(camp.board.GetCurrentTask(Rocks::EarnCoins)->Target(), target);
    ASSERT_EQ(state.SwitchCampaign(CampaignType::Main), "");
    // Loading and saving once more without playing must give the same data.
    EXPECT_EQ(*state.GetNode(CampaignType::Rocks, {"tasks"}), saved);
}
