/*
 * Puts buttons, toggles, labels, lists and scroll views into a running game and checks them
 * through simulated touches, frames and language changes. The fixture keeps the game, a root
 * object that widgets are built under, and one string to which listeners append what they hear. A
 * typical test makes a widget, hooks listeners to it, presses, lets time run, lifts, and compares
 * that string or the texts and names shown. Effects that take time show only after frames have
 * been run, so the calls to Run and Frame between steps are part of each check.
 */
#include "core/LocalizationManager.h"
#include "engine/scene/Scene.h"
#include "presentation/Screens.h"
#include "presentation/widgets/BaseToggle.h"
#include "presentation/widgets/DragThresholdController.h"
#include "presentation/widgets/HoldRepeat.h"
#include "presentation/widgets/PropertyValuesArray.h"
#include "presentation/widgets/ScrollListProvider.h"
#include "presentation/widgets/UILocalizedText.h"
#include "presentation/widgets/UITimer.h"
#include "screens/economy/items/ItemRenderData.h"
#include "screens/economy/items/WelcomeBackItemTileView.h"

#include <gmock/gmock.h>

namespace {
class Widgets : public testing::Test {
protected:
    Widgets() { root->SetActive(true); }

    // The object starts hidden and is switched on last, so the widget finds its rectangle and hit
    // area in place when it becomes active.
    template <class T>
    T& Make(std::string name) {
        Object& object = game.Get<Scene>().MakeHidden(std::move(name), root);
        object.Add<Rectangle>().SetSize({200, 100});
        object.Add<HitArea>();
        T& widget = object.Add<T>();
        object.SetActive(true);
        return widget;
    }
    // Each callback appends a word with a trailing space, so one comparison covers which listeners
    // were called, how often and in what order.
    void Listen(BaseButton& button) {
        button.ResetListener([this] { told += "click "; });
        button.ResetInactiveListener([this] { told += "inactive "; });
        button.ResetLongTapListener([this](bool begins) { told += begins ? "long " : "end "; });
    }
    Screens game;
    // Built from the game above it. Members are initialized in the order of their declaration, so
    // the game has to stay first.
    Object* root = game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/animatedCurrencyView.view");
    std::string told;
};

// Keeps the order of the children and leaves out those switched off, so a single comparison checks
// both sorting and filtering.
std::vector<std::string> NamesIn(const Object& parent) {
    std::vector<std::string> names;
    for (const Object* child : parent.Children())
        if (child->IsSwitchedOn()) names.push_back(child->Name());
    return names;
}
}    // namespace

TEST_F(Widgets, TellShortAndLongPressesApart) {
    // A long press begins somewhere between 0.3 and 0.6 seconds. Once it has begun, lifting tells
    // its end and no click. A button that isn't interactable tells the same word however long it
    // is held.
    struct {
        bool interactable;
        double seconds;
        const char* told;
    } const cases[] = {{true, 0.3, "click "},
                       {true, 0.6, "long end "},
                       {false, 0.1, "inactive "},
                       {false, 0.6, "inactive "}};
    BaseButton& button = Make<BaseButton>("button");
    Listen(button);
    for (const auto& [interactable, seconds, expected] : cases) {
        button.SetInteractable(interactable);
        told.clear();
        game.Press(button);
        game.Run(seconds, 0.05);
        game.Lift(button);
        EXPECT_EQ(told, expected) << interactable << " " << seconds;
    }
    // Turning grey in the middle of a long press must not swallow its end: the listener that heard
    // the beginning still hears the end, and neither a click nor an inactive tap follows.
    button.SetInteractable(true);
    told.clear();
    game.Press(button);
    game.Run(0.6, 0.05);
    button.SetInteractable(false);    // the mine is as good as it gets
    game.Lift(button);
    EXPECT_EQ(told, "long end ") << "nobody asked why it is grey";

    // Without a long tap listener there is no long press to tell from a click, so even two seconds
    // count as a click.
    button.SetInteractable(true);
    button.ResetLongTapListener(nullptr);
    told.clear();
    game.Press(button);
    game.Run(2, 0.05);
    game.Lift(button);
    EXPECT_EQ(told, "click ") << "a slow tap, where nothing else was meant";
}

