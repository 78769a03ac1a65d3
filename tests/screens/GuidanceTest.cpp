/*
 * Tries the guidance on running screens: a link names a map object, buttons in a view, or both,
 * and the guide must lead a player to its end. A test starts the guide on a link, lets simulated
 * time pass in small frames, and then looks at the screen's lock, the guide's events and the
 * player's goods. GuidanceToAMine serves tests that tap for themselves and follow one link
 * closely; Follower has the game do the tapping and walks whole tables of steps and tasks. Both
 * enter the home screen first, because the guide is started with the home controller's context.
 */
#include "data/GameDataDomainController.h"
#include "data/InventoryDomainController.h"
#include "economy/camp/CampaignDomainController.h"
#include "economy/camp/GameState.h"
#include "economy/mines/MineDomainController.h"
#include "economy/production/ItemProductionDomainController.h"
#include "economy/trade/OrderDomainController.h"
#include "engine/gfx/Camera.h"
#include "engine/gfx/RenderWorld.h"
#include "engine/input/Collider.h"
#include "engine/scene/FieldPath.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Slider.h"
#include "liveops/tasks/TaskFactory.h"
#include "liveops/tutorial/TutorialStepFactory.h"
#include "liveops/tutorial/TutorialWay.h"
#include "presentation/ActivityController.h"
#include "presentation/ControllerController.h"
#include "presentation/ScreenTutorialLocker.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/BaseButton.h"
#include "scene/map/MapLayout.h"
#include "screens/developer/DeveloperCommands.h"
#include "screens/economy/mines/MineView.h"
#include "screens/economy/orders/OrdersSide.h"
#include "screens/economy/storage/StorageView.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeController.h"
#include "screens/liveops/rateUs/RateUs.h"
#include "screens/liveops/tutorial/ActionLinkExecutionController.h"
#include "screens/liveops/tutorial/TutorialView.h"
#include "screens/progression/trees/BuildTreePanelView.h"

#include <fmt/ranges.h>

#include <set>

namespace {
// A rich camp, and somebody who taps whatever the guidance points at.
class Follower {
public:
    // The order counts: the camp is switched before its goods are handed out, and the home screen
    // stands before the guide's commands are given. Without "follow-guide" nobody would tap, since
    // Walk itself presses only the back button of a popup.
    explicit Follower(CampaignType where, bool hasBuildings = false) {
        const bool isAtHome = where == CampaignType::Main;
        EXPECT_EQ(isAtHome ? "" : game.Get<GameState>().SwitchCampaign(where), "");
        game.Give(CurrencyType::Coins, 1e30);
        for (const CurrencyType type : {CurrencyType::OrcBooster, CurrencyType::RefineryBooster})
            game.Give(type, 50);
        game.BuildMines(1, 0);
        if (hasBuildings) game.OpenEverything();
        for (const ItemDefinition& item : game.Get<GameDataDomainController>().GetItemDefinitions(where))
            game.Give(item.type, 1e6f);
        game.Get<ViewTransitionController>().Initialize([] {});
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(4, 0.05);
        EXPECT_EQ(game.Get<DeveloperCommands>().Take("no-guide"), "");
        EXPECT_EQ(game.Get<DeveloperCommands>().Take("follow-guide"), "");
    }
    // Holds only while the home screen is open, because the controller is dereferenced unchecked.
    // Walk asks for the controller itself before it relies on this.
    HomeContext& Home() {
        return game.Get<ControllerController>().GetController<HomeController>()->Context();
    }

