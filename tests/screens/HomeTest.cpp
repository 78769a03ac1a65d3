/*
 * Plays the home screen of a camp as its player would: mines are tapped, panels opened and closed,
 * the camera moved, and the screen left and entered again. The Home fixture builds three mines and
 * enters the screen, and its helpers reach the current controller afresh at each call, so they
 * stay valid when a test enters the screen anew. Taps on the map are mostly raised as the map's
 * own event, while buttons, wheel and mouse go through the input. Many tests end by looking for
 * locks still held or errors noted, which would show that something was left unfinished.
 */
#include "data/InventoryDomainController.h"
#include "economy/camp/BuildingsDomainController.h"
#include "economy/mines/MineDomainController.h"
#include "engine/gfx/Camera.h"
#include "liveops/tutorial/TutorialDomainController.h"
#include "presentation/ActivityController.h"
#include "presentation/ControllerController.h"
#include "presentation/Screens.h"
#include "presentation/ToastController.h"
#include "presentation/ToastView.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/resources/ResourceCache.h"
#include "presentation/widgets/BaseButton.h"
#include "presentation/widgets/UILocalizedText.h"
#include "progression/chiefs/Manager20DomainController.h"
#include "progression/trees/BuildTreeDomainController.h"
#include "scene/camera/CameraRig.h"
#include "scene/map/MapLayout.h"
#include "scene/map/PointBurstContainer.h"
#include "screens/economy/ad/AdController.h"
#include "screens/economy/ad/AdView.h"
#include "screens/economy/mines/MineController.h"
#include "screens/economy/mines/MineUpgradeableVectorComponent.h"
#include "screens/economy/production/ProductionView.h"
#include "screens/economy/storage/StorageView.h"
#include "screens/home/HomeBuildingPanelController.h"
#include "screens/home/HomeController.h"
#include "screens/home/HomeMapController.h"
#include "screens/home/HomeMapCustomSelectionController.h"
#include "screens/home/HomeMapSelectionController.h"
#include "screens/home/HomeView.h"
#include "screens/home/MainMenuView.h"
#include "screens/home/MapPickers.h"
#include "screens/home/MineNavigationView.h"
#include "screens/home/hint/Hint.h"
#include "screens/liveops/shop/ShopActivity.h"
#include "screens/progression/trees/PermanentTree.h"
#include "services/ads/AdDomainController.h"

namespace {
// The home screen of a camp with three mines.
class Home : public testing::Test {
protected:
    Home() {
        game.BuildMines(3, 0);
        Enter();
    }
    // Four seconds in steps of 0.05, 80 frames, let the arriving camera come to rest. With data
    // from the controller this is a return to the screen; without it, a first visit.
    void Enter(EntranceData data = nullptr) {
        game.Get<ActivityController>().EnterActivity<HomeActivity>(std::move(data));
        game.Run(4, 0.05);
    }
    HomeController& Controller() { return *game.Get<ControllerController>().GetController<HomeController>(); }
    HomeContext& Context() { return Controller().Context(); }
    MineController* Panel() { return game.Get<ControllerController>().GetController<MineController>(); }
    // Also reaches a mine that isn't built yet, such as number 4, since its place on the map can
    // be tapped. The number has to exist on the map, for the result isn't checked.
    MapObjectComponent& Mine(int id) { return *Context().Map->GetMapObject({MapObjectType::Mine, id}); }
    // Raises the map's event directly, so neither the camera's position nor anything lying over
    // the mine matters. The second that follows covers the panel's opening or closing.
    void TapMine(int id) {
        Context().Map->onMapObjectClicked.Raise(Mine(id));
        game.Run(1, 0.05);
    }
    // Null while no mine panel is open. Title turns that into "closed", so tests can compare one
    // text for both cases.
    MineView* View() {
        return static_cast<MineView*>(game.Get<ViewController>().GetView(MineView::StaticClass()));
    }
    std::string Title() {
        return View() ? View()->GetChildObjectByName("m_nameLabel")->Get<Label>()->Text() : "closed";
    }
    int Level(int mine) {
        return game.Get<MineDomainController>().GetMine(mine)->GetLevel(MineStat::MiningRate);
    }

    Screens game;
};
}    // namespace

