/*
 * Runs the screens of a timed event, with its wheel, milestones, tasks and popups, in the event's
 * own camp. The fixture switches to the Cliffs campaign first, so wallet, chiefs and mines are
 * those of the event until a test switches back. Tests open an activity or create a popup
 * controller, run frames, and compare what is shown with what the economy holds. Rewards are paid
 * before they are shown, so several checks look at the holdings, the unseen amount and the view in
 * turn. The last test measures what is still held after a screen was left.
 */
#include "data/BattlePassRewardTable.h"
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"
#include "liveops/FeatureLockController.h"
#include "liveops/events/EventRewards.h"
#include "liveops/tasks/TasksDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/ControllerController.h"
#include "presentation/PopupView.h"
#include "presentation/Screens.h"
#include "presentation/ToastView.h"
#include "presentation/currency/RewardFlight.h"
#include "presentation/currency/UICurrencyItem.h"
#include "presentation/currency/UnseenRewards.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/widgets/UILocalizedText.h"
#include "screens/home/HomeActivity.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeButtonsRenderData.h"
#include "screens/home/HomeContext.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/events/home/HomeEventRenderData.h"
#include "screens/liveops/events/rewards/CampaignRewards.h"
#include "screens/liveops/events/start/CampaignStartController.h"
#include "screens/liveops/events/upgrades/CampaignUpgradesController.h"
#include "screens/liveops/events/wheel/RocksSlotMachineActivity.h"
#include "screens/liveops/events/wheel/SlotMachineView.h"
#include "screens/liveops/offers/OfferBuildingView.h"
#include "screens/liveops/tasks/TasksController.h"
#include "screens/progression/chiefs/Manager20RenderData.h"

#include <set>

namespace {
class EventScreens : public testing::Test {
protected:
    EventScreens() { EXPECT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), ""); }
    // Enters an activity and gives it three seconds to get through its transition and show its
    // view.
    template <class T>
    void Enter() {
        game.Get<ActivityController>().EnterActivity<T>();
        game.Run(3, 0.05);
    }
    // Null when no view of this class is open, which some tests rely on to show that nothing was
    // opened.
    template <class V>
    V* Find() {
        return CastTo<V>(game.Get<ViewController>().GetView(V::StaticClass()));
    }
    void ClaimMilestones() {
        // All twelve free tiers are tried, whether they have been reached or not. The rewards of
        // the pass stay unclaimed.
        for (int tier = 0; tier < 12; ++tier)
            game.Get<EventRewards>().Claim(CampaignType::Cliffs, EventRewards::Track::Free, tier);
    }
    Screens game;
};

// The wheel stands in the scene and not below its view, so the roots are searched. Null means that
// it isn't built yet or is gone.
SlotMachineComponent* FindWheel(Scene& scene) {
    for (Object* root : scene.Roots())
        if (auto* wheel = root->GetBelow<SlotMachineComponent>()) return wheel;
    return nullptr;
}

// The prize that lies nearest to whoever looks at the wheel.
Object& AtPointer(SlotMachineComponent& wheel) {
    Object* nearest = FindByFields(wheel, "rewards[0]");
    // A path beyond the last prize finds nothing and ends the loop, so the number of prizes isn't
    // written down here.
    for (int i = 1; Object* prize = FindByFields(wheel, "rewards[" + std::to_string(i) + "]"); ++i)
        if (prize->Position().z < nearest->Position().z) nearest = prize;
    return *nearest;
}
}    // namespace