    // To its last element, each found and tapped. Those that differ only in the building's number are one:
    // false for all but the first.
    bool Walk(const std::string& who, const std::optional<ActionLink>& link) {
        // A link is remembered before it is tried, so one that leads to nothing isn't tried a
        // second time either.
        if (!link || !m_known.insert(Describe(*link)).second) return false;
        if (!game.Get<ControllerController>().GetController<HomeController>()) {    // the way before led out
            game.Get<ActivityController>().EnterActivity<HomeActivity>();
            game.Run(4, 0.05);
        }
        if (link->mapObjectId) {
            EXPECT_TRUE(Home().Map->GetMapObject(*link->mapObjectId)) << who << ": " << Describe(*link);
        }
        // Neither an object nor an element leaves nothing to follow, and false keeps the caller
        // from expecting any progress.
        if (link->viewElementName.empty() && !link->mapObjectId) return false;
        // A link that names only a map object is at its end as soon as the guide starts, so no
        // completion is waited for.
        bool isThere = link->viewElementName.empty();
        // Declared after isThere, which the listener writes to, and so destroyed before it. It
        // also listens before Start, so that a completion raised within that call would count.
        Subscriptions listening;
        auto& guide = game.Get<ActionLinkExecutionController>();
        listening.Listen(guide.onCompleted, [&] { isThere = true; });
        guide.Start(Home(), link);
        if (isThere) game.Run(3, 0.1);    // the thing itself is tapped
        // At most 80 frames of 0.1, which is eight seconds, and fewer if the guide reports its end
        // earlier.
        for (int i = 0; i < 80 && !isThere; ++i) game.Frame(0.1);
        EXPECT_TRUE(isThere || IsAway(*link)) << who << ": " << Describe(*link);
        game.Run(1, 0.05);
        // An event's button opens one.
        if (game.Get<ViewController>().IsPopupOpen())
            game.Tap(*game.Get<ViewController>().GetFocusView(), "m_backButton");
        // The way may have ended on another screen. Home() has no controller to give there, so the
        // cleaning up is left out and the next Walk enters the home screen again.
        if (!game.Get<ControllerController>().GetController<HomeController>()) return true;
        Home().BuildingPanelController->HidePanel();
        const bool builds = link->mapObjectId == MapObjectID{MapObjectType::Bonfire};
        // After the Bonfire five seconds pass instead of 0.7, so that what was started there is
        // over before the next link is walked.
        game.Run(builds ? 5 : 0.7, 0.1);
        return true;
    }

    Screens game;

private:
    // It has its place on the screen, but isn't there every day: "Not open right now".
    bool IsAway(const ActionLink& link) {
        // Only the first element is looked at. There is one whenever this is called: with an empty
        // list isThere is true from the start, and the check in Walk never gets this far.
        const std::string& name = link.viewElementName[0];
        // An element may carry its own view before a slash: "A/b" is looked for as "b" in view
        // "A". Without a slash the link's own view is taken, and npos + 1 wraps round to 0, so
        // that the substr below yields the whole name.
        const size_t slash = name.find('/');
        const std::string view = slash == name.npos ? link.associatedViewType : name.substr(0, slash);
        View* open = game.Get<ViewController>().GetView(*ClassInfo::Find(view));
        const Object* place = open ? open->GetChildObjectByName(name.substr(slash + 1)) : nullptr;
        // An element that can't be found at all is no excuse; only one that exists and is switched
        // off counts as away.
        return place && !place->IsActive();
    }
    // Leaves out the object's number, so links to mines 1 and 2 with the same view and elements
    // give the same text. Walk uses it as its key as well as in its messages.
    static std::string Describe(const ActionLink& link) {
        return fmt::format("{} {} {}", link.mapObjectId ? EnumName(link.mapObjectId->type) : "",
                           link.associatedViewType, fmt::join(link.viewElementName, " "));
    }
    std::set<std::string> m_known;
};

// A camp with one mine, to whose upgrades the guidance leads.
class GuidanceToAMine : public testing::Test {
protected:
    GuidanceToAMine() {
        game.BuildMines(1, 0);
        game.Give(CurrencyType::Coins, 1e6);
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(4, 0.05);
    }
    HomeContext& Home() {
        return game.Get<ControllerController>().GetController<HomeController>()->Context();
    }
    void Start() { game.Get<ActionLinkExecutionController>().Start(Home(), link); }
    bool IsDark() { return game.Get<ScreenLocker>().IsTutorialLocked(); }
    // Goes through the touch input at the mine's place on the screen instead of raising the map's
    // event, so whatever lies over the map can take the finger. The place is worked out once, so
    // press and release meet the same point, and the 1.5 seconds afterwards let the panel open.
    void TapMine() {
        const Object& mine = Home().Map->GetMapObject(*link.mapObjectId)->GetObject();
        const Vec3 middle = mine.Get<Collider>()->WorldBounds().Centre();
        const Vec2 finger(game.Get<RenderWorld>().MainCamera()->ToScreen(middle));
        game.Get<Touches>().Press(0, finger);
        game.Frame(0.02);
        game.Get<Touches>().Release(0, finger);
        game.Run(1.5, 0.05);
    }