TEST_F(Home, TellsHowToGetWhatWillStandOnASite) {
    const auto tap = [&](MapObjectType type) {
        MapObjectComponent& site = *Context().Map->GetMapObject({type});
        // Kept from before the first tap. If the second bounce took the half-grown site for its
        // resting size, the site would end up larger or smaller than this.
        const Vec3 size = site.LocalScale();
        PointerEvent event;
        for (int again = 0; again < 2; ++again) {    // the second one in the middle of the first one's bounce
            site.OnPointer(PointerKind::Down, event);
            site.OnPointer(PointerKind::Click, event);
            game.Run(0.15, 0.05);
        }
        game.Run(1, 0.05);
        EXPECT_EQ(site.LocalScale(), size);
        const auto* toast = game.Get<ViewController>().GetView(ToastView::StaticClass());
        return toast ? toast->GetObject().GetBelow<UILocalizedText>()->Text() : "nothing";
    };
    auto& plans = game.Get<BuildTreeDomainController>();
    game.Give(ItemType::Copper, 100);
    // With this plan bought the Storage is on its way, which is why its site has nothing to tell.
    // It is tapped first, because tap reads whatever toast is showing, and one from another site
    // could be mistaken for an answer.
    ASSERT_TRUE(plans.PurchaseSkill(*plans.GetSkill({1, 1})->AsSkill()));
    EXPECT_EQ(tap(MapObjectType::Storage), "nothing") << "it is about to rise";
    EXPECT_EQ(tap(MapObjectType::Refinery), "Refinery: unlock it in Plans");
    EXPECT_EQ(tap(MapObjectType::Beacon), "Beacon: from chapter 3");
    EXPECT_EQ(tap(MapObjectType::Tower), "Watchtower: sold in the Shop");
}

TEST_F(Home, TellsWhoNeedsNoAdsThatABoostIsAlwaysOn) {
    game.Get<AdDomainController>().SetNoAdsEnabled();
    game.Run(2.5, 0.05);
    // The button has no advertisement to offer here, so the tap must be answered with a toast
    // instead.
    game.Tap(game.Shown<HomeView>(), "m_mineBoostButton.m_boostButton");
    ToastView& toast = game.Shown<ToastView>();
    EXPECT_EQ(game.Text(toast, "m_message"), "All mines dig 20% faster, always");
    EXPECT_TRUE(game.Part(toast, "m_icon").IsActive()) << "good news isn't heard as a no";
}

TEST_F(Home, SaysHowManyCoinsAreMissingUntilNoneIs) {
    auto& mines = game.Get<MineDomainController>();
    mines.UnlockMineSet(1);
    const BigAmount price = mines.MineUnlockCost(4).quantity;
    // Missing coins are told in whole ones, rounded up: 0.3 and 1.0 both say 1, and 1.2 says 2. A
    // hint of 0 would tell the player that nothing is missing while the mine still can't be
    // bought.
    for (const auto& [missing, said] : {std::pair(0.3, "1"), {1.0, "1"}, {1.2, "2"}}) {
        // Brings the purse to the price less what is to be missing, whatever it held before. In
        // the second round that is a gift below zero: from 0.3 missing to 1.0 missing it gives
        // -0.7.
        game.Give(CurrencyType::Coins, price - missing - game.Held(CurrencyType::Coins));
        Context().Map->onMapObjectClicked.Raise(Mine(4));
        game.Run(0.2, 0.05);
        EXPECT_EQ(game.Text(game.Shown<HintView>(), "m_message"), std::string("Coins to go: ") + said);
    }
}

// What couldn't be had means nothing over a panel or on another screen; good news goes along.
TEST_F(Home, TakesItsRefusalsWithIt) {
    // A frame passes first, so that views which are told to go have the chance to do so. A view
    // that exists but is switched off counts as not said.
    const auto isSaid = [&](const ClassInfo& viewClass) {
        game.Frame(0.05);
        const auto* view = game.Get<ViewController>().GetView(viewClass);
        return view && view->GetObject().IsActive();
    };
    game.Get<MineDomainController>().UnlockMineSet(1);
    const auto askForMine = [&] {
        Context().Map->onMapObjectClicked.Raise(Mine(4));    // too dear
        game.Frame(0.05);
        EXPECT_TRUE(isSaid(HintView::StaticClass()));
    };
    askForMine();
    Context().BuildingPanelController->ShowPanel(MainMenuToggleType::Skills);
    EXPECT_FALSE(isSaid(HintView::StaticClass()));
    Context().BuildingPanelController->HidePanel();
    game.Run(1, 0.05);
    // The hint is called up again, because the panel has just taken the first one away and the
    // change of screen needs one of its own to remove.
    askForMine();
    for (const bool isGood : {false, true}) {
        game.Get<ToastController>().ShowMessage("#UI_OK", isGood);
        game.Run(0.2, 0.05);
        EXPECT_TRUE(isSaid(ToastView::StaticClass()));
        game.Get<ActivityController>().EnterActivity<ShopActivity>();
        // The same flag is both the kind of message and the expected answer: a refusal is gone on
        // the other screen, and good news is still there.
        EXPECT_EQ(isSaid(ToastView::StaticClass()), isGood);
        EXPECT_FALSE(isSaid(HintView::StaticClass()));
    }
}

