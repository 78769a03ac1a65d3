/*
 * Checks how views come and go: their callbacks, their locks, the layers they lie in and the fades
 * between screens. SetViewActive starts a movement and holds a lock during it, and the callback
 * given to it runs at its end. A popup also has the picture behind it frozen and puts the views
 * below it to sleep, which must be undone when the last popup leaves. The tests often step in
 * halfway, because that is where a callback or a lock could get lost.
 */
#include "core/RenderController.h"
#include "engine/platform/Engine.h"
#include "presentation/MessageDialogView.h"
#include "presentation/Screens.h"
#include "presentation/ViewTransitionController.h"
#include "presentation/widgets/BaseButton.h"
#include "screens/economy/items/ItemCollection.h"
#include "screens/economy/mines/MineView.h"

#include <gmock/gmock.h>

#include <optional>

namespace {
class Views : public testing::Test {
protected:
    Screens game;
    std::string told;
    View::Done Tell(std::string what) {
        // The word is copied into the callback, which may run long after Tell has returned.
        return [this, what] { told += what + " "; };
    }
    static bool IsSeen(const View& view) { return view.GetObject().IsActive(); }
};
}    // namespace

TEST_F(Views, TellEveryoneWhenTheyAreGone) {
    const ViewPtr<MineView> panel = game.Open<MineView>();
    panel->SetViewActive(false, Tell("already"));
    panel->SetViewActive(true, Tell("there"));
    // The lock belongs to the sliding in. Hiding a view that is already hidden takes none.
    EXPECT_EQ(game.Locks(), 1);
    game.Run(0.5, 0.05);
    EXPECT_EQ(told, "already there ");
    // Three callers want the same hiding. None replaces another: all are kept and told in the
    // order they asked, once the view has gone.
    for (const char* who : {"a", "b", "c"}) panel->SetViewActive(false, Tell(who));
    panel->SetViewActive(true, Tell("no"));    // answered at once; it goes nevertheless
    game.Run(0.5, 0.05);
    EXPECT_EQ(told, "already there no a b c ");
    EXPECT_FALSE(IsSeen(*panel));
    EXPECT_EQ(game.Locks(), 0);
}

// A popup freezes the panel in the middle of its way: its lock and whoever waits for it must not freeze with
// it.
TEST_F(Views, LeaveNoLockBehindWhenAPopupCatchesThem) {
    const ViewPtr<MineView> panel = game.Open<MineView>();
    const ViewPtr<ItemCollectionView> popup = game.Open<ItemCollectionView>();
    // The panel has moved for just one frame of 0.05 s when the popup catches it. Its callback
    // still has to come, before that of the popup.
    panel->SetViewActive(true, Tell("panel"));
    game.Frame(0.05);
    popup->SetViewActive(true, Tell("popup"));
    EXPECT_FALSE(IsSeen(*popup)) << "the picture behind it is taken without it";
    game.Run(1, 0.05);
    EXPECT_EQ(told, "panel popup ");
    EXPECT_EQ(game.Locks(), 0);
    // Under a popup the panel is inactive, since the frozen picture shows it instead.
    EXPECT_FALSE(IsSeen(*panel));

    // Whoever hears that the popup has gone finds the panel awake.
    popup->SetViewActive(false, [&] { told += IsSeen(*panel) ? "awake" : "asleep"; });
    game.Run(1, 1 / 60.0);
    EXPECT_EQ(told, "panel popup awake");
    EXPECT_EQ(game.engine.TargetFps(), 30);
}

TEST_F(Views, CantBeTouchedWhileAnyLockLives) {
    const Services::Scope scope(game.GetServices());
    std::optional<ScreenLock> first(std::in_place), second(std::in_place);
    first->Hold();
    first->Hold();
    second->Hold();
    // Holding the same lock twice counts once, so there are two locks and not three.
    EXPECT_EQ(game.Locks(), 2);
    // The hold moves along with the object: destroying the emptied first lock releases nothing,
    // while destroying the second does. One is left, and releasing it twice must not bring the
    // count below 0.
    ScreenLock moved = std::move(*first);
    first.reset();
    second.reset();
    EXPECT_EQ(game.Locks(), 1);
    moved.Release();
    moved.Release();
    EXPECT_EQ(game.Locks(), 0);
}