// In a camp without mines a second of income is worth one.
TEST_F(EventScreens, TheWheelStopsAtWhatItHasPaid) {
    Enter<RocksSlotMachineActivity>();
    auto* view = Find<SlotMachineView>();
    SlotMachineComponent* wheel = FindWheel(game.Get<Scene>());
    ASSERT_TRUE(view && wheel);
    // Prizes of income are paid as an amount and labelled as a time. With one per second, 120
    // reads "2 min" and 3600 reads "1h". Another amount isn't in the map, and at() then throws.
    const std::map<double, std::string> times = {{120, "2 min"}, {600, "10 min"}, {3600, "1h"}};
    using enum CurrencyType;
    std::set<std::string> seen;
    for (int spin = 0; spin < 500; ++spin) {
        game.Give(SpinToken, 5);
        std::map<CurrencyType, BigAmount> before;
        for (const CurrencyType type : {Coins, ValorToken, ScienceToken, SpinToken})
            before[type] = game.Held(type);
        // The spin costs 5 tokens, and tokens can be the prize as well. Taking the price off first
        // leaves the prize as the whole gain: with 5 held and 10 won, 0 becomes 10, where the
        // plain difference would be 5.
        before[SpinToken] = before[SpinToken] - 5;
        view->onSpinClicked.Raise();
        Currency paid;
        // The prize is in the wallet as soon as the click is handled, before the wheel has turned.
        // The type that grew is what was paid.
        for (const auto& [type, held] : before)
            if (game.Held(type) > held) paid = {type, game.Held(type) - held};
        // Until the wheel stops, the paid amount counts as unseen, so that the counters don't tell
        // the result early. After the turn it must be back at zero.
        EXPECT_EQ(game.Get<UnseenRewards>().Unseen(paid.type), paid.quantity) << "given away by the counters";

        game.Run(4, 1);
        // The prize in front must match the payment in its label and its picture, and it is drawn
        // larger than its normal size.
        Object& prize = AtPointer(*wheel);
        const bool isIncome = paid.type == Coins || paid.type == ValorToken;
        const std::string label = prize.GetBelow<UILocalizedText>()->Text();
        EXPECT_EQ(label, isIncome ? times.at(paid.quantity.ToDouble()) : paid.quantity.ToText());
        EXPECT_EQ(prize.GetBelow<Image>()->PictureName(), UICurrencyItem::PictureOf(paid.type, true));
        EXPECT_GT(prize.LocalScale().x, 1);
        EXPECT_EQ(game.Get<UnseenRewards>().Unseen(paid.type), 0);
        seen.insert(EnumName(paid.type) + label);
    }
    // At least six different prizes have to come up in the 500 spins, or the comparison above
    // would have covered too little of the wheel.
    EXPECT_GE(seen.size(), 6u);
    EXPECT_EQ(game.engine.TargetFps(), 30);
    EXPECT_EQ(game.errors, "");
}

TEST_F(EventScreens, TheWheelTurnsAgainWhateverComesBetween) {
    Enter<RocksSlotMachineActivity>();
    auto* view = Find<SlotMachineView>();
    ASSERT_TRUE(view);
    // Enough for both rounds, which spin twice each at 5 tokens: 20 in all.
    game.Give(CurrencyType::SpinToken, 100);
    // A popup that covers the wheel for a while, and a pause in which ten minutes go by on the
    // clock.
    const std::function<void()> interruptions[] = {
        [&] {
            const auto popup = game.Create<CampaignUpgradesController>();
            popup->Initialize();
            game.Run(4, 0.05);
            popup->Shutdown();
        },
        [&] {
            game.engine.onPaused.Raise(true);
            game.clock.Advance(600);
            game.engine.onPaused.Raise(false);
            game.Run(4, 0.05);
        },
    };
    for (const auto& interrupt : interruptions) {
        view->onSpinClicked.Raise();
        game.Run(1, 0.05);
        // The claim button is brought up and clicked directly, and the interruption follows with
        // no frame in between, so it strikes while the claim is still being shown.
        view->ShowClaimRewardButton();
        game.Run(1, 0.05);
        view->onClaimRewardClicked.Raise();
        interrupt();
        game.Run(1, 0.05);
        EXPECT_FALSE(game.Part(*view, "m_claimRewardButton").IsActive()) << "there is nothing to claim";
        const BigAmount tokens = game.Held(CurrencyType::SpinToken);
        game.Tap(*view, "m_spinButton");
        // Tokens go down only if the wheel accepted the spin, which shows that it isn't stuck in
        // its last state.
        EXPECT_LT(game.Held(CurrencyType::SpinToken), tokens);
        game.Run(4, 0.05);
    }
    EXPECT_EQ(game.errors, "");
}