// Also in a pause. Who has pressed a button's edge is still on it when it has shrunk.
TEST_F(Widgets, AnswerTheFingerAtOnceAndAreThemselvesAgainWhenItLeaves) {
    game.Get<FrameTime>().SetScale(0);
    for (const char* part : {"ui/parts/mapButton.view", "ui/parts/tab.view"}) {
        Object& object = *game.Get<NodeFiles>().Build(game.Get<Scene>(), part, root);
        const Rectangle& place = *object.Get<Rectangle>();
        object.SetActive(true);
        BaseButton& button = *object.GetBelow<BaseButton>();
        button.ResetListener([this] { told += "click "; });
        game.Frame();
        // The parts show a press in two ways: one with a toggle has exactly its child "on"
        // switched on, any other shrinks below 0.95 of its size.
        const auto isPressed = [&] {
            return object.Get<BaseToggle>() ? NamesIn(object) == std::vector<std::string>{"on"}
                                            : object.LocalScale().x < 0.95f;
        };
        // One hundredth of the way across and half way up. On a part 200 wide that is 2 units from
        // the side, while shrinking to 0.95 about the middle pulls the side in by 5, so the finger
        // is then outside what is drawn.
        const Vec2 edge = glm::mix(place.WorldCorners()[0], place.WorldCorners()[2], Vec2(0.01f, 0.5f));
        Touches& touches = game.Get<Touches>();
        // The first finger slides 400 units off and must not click, the second stays and must. The
        // check at the start of the second pass also proves that the first left nothing pressed.
        for (const Vec2 end : {edge + Vec2(400, 0), edge}) {
            told.clear();
            EXPECT_FALSE(isPressed()) << part;
            touches.Press(0, edge);
            game.Frame();
            EXPECT_TRUE(isPressed()) << part;
            touches.Move(0, end);
            game.Frame();
            touches.Release(0, end);
            game.Run(0.6, 0.05);
            EXPECT_EQ(told, end == edge ? "click " : "") << part;
        }
        EXPECT_EQ(object.LocalScale().x, 1) << part;
        object.Destroy();
        game.Frame();
    }
}

// A tap may turn its button grey, and close the view while it still springs back.
TEST_F(Widgets, AreAsLargeAsEverWhenTheirViewComesBack) {
    Object& object = *game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/parts/mapButton.view", root);
    object.SetActive(true);
    game.Frame();
    BaseButton& button = *object.Get<BaseButton>();
    button.ResetListener([&] { button.SetInteractable(false); });
    game.Tap(button);
    // One short frame stops the animation half way, so the size is checked while it still differs
    // from 1.
    game.Frame(0.05);
    EXPECT_NE(object.LocalScale().x, 1) << "it springs back nevertheless";
    // No frame runs between hiding and the check, so the size has to be put right by the switching
    // itself and not by the rest of the animation.
    root->SetActive(false);
    root->SetActive(true);
    EXPECT_EQ(object.LocalScale().x, 1);

    button.SetInteractable(true);
    game.Press(button);
    button.SetInteractable(false);    // held when it turns grey, it doesn't hear of the finger's end
    game.Lift(button);
    EXPECT_EQ(object.LocalScale().x, 1);
}

TEST_F(Widgets, GoOnWhileTheyAreHeldWithoutARattle) {
    BaseButton& button = Make<BaseButton>("button");
    int acted = 0, heard = 0, enough = 0;
    RoutineHandle repeat;
    // Called with true when the hold begins and with false when it ends. The old routine is
    // stopped first in both cases, so two repeats can't run side by side.
    button.ResetLongTapListener([&](bool isHeld) {
        repeat.Stop();
        if (!isHeld) return;
        repeat = game.Get<Scene>().Run([&] {
            // Counts every action, but separately those that are to be heard. The last wanted
            // action turns the button grey from inside the callback, and the repeat has to stop
            // right there, even within a batch.
            return RepeatWhileHeld(button, [&](bool isHeard) {
                heard += isHeard;
                if (++acted == enough) button.SetInteractable(false);
            });
        });
    });
    // At most five sounds a second are allowed: 8 seconds may bring 502 actions but no more than
    // 40 sounds. The second pair ends with the very first action.
    for (const auto& [last, seconds] : {std::pair(502, 8), std::pair(1, 1)}) {    // amid four; at once
        acted = heard = 0;
        enough = last;
        game.Press(button);
        game.Run(seconds, 0.01);
        EXPECT_LE(heard, seconds * 5);
        EXPECT_FALSE(button.interactable);
        // The finger is still down here. Being interactable again must not revive the repeat, so
        // the count has to stay the same for four more seconds.
        button.SetInteractable(true);    // more coins have come
        game.Run(4, 0.01);
        EXPECT_EQ(acted, last) << "and nobody meant to spend those";
        game.Lift(button);
    }
}