TEST_F(Views, ShowOnlyTheTopmostPopup) {
    const ViewPtr<ItemCollectionView> first = game.Open<ItemCollectionView>(),
                                      second = game.Open<ItemCollectionView>();
    const ViewPtr<MineView> panel = game.Open<MineView>();
    panel->SetViewActiveImmediate(true);
    first->SetViewActive(true);
    // Both popups are asked for in the same frame, while the first still waits for the frozen
    // picture. The later one wins.
    second->SetViewActive(true);    // before the picture is there
    game.Run(1, 0.05);
    EXPECT_FALSE(IsSeen(*first));
    EXPECT_TRUE(IsSeen(*second));

    first->SetViewActive(false);    // from below
    game.Run(0.5, 0.05);
    EXPECT_TRUE(IsSeen(*second));
    // Showing the first popup sends the second away. One frame later the first is hidden as well,
    // so the second has to turn round and come back.
    first->SetViewActive(true);
    game.Frame(0.05);
    first->SetViewActive(false);    // the second is still on its way out
    game.Run(1, 0.05);
    EXPECT_TRUE(IsSeen(*second)) << "else the player sees no popup and no game";

    // The panel is asleep under the popup, and hiding it now must be remembered. Otherwise it
    // would wake when the popup goes.
    panel->SetViewActive(false);    // it has no reason to come back
    // Releasing has to do all that hiding would have done: give back its locks and let the frozen
    // picture go.
    second->Release();              // without having been hidden
    game.Frame();
    EXPECT_FALSE(IsSeen(*panel));
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_FALSE(game.pipeline->isPaused);
}

TEST_F(Views, LieInLayersInTheOrderOfTheirComing) {
    const ViewPtr<MessageDialogView> message = game.Open<MessageDialogView>();
    const ViewPtr<ItemCollectionView> popup = game.Open<ItemCollectionView>();
    const ViewPtr<MineView> lower = game.Open<MineView>(), upper = game.Open<MineView>();
    const auto order = [](const View& view) { return view.GetObject().Get<Canvas>()->sortingOrder; };
    // Each kind of view has its own range: panels from 100, popups from 300, messages from 600.
    // Within a range each later one gets the next number, so the second panel has 101. The message
    // was opened first and still lies on top.
    EXPECT_THAT((std::vector{order(*lower), order(*upper), order(*popup), order(*message)}),
                testing::ElementsAre(100, 101, 300, 600));
}

// Used again and again, a view tells each tap once, and nothing of it stays behind.
TEST_F(Views, ComeBackAsNew) {
    int taps = 0;
    std::vector<size_t> held;
    for (int visit = 0; visit < 3; ++visit) {
        ViewPtr<ItemCollectionView> popup = game.Open<ItemCollectionView>();
        // Lives for one visit. If an earlier listener were still attached, the count of taps would
        // rise by more than one.
        Subscriptions listening;
        listening.Listen(popup->okButtonClicked, [&] { ++taps; });
        std::vector<std::shared_ptr<ItemRenderData>> items(3);
        for (auto& item : items) {
            item = std::make_shared<ItemRenderData>();
            item->imageKey = "tex.currency.Coins";
        }
        popup->SetData(items, "#UI_OK");
        popup->SetViewActive(true);
        game.Run(1, 0.05);
        // Three tiles at each visit: those of the visit before must not be added to the new ones.
        EXPECT_EQ(popup->GetObject().AllBelow<WelcomeBackItemTileView>().size(), 3u);
        game.Tap(*popup->GetChildObjectByName("m_okButton")->Get<BaseButton>());
        EXPECT_EQ(taps, visit + 1);
        popup->DeactivateAndRelease();
        popup = nullptr;    // it still slides out
        // The view has been given up by its owner, but it finishes its movement and keeps its lock
        // until then.
        EXPECT_EQ(game.Locks(), 1);
        game.Run(1, 0.05);
        EXPECT_EQ(game.Locks(), 0);
        // Packs two counts into one number: 4 resources and 2 views would give 4002. If the number
        // is the same after each visit, neither has grown.
        held.push_back(game.Get<ResourceCache>().HeldCount() * 1000 +
                       game.Get<ViewController>().Views().size());
    }
    EXPECT_THAT(held, testing::Each(held[0]));
    EXPECT_EQ(game.errors, "");
}