TEST_F(EventScreens, ThePopupLeadsToWhatCanBeClaimed) {
    const auto popup = game.Create<CampaignStartController>();
    popup->Initialize();
    CampaignStartView& view = game.Shown<CampaignStartView>();
    const auto isThere = [&](const char* part) { return game.Part(view, part).IsActive(); };
    // The popup is already open, so the icon has to appear without another Initialize.
    game.Give(CurrencyType::Coins, 1e5);
    EXPECT_TRUE(isThere("rewardTiers[0].m_freeReward.m_claimIcon")) << "reached before the player's eyes";

    game.Give(CurrencyType::Coins, 1e30);
    // Initialize picks the page anew: the pass while a reward can be claimed, the ranking once the
    // free ones have been taken.
    popup->Initialize();
    EXPECT_TRUE(isThere("m_passContainer"));
    EXPECT_EQ(game.Part(view, "m_scrollRect").Get<ScrollView>()->ScrolledShare().x, 0)
        << "the first of them can be claimed, and the others lie behind it";
    ClaimMilestones();
    popup->Initialize();
    EXPECT_TRUE(isThere("m_leaderboardContainer")) << "all that still changes";
    EXPECT_EQ(game.errors, "");
}

// A mark asks for a tap that pays, and every tap that pays has one.
TEST_F(EventScreens, AskForATapWhileSomethingIsOwed) {
    game.Get<FeatureLockController>()._openFeature(LockableFeature::EventAccess);
    // Asks for the mark on the event's button as seen from inside the event camp.
    const auto isMarkedThere = [&] {
        return game.Get<HomeEventRenderData::Factory>().Create().rewardClaimAvailable;
    };
    // Switches to the main camp and leaves the game there, so a caller that goes on with the event
    // has to switch back. The mark is written as " !" behind the number, as in "12/12 !".
    const auto buttonAtHome = [&] {
        EXPECT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Main), "");
        const HomeButtonsRenderData buttons = game.Get<HomeButtonsRenderData::Factory>().Create();
        return buttons.event.number + (buttons[HomeButton::Event].hasNews ? " !" : "");
    };
    game.Give(CurrencyType::VictoryPoint, 1e5);
    EXPECT_TRUE(isMarkedThere());
    ClaimMilestones();
    // The reached milestones have been claimed before the end, so there is nothing left to ask
    // for.
    Wait(game, 9 * kHour);    // it is over
    EXPECT_FALSE(isMarkedThere());
    game.Create<CampaignStartController>()->Initialize();
    CampaignStartView& view = game.Shown<CampaignStartView>();
    EXPECT_EQ(game.Text(view, "m_overText"), "The event is over");
    EXPECT_FALSE(game.Part(view, "m_claimAllButton").IsActive());
    game.Tap(view, "m_leaderboardToggle");
    EXPECT_EQ(game.Text(game.Shown<ToastView>(), "m_message"), "The event is over")
        << "no milestone opens the ranking any more";
    game.Tap(view, "m_backButton");
    EXPECT_EQ(game.Get<CampaignDomainController>().CurrentCampaignType(), CampaignType::Cliffs)
        << "that only closes it";

    Wait(game, 5 * kDay);    // the next one of its kind
    EXPECT_EQ(buttonAtHome(), "0/12");
    // The check of the button has led to the main camp; points given there wouldn't count for the
    // event.
    ASSERT_EQ(game.Get<GameState>().SwitchCampaign(CampaignType::Cliffs), "");
    // Enough for all twelve milestones. With them claimed, the rank is the one thing that can
    // bring the mark back once the event has ended.
    game.Give(CurrencyType::VictoryPoint, 1e35);
    ClaimMilestones();
    EXPECT_FALSE(isMarkedThere());
    Wait(game, 2 * kDay);
    EXPECT_TRUE(isMarkedThere()) << "the rank pays";
    EXPECT_EQ(buttonAtHome(), "12/12 !");
    // Opened from the main camp this time, where the last check of the button has left the game.
    game.Create<CampaignStartController>()->Initialize();
    CampaignStartView& atHome = game.Shown<CampaignStartView>();
    game.Tap(atHome, "m_milestoneToggle");
    // A tap on a reward of the pass, which wasn't bought, must not close the event and throw its
    // state away.
    game.Tap(atHome, "rewardTiers[11].m_passReward.m_button");
    EXPECT_TRUE(game.Get<GameState>().StateExists(CampaignType::Cliffs)) << "the pass can still be bought";
}