TEST_F(Widgets, KeepOneToggleOfAGroupOn) {
    BaseToggle &left = Make<BaseToggle>("left"), &right = Make<BaseToggle>("right");
    // Both toggles are 200 wide, so a shift of 300 keeps their hit areas apart and a tap reaches
    // only one of them.
    left.GetObject().Get<Rectangle>()->SetPlace({-300, 0});
    BaseToggleGroup tabs(false, {&left, &right});
    for (BaseToggle* toggle : {&left, &right}) {
        Listen(*toggle);
        toggle->ResetToggleListener([this](bool on) { told += on ? "on " : "off "; });
    }
    // Neither switching it on by code nor tapping it while it is on reaches a listener, so the
    // string stays empty after both.
    left.SetToggle(true);
    game.Tap(left);
    EXPECT_EQ(told, "") << "it is on, and stays so";
    game.Tap(right);
    // The toggle listener is called before the click. The left toggle goes off as well, but its
    // listener isn't told: there is no "off " in the string.
    EXPECT_EQ(told, "on click ");
    EXPECT_THAT(tabs.ActiveToggles(), testing::ElementsAre(&right));
    // The string isn't cleared, so the same text again means that a grey toggle added nothing, not
    // even "inactive ".
    left.SetInteractable(false);
    game.Tap(left);
    EXPECT_EQ(told, "on click ");
}

TEST_F(Widgets, FollowTheLanguageAndTheClock) {
    UILocalizedText& label = Make<UILocalizedText>("label");
    LocalizationManager& texts = game.Get<LocalizationManager>();
    label.SetText("#UI_CANCEL");
    const std::string before = label.Text();
    // A hidden label keeps its old text through a change of language and catches up when it is
    // switched on.
    label.GetObject().SetActive(false);
    texts.SetNextLanguage();
    EXPECT_EQ(label.Text(), before);
    label.GetObject().SetActive(true);
    EXPECT_EQ(label.Text(), texts.Localize("#UI_CANCEL"));
    EXPECT_NE(label.Text(), before);
    ASSERT_TRUE(texts.SetLanguage(Language::German));
    // Only the points of plain decimal numbers become commas. Those inside a tag, in 1.2.0 and in
    // 8.1-25.1... stay. The label must keep the text as it was set, or English couldn't bring the
    // points back below.
    label.SetText("<size=1.5>12.4k</size> of 3.5 +.5, 1.2.0, 8.1-25.1...");
    EXPECT_EQ(label.Text(), "<size=1.5>12,4k</size> of 3,5 +,5, 1.2.0, 8.1-25.1...");
    ASSERT_TRUE(texts.SetLanguage(Language::English));
    EXPECT_EQ(label.Text(), "<size=1.5>12.4k</size> of 3.5 +.5, 1.2.0, 8.1-25.1...");

    // Each call of the callback takes one off. The first Initialize uses up 3, the second shows 2,
    // and a second later comes 1. Were the first timer still running too, the label would say 0 by
    // then.
    int left = 3;
    UITimer& timer = label.GetObject().Add<UITimer>();
    game.Get<FrameTime>().SetScale(0);    // countdowns are no game time
    timer.Initialize([&] { return std::to_string(left--); });
    timer.Initialize([&] { return std::to_string(left--); });
    EXPECT_EQ(label.Text(), "2");
    game.Run(1.05, 0.05);
    EXPECT_EQ(label.Text(), "1");
    // Setting a text ends the countdown; otherwise the next tick would overwrite it within the
    // three seconds that follow.
    timer.SetText("#UI_OK");
    game.Run(3);
    EXPECT_EQ(label.Text(), texts.Localize("#UI_OK"));
}

TEST_F(Widgets, NeverCallASlowRateNone) {
    UILocalizedText& label = Make<UILocalizedText>("label");
    // A rate too small for one decimal is told by the hour: 0.004 * 3600 = 14.4, shown as 14/h.
    // Only a true zero reads 0/s.
    for (const auto& [perSecond, said] :
         {std::pair(0.0, "0/s"), {0.004, "14/h"}, {0.1, "0.1/s"}, {2.5, "2.5/s"}}) {
        label.SetRate(perSecond);
        EXPECT_EQ(label.Text(), said);
    }
}