TEST_F(Home, IsThePlayersThoughWhatIsBuiltCallsTheArrivingCameraAway) {
    const auto arrival = std::make_shared<HomeActivity::TransitionData>();
    arrival->showLongIntro = true;
    game.Get<ActivityController>().EnterActivity<HomeActivity>(arrival);
    game.Run(1, 0.05);
    // Makes sure that the intro still holds its lock when the Altar interrupts it. Had the intro
    // ended already, the zero at the end would prove nothing.
    ASSERT_GT(game.Locks(), 0);
    // The new building draws the camera to itself, so the intro's own movement never arrives. Its
    // lock has to be given back all the same, or the player could touch nothing any more.
    game.Get<BuildingsDomainController>().UnlockBuildingSilently({MapObjectType::Altar});
    game.Run(5, 0.05);
    EXPECT_EQ(game.Locks(), 0);
}

TEST_F(Home, ShowsTheMineThatWasTappedUntilItIsTappedAgain) {
    TapMine(2);
    EXPECT_EQ(Title(), "Mine 2");
    HomeMapSelectionController& selection = *Context().SelectionController;
    // Takes the method as a pointer to member, so that stepping either way shares the same wait
    // and the same reading of the title.
    const auto step = [&](void (HomeMapSelectionController::*where)()) {
        (selection.*where)();
        game.Run(1, 0.05);
        return Title();
    };
    EXPECT_EQ(step(&HomeMapSelectionController::SelectNextMine), "Mine 3");
    EXPECT_EQ(step(&HomeMapSelectionController::SelectNextMine), "Mine 1")
        << "after the last comes the first";
    EXPECT_EQ(step(&HomeMapSelectionController::SelectPrevMine), "Mine 3");
    // Mine 3 is the one on show after the steps 2, 3, 1, 3, so this tap is the repeated one that
    // closes the panel, although the player never tapped it before.
    TapMine(3);
    EXPECT_EQ(Title(), "closed");
    EXPECT_EQ(step(&HomeMapSelectionController::SelectNextMine), "closed") << "no mine is selected";
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.engine.TargetFps(), 30) << "somebody still wants more frames";
    EXPECT_EQ(game.errors, "");
}

// The menu keeps its height in units of the interface, whatever the window's shape.
TEST_F(Home, ShowsTheMapDownToTheMenuInEveryWindow) {
    const Camera& camera = Context().Map->Rig().GetCamera();
    for (const IVec2 size : {IVec2(1080, 1920), IVec2(540, 1200), IVec2(900, 1000)}) {
        game.engine.Resize(size);
        game.Run(0.2, 0.05);
        // From twice as high as wide the width decides, otherwise the height. 1080 by 1920 gives 1
        // and a menu of 130 pixels, 540 by 1200 gives 0.5 and 65, and 900 by 1000 gives about 0.52
        // and 68.
        const float scale = size.y >= 2 * size.x ? size.x / 1080.f : size.y / 1920.f;
        // The viewport begins at a share of the window's height, and multiplied by that height it
        // gives the pixels that the menu covers.
        EXPECT_NEAR(camera.viewport.y * static_cast<float>(size.y), 130 * scale, 1) << size.x;
    }
}

TEST_F(Home, BuysAMineAndOpensItOnlyWithTheCoins) {
    // The purse has to be empty first, or the coins it holds might already pay for mine 4 at the
    // first tap.
    game.Get<InventoryDomainController>().RemoveCurrency(CurrencyType::Coins, game.Held(CurrencyType::Coins),
                                                         CurrencySpendReason::Undefined);
    game.Get<MineDomainController>().UnlockMineSet(1);
    TapMine(4);
    EXPECT_EQ(Title(), "closed");
    game.Give(CurrencyType::Coins, 1e9);
    TapMine(4);
    EXPECT_EQ(Title(), "Mine 4");
}

// The panel closes by its own button, and everything is as before it was opened.
TEST_F(Home, ShowsWhoBettersAMine) {
    // Half a second passes before each reading, so the panel has time to show a change that came
    // while it was open.
    const auto rate = [&] {
        game.Run(0.5, 0.05);
        const Object& chief = *View()->GetChildObjectByName("m_mineRateManager");
        return chief.IsActive() ? chief.GetBelow<Label>()->Text() : "nobody";
    };
    TapMine(1);
    EXPECT_EQ(rate(), "nobody");
    // Nothing is reopened after this. The panel must hear of the new chief by itself, and only the
    // mining rate may change, not the cargo beside it.
    game.Get<Manager20DomainController>().AddManager(1, 1);    // he joins while the panel is open
    EXPECT_EQ(rate(), "x1.05");
    EXPECT_FALSE(View()->GetChildObjectByName("m_cargoManager")->IsActive());
    EXPECT_EQ(game.errors, "");
}