    Screens game;
    const std::vector<std::string> buttons = {"m_miningRateVector.m_upgradeButton",
                                              "m_loadCapacityVector.m_upgradeButton"};
    // Built from the buttons, which therefore have to be declared before it: members are
    // initialised in the order of their declaration.
    const ActionLink link{MapObjectID{MapObjectType::Mine, 1}, "MineView", {}, buttons};
};
}    // namespace

// Asked twice before the panel opens, it still begins with the first button; and each tap does what it always
// does.
TEST_F(GuidanceToAMine, LeadsFromOneButtonToTheNext) {
    // If the second request moved the guide on by one, the loop below would tap the first button
    // while the light lay on the second.
    for (int i = 0; i < 2; ++i) Start();
    game.Run(1, 0.05);
    TapMine();
    View& panel = game.Shown<MineView>();
    // The light has to be there before each tap, the second one included, and is gone only after
    // the last.
    for (const std::string& button : buttons) {
        EXPECT_TRUE(IsDark());
        game.Tap(panel, button);
    }
    const Mine& mine = *game.Get<MineDomainController>().GetMine(1);
    EXPECT_EQ(mine.GetLevel(MineStat::MiningRate), 1);
    EXPECT_EQ(mine.GetLevel(MineStat::LoadCapacity), 1);
    EXPECT_FALSE(IsDark());
    EXPECT_EQ(game.errors, "");
}

// The light is a rectangle, and the mine only fills the middle of it. Without the light people tap the
// fingertip.
TEST_F(GuidanceToAMine, OpensItFromTheCornersOfTheLightAndFromTheFingertip) {
    ScreenTutorialLocker* locker = nullptr;
    for (const Object* root : game.Get<Scene>().Roots())
        if (auto* found = root->GetBelow<ScreenTutorialLocker>(true)) locker = found;
    const auto place = [&](const char* part) { return FindByFields(*locker, part)->Get<Rectangle>(); };
    // The answer is taken right after the finger lifts, before the light and the panel are cleared
    // away. That clearing lets each corner begin with the panel closed and no light left from the
    // corner before.
    const auto opens = [&](Vec2 finger) {
        game.Get<Touches>().Press(0, finger);
        game.Frame(0.02);
        game.Get<Touches>().Release(0, finger);
        const bool isOpen = game.Find<MineView>() != nullptr;
        game.Get<ScreenLocker>().UnlockTutorial();
        Home().BuildingPanelController->HidePanel();
        game.Run(1, 0.05);
        return isOpen;
    };
    for (int corner = 0; corner < 4; ++corner) {
        Start();
        game.Run(3, 0.05);
        const Rectangle& light = *place("m_centerArea");
        // The finger lands 4% of the way from the corner to the centre, just inside the edge: with
        // a corner at 0 and the centre at 50 it touches 2.
        EXPECT_TRUE(opens(glm::mix(Vec2(light.WorldCorners().at(corner)), light.WorldCenter(), 0.04f)))
            << corner;
    }
    // Hint, unlike Start in the loop above, is the case without the light, so the arrow is what
    // gets tapped.
    game.Get<ActionLinkExecutionController>().Hint(Home(), link);
    game.Run(3, 0.05);
    EXPECT_TRUE(opens(place("m_invertedArrow")->WorldCenter()));
}

// Hours later the player opens the same panel for something else.
TEST_F(GuidanceToAMine, DoesntComeBackOnceAPopupHasTakenItsLight) {
    Start();
    game.Run(1, 0.05);
    const auto popup = game.Create<RateUsController>();
    popup->Initialize();
    game.Run(1, 0.05);
    popup->Shutdown();
    game.Run(1, 0.05);
    // The very panel that the link was waiting for opens now. A guide that had only paused for the
    // popup would darken the screen again.
    TapMine();
    game.Shown<MineView>();
    EXPECT_FALSE(IsDark());
}