TEST_F(Widgets, ArrangeTilesByGroupsAndKeys) {
    Object* view = game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/itemCollectionView.view");
    view->SetActive(true);
    auto* original = view->GetBelow<WelcomeBackItemTileView>(true);
    Object& list = *original->GetObject().Parent();
    const Services::Scope scope(game.GetServices());
    ResourceLoader loader;
    ScrollListProvider<WelcomeBackItemTileView> tiles;
    const float sizes[] = {3, 1, 2, 1, 3};
    // Each tile is named after its index, so the names in the list tell the order of the tiles.
    tiles.Initialize(original, 5, [&](WelcomeBackItemTileView& tile, int index) {
        auto data = std::make_shared<ItemRenderData>();
        data->quantity = sizes[index];
        tile.GetObject().SetName(std::to_string(index));
        tile.InitWidgets(data, loader);
    });
    const auto sizeOf = [](WelcomeBackItemTileView& tile) { return tile.Data()->quantity; };
    using testing::ElementsAre;
    // Tiles of equal size keep the order of their indices in both directions: descending gives 0,
    // 4 and 1, 3, which isn't the ascending list reversed.
    tiles.Sort(sizeOf, true);
    EXPECT_THAT(NamesIn(list), ElementsAre("1", "3", "2", "0", "4"));
    tiles.Sort(sizeOf, false);
    EXPECT_THAT(NamesIn(list), ElementsAre("0", "4", "2", "1", "3"));
    tiles.ResetGroups();
    EXPECT_THAT(NamesIn(list), ElementsAre("0", "1", "2", "3", "4"));

    std::vector<std::pair<float, Object*>> titles;
    for (const float size : {1, 2, 3}) titles.emplace_back(size, &game.Get<Scene>().Make("size", &list));
    // Tile 2 is the only one of size 2, so without it that group is empty and its title is hidden
    // too. The larger group comes first, although the titles were given in ascending order.
    tiles.Filter([](int index) { return index != 2; });
    tiles.Group(titles, [&](int index) { return sizes[index]; });
    EXPECT_THAT(NamesIn(list), ElementsAre("size", "0", "4", "size", "1", "3"));
    // Shutting down removes the tiles but not the titles, which the test made itself. The two that
    // were shown remain.
    tiles.Shutdown();
    game.Frame();
    EXPECT_THAT(NamesIn(list), ElementsAre("size", "size"));
}

// Lists run smoothly, and the battery lasts.
TEST_F(Widgets, DrawMoreFramesWhileAListRuns) {
    Object* view = game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/itemCollectionView.view");
    view->SetActive(true);
    ScrollView& list = *view->GetBelow<ScrollView>();
    list.decelerationRate = 1;
    // The limit lies between 69 and 71. The third case shows that the rate falls again after a
    // fast one, the last that the direction doesn't matter.
    struct {
        float speed;
        int framesPerSecond;
    } const cases[] = {{69, 30}, {71, 60}, {10, 30}, {-500, 60}};
    for (const auto& [speed, framesPerSecond] : cases) {
        list.SetVelocity({0, speed});
        game.Get<Scene>().Update();
        EXPECT_EQ(game.engine.TargetFps(), framesPerSecond) << speed;
    }
    // The last case left the list running at 60 frames. A hidden list must give them back itself,
    // as no update follows.
    view->SetActive(false);
    EXPECT_EQ(game.engine.TargetFps(), 30);
}

TEST(DragThreshold, GrowsWithTheDotsOfTheScreen) {
    // A screen that reports 0 dots keeps the base of 10 instead of a threshold of 0; 480 dots make
    // it 30.
    EXPECT_EQ(DragThresholdController::ThresholdFor(0, 10), 10);
    EXPECT_EQ(DragThresholdController::ThresholdFor(480, 10), 30);
}

TEST_F(Widgets, ListNamesWithTheirValues) {
    Object& view = *game.Get<NodeFiles>().Build(game.Get<Scene>(), "ui/buildingInfoView.view");
    view.SetActive(true);
    auto& lines = *view.GetBelow<PropertyValuesArray>(true);
    // Adds a space after each label it finds. "Rate x2 Cargo " has no second space at its end, so
    // the label of an empty value isn't among them.
    const auto shown = [&] {
        std::string text;
        for (const UILocalizedText* label : lines.GetObject().AllBelow<UILocalizedText>())
            text += label->Text() + " ";
        return text;
    };
    lines.Initialize(std::vector<std::string>{"Rate", "Cargo"}, std::vector<std::string>{"x2", ""});
    EXPECT_EQ(shown(), "Rate x2 Cargo ");
    // Nine pairs are given and seven appear. The surplus is dropped without an error, unlike lists
    // of different lengths, which are reported below.
    lines.Initialize(std::vector<std::string>(9, "n"), std::vector<std::string>(9, "v"));
    EXPECT_EQ(shown(), "n v n v n v n v n v n v n v ") << "as many as there is room for";
    EXPECT_EQ(game.errors, "");
    lines.Initialize(std::vector<std::string>{"Rate"}, {});
    EXPECT_NE(game.errors, "");
}