TEST_F(Home, LetsTheArrowsRiseWithTheMinesPanel) {
    // Not TapMine, whose full second of waiting would run past the movement that is to be
    // measured.
    Context().Map->onMapObjectClicked.Raise(Mine(1));
    const auto heightOf = [&](const ClassInfo& viewClass, const char* part) {
        const Object& found = game.Part(*game.Get<ViewController>().GetView(viewClass), part);
        return found.Get<Rectangle>()->WorldCenter().y;
    };
    std::vector<float> between;
    // Ten frames of 0.03 cover the first 0.3 seconds. The arrows and the panel's title belong to
    // different views, and they rise together if the distance between them stays within 1 of its
    // last value.
    for (int frame = 0; frame < 10; ++frame) {
        game.Frame(0.03);
        between.push_back(heightOf(MineNavigationView::StaticClass(), "m_nextButton") -
                          heightOf(MineView::StaticClass(), "m_nameLabel"));
    }
    for (const float distance : between) EXPECT_NEAR(distance, between.back(), 1);
}

TEST_F(Home, ForgetsAPanelThatClosesItself) {
    TapMine(1);
    // The view closes without the map or the menu having a part in it, so the panel controller has
    // to learn of it. If mine 1 still counted as selected, the next tap on it would be taken for
    // the one that closes.
    View()->onBackButtonClicked.Raise();
    game.Run(1, 0.05);
    EXPECT_FALSE(Context().BuildingPanelController->IsAnyControllerActive());
    TapMine(1);
    EXPECT_EQ(Title(), "Mine 1");
}

TEST_F(Home, BuysLevelsAsLongAsTheButtonIsHeld) {
    game.Give(CurrencyType::Coins, 1e12);
    TapMine(1);
    const BaseButton& button =
        *View()->GetChildObjectByName("m_miningRateVector.m_upgradeButton")->Get<BaseButton>();
    game.Tap(button);
    EXPECT_EQ(Level(1), 1);
    game.Press(button);
    // A short press buys only when it is lifted, so after 0.4 seconds the level is still that of
    // the tap before.
    game.Run(0.4, 0.01);
    EXPECT_EQ(Level(1), 1) << "a tap that hasn't ended";
    // The button has now been held for 1.25 seconds in all, and the repeated buying that began in
    // the meantime has brought five levels.
    game.Run(0.85, 0.01);
    EXPECT_EQ(Level(1), 1 + 5);
    game.Lift(button);
    // Read after the finger is lifted, so a level bought by the release itself would already be
    // part of it; what this rules out is buying that goes on afterwards.
    const int level = Level(1);
    game.Run(0.5, 0.01);
    EXPECT_EQ(Level(1), level) << "the release buys nothing";

    // Without coins the button gives up by itself.
    game.Press(button);
    game.Run(1, 0.01);
    game.Get<InventoryDomainController>().RemoveCurrency(CurrencyType::Coins, game.Held(CurrencyType::Coins),
                                                         CurrencySpendReason::Undefined);
    // A tenth of a second without coins is enough for the held button to stop. It is never lifted
    // here, so that the coins that come back would be spent if it were still buying.
    game.Run(0.1, 0.01);
    const int last = Level(1);
    game.Give(CurrencyType::Coins, 1e12);
    game.Run(0.5, 0.01);
    EXPECT_EQ(Level(1), last);
}

TEST_F(Home, ShowsAboveAPanelWhatItIsAbout) {
    const auto height = [&](MapObjectID id) {    // on the screen, as a share from below
        // The wait is part of the measurement, as the camera needs time to glide to its new place
        // after every change of panel.
        game.Run(2, 0.02);
        const Camera& camera = Context().Map->Rig().GetCamera();
        return camera.ToScreen(Context().Map->GetMapObject(id)->GetObject().Position()).y /
               camera.View().screen.y;
    };
    const MapObjectID storage{MapObjectType::Storage}, refinery{MapObjectType::Refinery};
    HomeBuildingPanelController& panels = *Context().BuildingPanelController;
    panels.ShowPanel(MainMenuToggleType::Depot);
    // Beside an open panel its building stands at 0.72 of the height, in the part of the map left
    // free. Without a panel it returns to about the middle, 0.5.
    EXPECT_NEAR(height(storage), 0.72, 0.02);
    panels.ShowPanel(MainMenuToggleType::Refine);
    EXPECT_NEAR(height(refinery), 0.72, 0.02) << "the panel that made way moved the camera";
    panels.HidePanel();
    EXPECT_NEAR(height(refinery), 0.5, 0.05);
    // Closed after only 0.1 seconds, the panel never sees its camera movement end. The way back
    // has to start from there and still reach the middle.
    panels.ShowPanel(MainMenuToggleType::Depot);
    game.Run(0.1, 0.02);
    panels.HidePanel();
    EXPECT_NEAR(height(storage), 0.5, 0.05) << "closed while the camera was on its way";
}