// A tall window shows so much of the plans that they scroll back to their beginning.
TEST_F(GuidanceToAMine, KeepsInSightWhatItPointsAtWhileTheWindowChanges) {
    Home().BuildingPanelController->ShowPanel(MainMenuToggleType::Skills);
    game.Run(1, 0.05);
    const std::string plan = "SKILL_ID:1,1.m_button";
    game.Get<ActionLinkExecutionController>().Start(
        Home(), ActionLink{MapObjectID{MapObjectType::Bonfire}, "BuildTreePanelView", {}, {plan}});
    // First three times as high as wide, then back to 16:9. After each change a second passes for
    // the guide to follow the plan to its new place.
    for (const IVec2 size : {IVec2(300, 900), IVec2(540, 960)}) {
        game.engine.Resize(size);
        game.Run(1, 0.05);
    }
    bool isThere = false;
    // Listens only after the windows have changed, so that the completion can come from nothing
    // but the tap.
    Subscriptions listening;
    listening.Listen(game.Get<ActionLinkExecutionController>().onCompleted, [&] { isThere = true; });
    View& plans = game.Shown<BuildTreePanelView>();
    game.Tap(plans, plan);
    EXPECT_TRUE(isThere);
    EXPECT_TRUE(game.Part(plans, "m_skillDetails.m_unlockButton").IsActive()) << "it has been chosen";
}

// Somebody reads a plan and waits for its price to come together.
TEST_F(GuidanceToAMine, PointsOnFromWhatThePlayerHasChosen) {
    Home().BuildingPanelController->ShowPanel(MainMenuToggleType::Skills);
    game.Run(1, 0.05);
    game.Give(ItemType::Copper, 1000);
    View& plans = game.Shown<BuildTreePanelView>();
    const ActionLink storage = LinkToPlan({1, 1});
    // Both names refer into the link, which has to outlive them. The first element chooses the
    // plan, the second one unlocks it.
    const std::string &plan = storage.viewElementName[0], &unlock = storage.viewElementName[1];
    game.Tap(plans, plan);
    // The player has done the first element already. The hint must go on to the second, for
    // tapping the plan once more could take the choice back.
    game.Get<ActionLinkExecutionController>().Hint(Home(), storage);
    game.Run(1, 0.05);
    EXPECT_TRUE(game.Part(plans, unlock).IsActive()) << "it is still chosen";

    bool isTaken = false;
    Subscriptions listening;
    listening.Listen(game.Get<ActionLinkExecutionController>().onHintTaken, [&] { isTaken = true; });
    // This single tap has to end the hint, which shows that it was pointing at the unlock button
    // and no longer at the plan.
    game.Tap(plans, unlock);
    EXPECT_TRUE(isTaken);
}

// A tap there would only close the tribe's board.
TEST_F(GuidanceToAMine, PointsAtNothingBehindADarkBoard) {
    // Asks afresh each time, so the second answer doesn't depend on what became of the first hint.
    // That it is true once the board has closed shows that the board, and not the link, was the
    // reason for the refusal.
    const auto isPointed = [this] {
        game.Get<ActionLinkExecutionController>().Hint(Home(), link);
        game.Run(2, 0.05);
        return game.Get<ScreenLocker>().IsPointing();
    };
    Home().BuildingPanelController->ShowPanel(MainMenuToggleType::Relics);
    game.Run(1, 0.05);
    EXPECT_FALSE(isPointed());
    Home().BuildingPanelController->HidePanel();
    game.Run(1, 0.05);
    EXPECT_TRUE(isPointed());
}

// They stand in two panels: one opens on the map, the other one from the tribe's board.
TEST_F(GuidanceToAMine, ShowsAnOrderInThePanelThatIsOpen) {
    const Order& order = game.Get<OrderDomainController>().Orders(OrderType::Area).front();
    // The order gets exactly the goods it asks for, so that it can be delivered when the guide
    // points at it.
    game.Give(order.itemType, order.quantity);
    EXPECT_EQ(game.Get<DeveloperCommands>().Take("step 8"), "");    // the first delivery
    // The orders are opened before the link is asked for and started; the guide has to find the
    // order in this panel instead of leading to the other one.
    Home().BuildingPanelController->ShowPanel<OrdersSideController>({});
    game.Run(1, 0.05);
    game.Get<ActionLinkExecutionController>().Start(Home(), game.Get<TutorialWay>().Next());
    game.Run(1, 0.05);
    EXPECT_TRUE(IsDark());
    game.Tap(game.Shown<OrdersSideView>(), "ORDER:" + std::to_string(order.id));
    EXPECT_FALSE(IsDark());
}