TEST_F(Views, ChangeScreensBehindAFade) {
    bool isReady = false;
    auto& transitions = game.Get<ViewTransitionController>();
    // With nothing to hide the callback is answered even before Initialize.
    transitions.HideAllTransitions(Tell("none"));
    transitions.Initialize([&] { isReady = true; });
    game.Run(0.2, 0.05);
    ASSERT_TRUE(isReady);
    transitions.ShowTransition(TransitionType::Fade, Tell("dark"));
    EXPECT_EQ(told, "none ");
    game.Run(0.5, 0.05);
    transitions.HideAllTransitions(Tell("entered"));
    // The callback runs inside the call, while the lock stays until the fade has gone.
    EXPECT_EQ(told, "none dark entered ") << "the new screen begins while it gets light";
    EXPECT_EQ(game.Locks(), 1);

    transitions.ShowLoadingScreen();
    game.Run(1, 0.05);
    // Unlike the fade, the loading screen doesn't leave on request. The callback is kept until the
    // player taps its button.
    transitions.HideAllTransitions(Tell("started"));
    game.Run(1, 0.05);
    EXPECT_EQ(told, "none dark entered ") << "not before the player taps";
    const auto& views = game.Get<ViewController>().Views();
    // Looks for the view by the name of its class.
    const auto start =
        std::ranges::find(views, "LoadingView", [](const View* view) { return view->ClassName(); });
    ASSERT_NE(start, views.end());
    game.Tap(*(*start)->GetObject().GetBelow<BaseButton>());
    game.Run(1, 0.05);
    EXPECT_EQ(told, "none dark entered started ");
    EXPECT_EQ(game.Locks(), 0);
}

TEST_F(Views, LetNobodyOpenAFadeThatAChangeWaitsFor) {
    auto& transitions = game.Get<ViewTransitionController>();
    transitions.Initialize([] {});
    game.Run(0.2, 0.05);
    transitions.ChangeBehind(TransitionType::Fade, Tell("changed"));
    game.Frame(0.02);
    // A change is already waiting for the dark, so this one is dropped and "twice" isn't told.
    transitions.ChangeBehind(TransitionType::Fade, Tell("twice"));
    // The caller is answered at once, but the fade goes on getting dark. If it opened now, the
    // change would happen in plain sight.
    transitions.HideAllTransitions(Tell("ready"));    // a screen that came without a fade
    EXPECT_EQ(told, "ready ");
    game.Run(1, 0.05);
    EXPECT_EQ(told, "ready changed ");

    // A popup that comes while it gets light isn't laid over a black picture.
    const ViewPtr<ItemCollectionView> popup = game.Open<ItemCollectionView>();
    transitions.HideAllTransitions();
    popup->SetViewActive(true, Tell("popup"));
    game.Frame(0.02);
    // The popup waits for the end of the fade before it has the picture frozen, so nothing is
    // paused after the first frame.
    EXPECT_FALSE(game.pipeline->isPaused);
    game.Run(1, 0.05);
    EXPECT_TRUE(game.pipeline->isPaused);
    EXPECT_EQ(told, "ready changed popup ");
    EXPECT_EQ(game.Locks(), 0);
    EXPECT_EQ(game.errors, "");
}