TEST_F(Home, CountsADoubleTapOnceWhereTheNextTapTakesTheChoiceBack) {
    game.OpenEverything();
    // The class is written with its leading colons because the fixture has a method named View,
    // which hides it inside the tests. The time given is the pause before the next tap.
    const auto tap = [&](::View& view, const std::string& name, double seconds) {
        game.Tap(*game.Part(view, name).Get<Rectangle>());
        game.Run(seconds, 0.02);
    };
    auto& menu = game.Shown<MainMenuView>();
    const Object& place = game.Part(menu, "MENU_TOGGLE:Depot");
    const auto isOpen = [&] { return place.Get<BaseToggle>()->IsOn(); };
    // The second tap comes 0.4 seconds after the first. If it counted, it would switch the toggle
    // off and close the panel again.
    tap(menu, "MENU_TOGGLE:Depot", 0.4);
    tap(menu, "MENU_TOGGLE:Depot", 1);
    ASSERT_TRUE(isOpen());

    auto& storage = game.Shown<StorageView>();
    const Object& sale = game.Part(storage, "m_sellWidget");
    tap(storage, "ITEM_TOGGLE:0", 0.2);
    tap(storage, "ITEM_TOGGLE:0", 1);
    EXPECT_TRUE(sale.IsActive());
    // More than a second after the last tap this one counts as a new one, and it takes the choice
    // of the item back. The guard against double taps mustn't swallow it.
    tap(storage, "ITEM_TOGGLE:0", 0.2);
    EXPECT_FALSE(sale.IsActive());

    tap(menu, "MENU_TOGGLE:Depot", 1);
    EXPECT_FALSE(isOpen());
}

TEST_F(Home, ZoomsOnlyWhereThePointerIsOverTheMap) {
    const CameraRig& rig = Context().Map->Rig();
    // Answers by how much the view has narrowed: one notch of the wheel takes 1 from the field of
    // view, and 0 means that the map didn't react.
    const auto zoomAt = [&](float height) {
        const Vec2 screen = rig.GetCamera().View().screen;
        const float before = rig.Fov();
        game.Get<Touches>().MoveMouse({screen.x / 2, screen.y * height});
        game.Get<Touches>().TurnWheel(1);
        game.Frame(0.01);
        return before - rig.Fov();
    };
    EXPECT_NEAR(zoomAt(0.3f), 1, 0.01);
    Context().BuildingPanelController->ShowPanel(MainMenuToggleType::Depot);
    game.Run(2, 0.02);
    // With the panel open, 0.3 of the height from below lies over the panel and no longer over the
    // map.
    EXPECT_EQ(zoomAt(0.3f), 0) << "it turns the list";
}

TEST_F(Home, ComesBackAsItWasLeft) {
    Context().Map->Rig().SetFov(40);
    const Vec3 place = Context().Map->Rig().GetObject().Position() + Vec3(5, 0, 5);
    Context().Map->Rig().JumpTo(place);
    // Has to come before the data is fetched, since the mine to be opened travels in it along with
    // the camera's place and width.
    Controller().SelectMapObjectOnReopen({MapObjectType::Mine, 2});
    const EntranceData data = Controller().GetActivityEntranceData();
    Enter(data);
    EXPECT_EQ(Title(), "Mine 2");
    EXPECT_NEAR(Context().Map->Rig().GetCamera().fieldOfView, 40, 0.5);
    EXPECT_NEAR(Context().Map->Rig().GetObject().Position().x, place.x, 0.5);
    // The data is fetched from the screen that has just been reopened. The wish for mine 2 was
    // used up by that visit and mustn't be handed on to the next one.
    Enter(Controller().GetActivityEntranceData());
    EXPECT_EQ(Title(), "closed") << "the panel opens once";

    TapMine(1);    // so near that the camera reaches it only above a panel
    game.Run(1, 0.05);
    const float nearest = Context().Map->Rig().GetObject().Position().z;
    Controller().SelectMapObjectOnReopen({MapObjectType::Mine, 1});
    Enter(Controller().GetActivityEntranceData());
    EXPECT_EQ(Title(), "Mine 1");
    // The rig has to be where it was with the panel open, although the screen is entered without
    // one and the panel comes only afterwards.
    EXPECT_NEAR(Context().Map->Rig().GetObject().Position().z, nearest, 0.5);
    const Camera& camera = Context().Map->Rig().GetCamera();
    const Vec2 screen = camera.View().screen;
    // At 0.7 of the height the mouse is above the panel, so the wheel zooms the map instead of
    // turning a list.
    game.Get<Touches>().MoveMouse(screen * Vec2(0.5f, 0.7f));
    game.Get<Touches>().TurnWheel(15);
    game.Run(1, 0.02);
    // After 15 notches the mine still stands at 0.72 of the height, give or take 0.05: the place
    // above the panel has to be kept at every width of view.
    EXPECT_NEAR(camera.ToScreen(Mine(1).GetObject().Position()).y, screen.y * 0.72f, screen.y * 0.05f);
    EXPECT_EQ(game.errors, "");
}