// Whatever "go" promises is there: in the camp, in its panels, and under that name.
TEST(Guidance, LeadsToTheEndOfEveryStep) {
    Follower player(CampaignType::Main);
    // A step whose Initialize declines is passed over. The link is asked for only afterwards, when
    // the step knows its definition.
    const auto walk = [&](const TutorialStepDefinition& definition) {
        player.game.Give(ItemType::Copper, 1000);    // one step sells it all
        const auto step = player.game.Get<TutorialStepFactory>().Create(definition.type);
        if (step->Initialize(
                definition, [] {}, [] {}))
            player.Walk(definition.taskId, step->GetActionLink());
    };
    const auto& tables = player.game.Get<GameDataDomainController>();
    for (const TutorialStepDefinition& step : tables.GetTutorialStepDefinitions(CampaignType::Main)) {
        // The smaller task goes before the step that contains it, the order in which a player
        // would meet them.
        if (step.subTask) walk(*step.subTask);
        walk(step);
    }
    EXPECT_EQ(player.game.errors, "");
}

// Somebody has left the Storage with the good chosen and the slider far to the left.
TEST(Guidance, SellsAllOfWhatItPointsAtAndLeavesTheSliderToThePlayer) {
    Follower player(CampaignType::Main, true);
    Screens& game = player.game;
    const ActionLink sale = LinkToSale(ItemType::Iron, ItemProducerType::Mine);
    player.Home().BuildingPanelController->ShowPanel(MainMenuToggleType::Depot);
    StorageView& storage = game.Shown<StorageView>();
    const auto& slider = *game.Part(storage, "m_sellWidget.m_sellSlider").Get<Slider>();
    game.Tap(storage, "ITEM:Iron");
    // A quarter of the iron is what a plain sale would take now. The hint has to sell everything
    // and still leave the slider where it was.
    game.Part(storage, "m_sellWidget.m_sellSlider").Get<Slider>()->SetValue(0.25f);
    player.Home().BuildingPanelController->HidePanel();
    game.Run(1, 0.05);
    game.Get<ActionLinkExecutionController>().Hint(player.Home(), sale);
    game.Run(8, 0.05);
    EXPECT_LT(game.Held(ItemType::Iron), 1);
    EXPECT_EQ(slider.Value(), 0.25f);

    // Whoever asks the way to a task sells as much as they like.
    const TaskDefinition definition =
        TaskDefinition::Factory::Create(0, TaskType::SELL_ITEM, "Copper", BigAmount(500), nullptr);
    const auto task = game.Get<TaskFactory>().Create(TaskType::SELL_ITEM);
    task->Initialize(definition, [](Task&) {});
    // Read before the walk, as the sale is measured by its share: of 1,000,000 held a quarter
    // goes, 750,000 stay, and the ratio is 0.75. This time the slider's 0.25 decides.
    const float held = game.Held(ItemType::Copper);
    EXPECT_TRUE(player.Walk("a task", task->GetActionLink()));
    game.Run(1, 0.05);
    EXPECT_NEAR(game.Held(ItemType::Copper) / held, 0.75f, 0.01f);
}