TEST_F(EventScreens, HireNobodyOnceTheyAreOver) {
    // The camp is entered while the event still runs, so the player is standing in it when the
    // time is up.
    Enter<HomeActivity>();
    Wait(game, 9 * kHour);
    // The panel of the booster is asked for directly, in place of a tap on the building.
    game.Get<ControllerController>()
        .GetController<HomeController>()
        ->Context()
        .BuildingPanelController->ShowPanel({MapObjectType::RedRockBooster}, false);
    game.Run(0.5, 0.05);
    const View* toast = Find<ToastView>();
    ASSERT_TRUE(toast) << "a tap that nothing answers";
    EXPECT_EQ(toast->GetObject().GetBelow<UILocalizedText>()->Text(), "The event is over");
    EXPECT_FALSE(Find<OfferBuildingView>());
}

TEST_F(EventScreens, TheOpenBoardShowsWhatPushesIn) {
    // An empty context is enough for the board in these tests.
    HomeContext home;
    game.Create<TasksController>()->Initialize(home, nullptr, nullptr);
    TasksView& view = game.Shown<TasksView>();
    auto& mines = game.Get<MineDomainController>();
    // Sets the coins to exactly the price of the mine and builds it. BuildMine must succeed, or
    // the task behind it would never be done.
    const auto build = [&](int id) {
        // Coins that are earned would reach milestones.
        game.Get<InventoryDomainController>().ReplaceCurrency(CurrencyType::Coins,
                                                              mines.MineUnlockCost(id).quantity);
        EXPECT_TRUE(mines.BuildMine(id));
    };
    // Claims one task at most, the first whose button is active, and returns the spin tokens
    // gained. Without such a task the result is zero.
    const auto claim = [&] {
        const BigAmount before = game.Held(CurrencyType::SpinToken);
        for (const TaskTileView* tile : view.GetObject().AllBelow<TaskTileView>())
            if (tile->ButtonObject().IsActive()) {
                game.Tap(*tile->ButtonObject().Get<Rectangle>());
                break;
            }
        return game.Held(CurrencyType::SpinToken) - before;
    };
    build(2);    // not yet its turn
    game.Run(0.1);
    EXPECT_EQ(claim(), 10);
    build(3);    // while tiles still move
    // The input must not be locked during the animation, or the next claim would be lost.
    EXPECT_EQ(game.Locks(), 0);
    game.Run(0.1);
    EXPECT_EQ(claim(), 10);
    game.Run(1);
    // After two claims and a second of rest the board is back at three tiles, so the claimed ones
    // are gone and others have moved up.
    EXPECT_EQ(view.GetObject().AllBelow<TaskTileView>().size(), 3u);
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}

TEST_F(EventScreens, TheBoardSaysOnceAllIsDone) {
    std::vector<int> claimed;
    for (const TaskDefinition& task :
         game.Get<GameDataDomainController>().GetTaskDefinitions(CampaignType::Cliffs))
        claimed.push_back(task.id);
    const int last = claimed.back();
    claimed.pop_back();
    // All tasks but the last count as claimed, and the last has progress to spare, so a single
    // tile is left to tap. The id is kept before pop_back removes it from the list.
    game.Get<TasksDomainController>().OverrideTaskData(claimed, {{last, 1e6}}, {}, {});
    HomeContext home;
    game.Create<TasksController>()->Initialize(home, nullptr, nullptr);
    TasksView& view = game.Shown<TasksView>();
    // A task that is done but unclaimed still keeps the label away.
    EXPECT_FALSE(game.Part(view, "m_noTasksLabel").IsActive());
    game.Tap(*view.GetObject().GetBelow<TaskTileView>()->ButtonObject().Get<Rectangle>());
    game.Run(1);
    EXPECT_TRUE(game.Part(view, "m_noTasksLabel").IsActive());
}