// Whoever leaves while the camera glides in, again and again, finds the view where it was, and as wide.
TEST_F(Home, IsFoundAgainWhereTheArrivingCameraWasBound) {
    game.BuildMines(30, 0);
    Enter();
    // A function rather than a reference, because every visit enters the screen anew, and the rig
    // has to be the one of the current map.
    const auto rig = [&]() -> CameraRig& { return Context().Map->Rig(); };
    rig().SetFov(47);
    const Vec3 place = rig().GetObject().Position();
    for (int visit = 0; visit < 3; ++visit) {
        // The data is fetched while the camera is still on its way from the visit before. It has
        // to carry the place the camera was bound for; with the place it had reached, every visit
        // would end a little further off.
        game.Get<ActivityController>().EnterActivity<HomeActivity>(Controller().GetActivityEntranceData());
        game.Run(0.8, 0.05);
        // After 0.8 seconds the camera must still be more than 1 short of its place, or the next
        // visit wouldn't interrupt anything.
        EXPECT_LT(rig().GetObject().Position().z, place.z - 1) << "it glides in no more";
    }
    game.Run(3, 0.05);
    EXPECT_NEAR(rig().GetObject().Position().z, place.z, 0.5);
    EXPECT_NEAR(rig().Fov(), 47, 0.1);
}

TEST_F(Home, NamesNoDayForAnEventThatWaitsForThePlayer) {
    auto& tutorial = game.Get<TutorialDomainController>();
    // The current step is set before the end of the one before it is announced, so whoever listens
    // and asks for the current step gets the new one.
    tutorial.SetCurrentStep(10);
    tutorial.onStepCompleted.Raise(9, "");
    game.Run(5, 0.05);
    HomeView& view = game.Shown<HomeView>();
    EXPECT_EQ(game.Text(view, "m_eventWidget.m_comingSoonPlate"), "Soon");
    EXPECT_FALSE(game.Part(view, "m_eventWidget.m_timer").IsActive()) << "the word stands alone on its plate";

    // From this step on the event has a time to tell, so the timer must show a text and be
    // switched on, which it wasn't at step 10.
    tutorial.SetCurrentStep(13);
    tutorial.onStepCompleted.Raise(12, "");
    game.Run(5, 0.05);
    EXPECT_NE(game.Text(view, "m_eventWidget.m_timer"), "");
    EXPECT_TRUE(game.Part(view, "m_eventWidget.m_timer").IsActive());
}

TEST_F(Home, LetsNumbersRiseWhereOreArrives) {
    const auto& container = *Context().Map->GetObject().GetBelow<PointBurstContainer>(true);
    // Joins the texts of all numbers on the map, each followed by a space, so one arrival of
    // copper adds "240 " to the end.
    const auto shown = [&] {
        std::string texts;
        for (const PointBurst* burst : container.GetObject().AllBelow<PointBurst>())
            texts += burst->GetObject().GetBelow<Label>()->Text() + " ";
        return texts;
    };
    ItemCollection cargo = game.Get<ItemCollection::Factory>().Create();
    cargo.AddItem(ItemType::Copper, 240);
    cargo.AddItem(ItemType::Iron, 0.6f);    // not worth a number
    game.Run(3, 0.05);
    // Ore from the camp's own mines may have left numbers already, so only what is added to them
    // is compared.
    const std::string before = shown();
    game.Get<ViewEventController>().OnShipUnloaded.Raise(1, cargo);
    game.Frame(0.05);
    EXPECT_EQ(shown(), before + "240 ");
    game.Run(2, 0.05);
    EXPECT_EQ(shown().find("240"), std::string::npos);

    for (const int mine : {1, 2, 3}) game.Get<ViewEventController>().OnShipUnloaded.Raise(mine, cargo);
    game.Frame(0.05);
    // With the three before them that makes 28 arrivals, 25 of them at one mine and without a
    // frame in between. They can't all have a number: at most ten may stand, and no two of them on
    // top of each other.
    for (int i = 0; i < 25; ++i) game.Get<ViewEventController>().OnShipUnloaded.Raise(1, cargo);
    const std::vector<PointBurst*> together = container.GetObject().AllBelow<PointBurst>();
    EXPECT_GE(together.size(), 3u);
    for (size_t i = 0; i < together.size(); ++i)
        for (size_t k = 0; k < i; ++k) {
            // Two numbers are apart if they differ by more than 13 across or more than 3 in height
            // on the screen. Six further back gives 6 * 0.6 = 3.6, which is enough; four gives 2.4
            // and needs the distance across.
            const Vec3 away = together[i]->GetObject().Position() - together[k]->GetObject().Position();
            const float above = away.y * 0.8f + away.z * 0.6f;    // as the camera sees it
            EXPECT_TRUE(std::abs(away.x) > 13 || std::abs(above) > 3) << "they cover one another";
        }
    EXPECT_LE(together.size(), 10u);

    // What was smelted is told once a second, also after the machine has slept.
    game.Run(3, 0.05);
    // One frame of an hour. If the owed seconds were made up for one by one, a number would appear
    // in each of the following frames.
    game.Frame(3600);
    int told = 0;
    // A hundred frames of 0.05 are five seconds, and goods are finished in every one of them, but
    // only about five numbers may appear. A frame counts when the joined text has grown in it.
    for (int frame = 0; frame < 100; ++frame) {
        game.Get<ViewEventController>().OnProductionFinished.Raise(ItemProducerType::Refinery,
                                                                   ItemType::CopperBar, 1000);
        const std::string texts = shown();
        game.Frame(0.05);
        told += shown().size() > texts.size();
    }
    EXPECT_NEAR(told, 5, 1);
}