// Two obstacles are met in turn: a good that is sold as soon as it is made, and one that a running
// process uses up. Each link has to end at the control that removes its obstacle.
TEST(Guidance, FindsWhatKeepsAGoodAway) {
    Follower player(CampaignType::Main, true);
    Screens& game = player.game;
    game.Get<InventoryDomainController>().SetAutoSell(ItemType::IronBar, true);
    player.Walk("sold by itself", LinkToAutoSale(ItemType::IronBar, ItemProducerType::Refinery));
    EXPECT_FALSE(game.Get<InventoryDomainController>().IsAutoEnabled(ItemType::IronBar));

    ItemProducer& refinery =
        *game.Get<ItemProductionDomainController>().GetProducer(ItemProducerType::Refinery);
    // The second process needs a second slot, so there is no point in going on without it.
    // Stopping slot 1 must then leave slot 0 at work.
    ASSERT_TRUE(refinery.AddSlot());
    for (const int slot : {0, 1}) refinery.CreatePocess(ItemType::CopperBar, slot);
    player.Walk("eaten", LinkTo(MapObjectType::Refinery, 0, "ProductionView", {"STOP:1"}));
    EXPECT_TRUE(refinery.IsSlotEmpty(1));
    EXPECT_FALSE(refinery.IsSlotEmpty(0));
    EXPECT_EQ(game.errors, "");
}

// And where taps are all it takes, they have done something for it.
TEST(Guidance, LeadsToTheEndOfEveryTask) {
    using enum TaskType;
    // For these types the walk itself has to raise the task's progress. For all others it is
    // enough that the link's end is found.
    const std::set<TaskType> deeds = {
        BUILD_MINE,         UPGRADE_MINE_MINING, UPGRADE_MINE_CARGO,     UPGRADE_MINE_RELATIVE,
        UPGRADE_EVENT_MINE, UNLOCK_SKILL,        USE_MINE_BOOSTER,       SELL_ITEM,
        COLLECT_OREORB,     UNLOCK_SMELTER,      USE_PRODUCTION_BOOSTER, UNLOCK_CRAFTER};
    for (const CampaignType where : {CampaignType::Main, CampaignType::Rocks, CampaignType::Cliffs}) {
        // Each camp gets a game of its own, so links walked in one are new again in the next.
        Follower player(where, where == CampaignType::Main);
        const auto walk = [&](const TaskDefinition& definition) {
            const std::unique_ptr<Task> task = player.game.Get<TaskFactory>().Create(definition.type);
            if (!task) return;
            task->Initialize(definition, [](Task&) {});
            player.game.Give(ItemType::Copper, 10000);    // one task sells it all
            if (task->Completed()) return;
            // Taken after the copper has been given, so that a gift can't pass for something the
            // taps have done.
            const BigAmount before = task->Progress();
            const std::optional<ActionLink> way = task->GetActionLink();
            // A link with a refusal isn't walked. One that was walked for an earlier task gives
            // false here, and no progress is asked of it, since nothing was tapped this time.
            const bool isNew = way && way->refusal.empty() && player.Walk(EnumName(definition.type), way);
            if (isNew && deeds.contains(definition.type)) {
                EXPECT_GT(task->Progress(), before)
                    << EnumName(definition.type) << " " << definition.objectId;
            }
        };
        const auto& tables = player.game.Get<GameDataDomainController>();
        if (where == CampaignType::Main)
            for (const SPTaskDefinition& task : tables.GetSeasonTasksDefs()) walk(task);
        else
            for (const TaskDefinition& task : tables.GetTaskDefinitions(where)) walk(task);
        EXPECT_EQ(player.game.errors, "");
    }
}

// The new task is announced and a popup opens over it before a single frame has passed. Once the
// popup is gone, the note must carry the new text and rest at exactly the height it had before.
TEST(Guidance, NotesTheNextTaskBehindThePopupThatCameWithIt) {
    Screens game;
    const ViewPtr<TutorialView> note = game.Open<TutorialView>();
    TutorialStepRenderData step;
    step.task = "#UI_CLAIM";
    note->SetData(step);
    note->SetViewActiveImmediate(true);
    game.Run(1, 0.05);
    const auto height = [&] {
        return game.Part(*note, "m_showHideAnimation").Get<Rectangle>()->WorldCenter().y;
    };
    const float there = height();
    step.task = "#UI_CLAIM_ALL";
    note->NewTaskCreated(step);
    const auto popup = game.Create<RateUsController>();
    popup->Initialize();
    game.Run(1, 0.05);
    popup->Shutdown();
    game.Run(1, 0.05);
    EXPECT_EQ(game.Text(*note, "m_taskLabel"), "- Claim all");
    EXPECT_FLOAT_EQ(height(), there);
}