// Its milestones pay the home camp, which has a Valor of its own.
TEST_F(EventScreens, LetNoCounterTakeWhatGoesHome) {
    game.Get<RewardFlight>().Initialize();
    Enter<HomeActivity>();
    game.Give(CurrencyType::VictoryPoint, 1e12);
    game.Create<CampaignStartController>()->Initialize();
    game.Tap(game.Shown<CampaignStartView>(), "rewardTiers[3].m_freeReward.m_button");
    const auto table = game.Get<CampaignDomainController>().GetRewardTable(CampaignType::Cliffs);
    EXPECT_TRUE(table->IsFreeRewardClaimed(3));
    // An unseen amount would make this camp's valor counter hold back a reward that was never paid
    // into its wallet.
    EXPECT_EQ(game.Get<UnseenRewards>().Unseen(CurrencyType::ValorToken), 0);
}

TEST_F(EventScreens, ShowWhatAChiefMakesDearer) {
    constexpr int kCopper = 3;
    // Looked up after the fixture's switch of campaign, so the id belongs to a chief of the event.
    const Manager20* chief = game.Get<Manager20DomainController>().GetManager(kCopper);
    EXPECT_EQ(game.Get<Manager20RenderData::Factory>().Create(*chief)->statImage,
              "tex.SkillTreeSVGtoPNG.OreValue");
}

TEST_F(EventScreens, LeaveNothingBehind) {
    Enter<HomeActivity>();
    // Gathers what a screen could forget to give back: cached resources, views, the frame rate,
    // locks on the input and a paused pipeline. As a tuple they are compared in one step.
    const auto held = [&] {
        return std::tuple(game.Get<ResourceCache>().HeldCount(), game.Get<ViewController>().Views().size(),
                          game.engine.TargetFps(), game.Locks(), game.pipeline->isPaused);
    };
    const auto& factory = game.Get<EntityControllerFactory>();
    const std::function<void()> popups[] = {
        [&] { factory.Create<CampaignStartController>()->Initialize(); },
        [&] { factory.Create<CampaignUpgradesController>()->Initialize(); },
        [&] { factory.Create<CampaignRewardsController>()->Initialize(); },
    };
    // Taken with the home activity settled, the state that every visit has to return to.
    const auto before = held();
    for (const auto& open : popups)
        for (int visit = 0; visit < 2; ++visit) {
            open();
            game.Run(1, 0.05);
            // The popup opened last is at the back of the list. It is closed through its own back
            // button, as a player would do it, since the controller isn't kept here.
            auto* popup = CastTo<PopupView>(game.Get<ViewController>().Views().back());
            ASSERT_TRUE(popup);
            popup->onBackButtonClicked.Raise();
            game.Run(1, 0.05);
            EXPECT_EQ(held(), before) << popup->ClassName();
        }
    for (int visit = 0; visit < 2; ++visit) {
        Enter<RocksSlotMachineActivity>();
        Find<SlotMachineView>()->onSpinClicked.Raise();    // left while it turns
        game.Run(0.5, 0.05);
        Enter<HomeActivity>();
        // Resources may be let go some frames after the activity has changed, so up to 100 frames,
        // five seconds, are allowed. The check afterwards reports whatever is still held.
        for (int i = 0; i < 100 && held() != before; ++i) game.Frame(0.05);
        EXPECT_EQ(held(), before) << "the wheel, visit " << visit;
    }
    EXPECT_EQ(game.errors, "");
}