TEST_F(Home, WaitsForAChoiceThatWillDo) {
    HomeMapCustomSelectionController& choice = *Context().CustomSelectionController;
    // Every selection gets a picker of its own, so nothing is carried over from the one before.
    const auto mines = [&] {
        return std::make_shared<MapObjectPicker>(Context(), "#SKILLTREE_SELECT_MINE_BOOST",
                                                 std::make_unique<TypeValidator>(MapObjectType::Mine));
    };
    std::vector<PickResult> picked;
    const auto onPicked = [&](const std::vector<PickResult>& results) { picked = results; };
    const std::vector<PickResult> expected = {MapObjectID{MapObjectType::Mine, 3}, ItemType::Iron};
    const auto startMineAndOre = [&] {
        choice.StartCustomSelection(
            {mines(), std::make_shared<ItemPicker>(Context(), "#SKILLTREE_SELECT_ORE_REMOVE")}, onPicked);
        game.Run(1, 0.05);
    };

    startMineAndOre();
    // A Bonfire isn't a mine, so the validator turns it down, and the selection goes on waiting
    // for a tap that will do.
    Context().Map->onMapObjectClicked.Raise(*Context().Map->GetMapObject({MapObjectType::Bonfire, 0}));
    TapMine(2);
    EXPECT_EQ(Title(), "Mine 2");
    EXPECT_TRUE(picked.empty());
    // The first choice was mine 2, but the result has to name mine 3 together with its first ore,
    // Iron, as in expected.
    Context().SelectionController->SelectNextMine();    // the ore is that of the mine on show
    View()->onMinableItemClicked.Raise(0);
    game.Run(1, 0.05);
    EXPECT_EQ(picked, expected);
    EXPECT_EQ(Title(), "closed");

    // Who closes the panel has thought better of it.
    picked.clear();
    startMineAndOre();
    TapMine(2);
    View()->onBackButtonClicked.Raise();
    game.Run(1, 0.05);
    // Closing the mine's panel has to end the whole selection and not just its second part;
    // otherwise this view would stay and the next tap would still be taken for a choice.
    EXPECT_FALSE(game.Get<ViewController>().GetView(CustomSelectionView::StaticClass()));
    EXPECT_TRUE(picked.empty());
    TapMine(2);
    EXPECT_EQ(Title(), "Mine 2");
    // Closes the panel again, so that the last selection begins with no mine on show.
    TapMine(2);

    // Called off, nothing is chosen, and taps on the map mean what they always do.
    picked.clear();
    choice.StartCustomSelection(mines(), onPicked);
    game.Run(1, 0.05);
    choice.EndCustomSelection();
    game.Run(1, 0.05);
    TapMine(3);
    EXPECT_EQ(Title(), "Mine 3");
    EXPECT_TRUE(picked.empty());
    EXPECT_EQ(game.errors, "");
}

// Every panel and popup that the camp opens, again and again: no view, resource, controller, lock or wish for
// more frames stays. What a controller listens to and waits for ends with it.
TEST_F(Home, LeavesNothingBehindHoweverOftenItsScreensOpen) {
    HomeBuildingPanelController& panels = *Context().BuildingPanelController;
    // The argument is a null pointer that is never read and only tells the lambda which class of
    // view is meant. A missing view becomes an exception with its name instead of a null
    // reference.
    const auto find = [&]<class V>(V*) -> V& {
        auto* view = static_cast<V*>(game.Get<ViewController>().GetView(V::StaticClass()));
        if (!view) throw std::runtime_error(std::string(V::StaticClass().Name()) + " isn't open");
        return *view;
    };
    // The type is copied into the returned function, which is called long after this one has
    // returned. Only the panel controller is held by reference, and it outlives the list.
    const auto panel = [&](MainMenuToggleType type) { return [&panels, type] { panels.ShowPanel(type); }; };
    const std::pair<const char*, std::function<void()>> screens[] = {
        {"mine", [&] { panels.ShowMineView(1); }},
        {"orders", panel(MainMenuToggleType::Tasks)},
        {"storage", panel(MainMenuToggleType::Depot)},
        {"workshop", panel(MainMenuToggleType::Craft)},
        {"plans", panel(MainMenuToggleType::Skills)},
        {"recipes",
         [&] {
             panels.ShowPanel(MainMenuToggleType::Refine);
             game.Run(0.5, 0.05);
             find(static_cast<ProductionView*>(nullptr)).onSlotClicked.Raise(0);
         }},
        {"ad", [&] { find(static_cast<HomeView*>(nullptr)).onMineBoostClicked.Raise(); }},
    };
    // Everything a screen may forget to give back, gathered in one value that can be compared as a
    // whole: resources, views, the wish for frames, locks and the pause.
    const auto held = [&] {
        return std::tuple(game.Get<ResourceCache>().HeldCount(), game.Get<ViewController>().Views().size(),
                          game.engine.TargetFps(), game.Locks(), game.pipeline->isPaused);
    };
    // Taken once for all screens and visits, so that even one thing left by an early visit shows
    // in all that follow.
    const auto before = held();
    for (const auto& [name, open] : screens)
        for (int visit = 0; visit < 3; ++visit) {
            open();
            game.Run(0.5, 0.05);
            // Without this, a screen that never opened would pass the comparison at the end of the
            // visit.
            EXPECT_NE(held(), before) << name << " didn't open";
            // Doesn't keep the controller alive, so it can tell whether anybody else does once the
            // panel is closed. For a screen that is no panel it stays empty, and an empty one
            // counts as expired.
            std::weak_ptr<EntityController> controller;
            if (const ClassInfo* type = panels.CurrentControllerType())
                controller = game.Get<ControllerController>().GetController(*type)->weak_from_this();
            panels.HidePanel();
            // The advertisement is a popup and no panel, so HidePanel doesn't close it and its own
            // back button has to.
            if (auto* ad = game.Get<ViewController>().GetView(AdView::StaticClass()))
                static_cast<AdView*>(ad)->onBackButtonClicked.Raise();
            game.Run(1, 0.05);
            // Effects on the map hold something while they play; what is left behind never goes.
            for (int i = 0; i < 100 && held() != before; ++i) game.Frame(0.05);
            EXPECT_EQ(held(), before) << name << ", visit " << visit;
            EXPECT_TRUE(controller.expired()) << name;
        }
    EXPECT_EQ(game.errors, "");
}

// A camp that is sold or exchanged may go in any moment, also while its parts are still coming.
TEST_F(Home, CanBeLeftAtAnyTime) {
    // The visits last from 0.05 to 0.95 seconds, each one cut off by the next, so the screen is
    // left at 19 different stages of its arrival.
    for (int frames = 1; frames < 20; ++frames) {
        game.Get<ActivityController>().EnterActivity<HomeActivity>();
        game.Run(frames * 0.05, 0.05);
    }
    game.Run(3, 0.05);
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}

TEST_F(Home, GivesWayToOneScreenAtATime) {
    auto& transitions = game.Get<ViewTransitionController>();
    transitions.Initialize([] {});
    game.Run(0.2, 0.05);
    for (int visit = 0; visit < 2; ++visit) {
        transitions.EnterActivity<PermanentTreeActivity>();
        game.Frame(0.05);
        // The change to the tree is still under way, and this second wish must be dropped rather
        // than queued: 1.5 seconds later the tree is the current screen and the camp's controller
        // is gone.
        transitions.EnterActivity<HomeActivity>();    // it isn't dark yet
        game.Run(1.5, 0.05);
        EXPECT_EQ(game.Get<ActivityController>().CurrentActivity()->ClassName(), "PermanentTreeActivity");
        EXPECT_EQ(game.Get<ControllerController>().GetController<HomeController>(), nullptr);
        // Going back has to work after the dropped request too, and the second visit shows that no
        // transition was left half open by the first.
        transitions.NavigateBack(TransitionType::Fade);
        game.Run(3, 0.05);
        EXPECT_EQ(game.Get<ActivityController>().CurrentActivity()->ClassName(), "HomeActivity");
    }
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}

// Two fingers may ask for help and open a popup.
TEST_F(Home, IsNotPointedAtBehindAPopup) {
    auto& locker = game.Get<ScreenLocker>();
    // Asks for the light each time and reports whether it was granted. The first answer, without a
    // popup, shows that the mine can be pointed at in principle.
    const auto isPointedAt = [&] {
        locker.LockTutorial(Mine(1).GetObject());
        game.Frame(0.02);
        return locker.IsTutorialLocked();
    };
    EXPECT_TRUE(isPointedAt());
    game.Create<AdController>()->Initialize(AdLocationId::MineBoost, std::nullopt, nullptr);
    game.Run(1, 0.05);
    // The popup has to put out the light that was there already, and the next line checks that a
    // new one isn't lit while the popup is open.
    EXPECT_FALSE(locker.IsTutorialLocked());
    EXPECT_FALSE(isPointedAt());
}
