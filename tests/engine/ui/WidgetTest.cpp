/*
 * Tests scroll lists, sliders, buttons, toggles and the short words of view files by touching real
 * views and reading back places and values. The scroll tests share one view with a sideways strip
 * inside an upright list; the others build their own. Touches are in pixels with y up on a screen
 * 1920 high, while the views count down from the top, so 100 below the top is 1820. The Test types
 * at the start receive what the animation words of a view turn into.
 */
#include "ViewTest.h"
#include "engine/input/Pointer.h"
#include "engine/scene/Tween.h"
#include "engine/ui/ButtonFace.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Slider.h"
#include "engine/ui/ViewLanguage.h"
#include "presentation/widgets/BaseToggle.h"

// Shaped like the game's own: what the short texts of view files turn into.
ENUM(TestTweenType, CanvasGroup, MoveX, MoveY, MoveZ, PunchPosition, PunchRotation, PunchScale, DistanceScale)
struct TestTween {
    Object* target = nullptr;
    TestTweenType animation{};
    // Each pair is filled from two words of the view text: "moveY 80 0 OutBack 0.25 1" gives
    // startEndValues (80, 0) and timeline (0.25, 1).
    Vec2 startEndValues{0}, timeline{0}, m_initAnchoredPosition{0};
    Ease ease{};
    bool enabled = false;
    CanvasGroup* m_cg = nullptr;
    Rectangle* m_rt = nullptr;
    float m_initAlpha = -1;
    HAS_FIELDS(TestTween);
};
class TestAnimation : public Component {
public:
    float m_forwardDuration = 1, m_backwardDuration = 1;
    std::vector<TestTween> animations;
    HAS_FIELDS(TestAnimation);
};
struct TestAnimationGroup {
    std::vector<TestAnimation*> m_tweeners;
    HAS_FIELDS(TestAnimationGroup);
};
class TestView : public Component {
public:
    // Filled from "showHide", whose object names become pointers to the animations on those
    // objects.
    TestAnimationGroup m_showHideAnim;
    HAS_FIELDS(TestView);
};
FIELDS(TestTween, NoBase, optional(target), optional(animation), optional(startEndValues), optional(timeline),
       optional(m_initAnchoredPosition), optional(ease), optional(enabled), optional(m_cg), optional(m_rt),
       optional(m_initAlpha))
FIELDS(TestAnimation, Component, optional(m_forwardDuration), optional(m_backwardDuration),
       optional(animations))
FIELDS(TestAnimationGroup, NoBase, optional(m_tweeners))
FIELDS(TestView, Component, optional(m_showHideAnim))

namespace {
// A list of ten rows of 200 in a view of 1000, a little narrower than it, and a strip of five things of 400
// in its first row.
constexpr const char* kList =
    R"({ "kids": [ { "id": "list", "rect": "tl 0 0 1080 1000", "scroll": { "axis": "y" }, "hit": "rect", "kids": [
    { "id": "rows", "rect": "tl 30 0 1000 0", "fit": "y", "layout": { "column": true }, "kids": [
        { "id": "strip", "rect": "tl 0 0 1080 200", "scroll": { "axis": "x" }, "hit": "rect", "kids": [
            { "rect": "l 0 0 2000 200", "kids": [ { "id": "button", "rect": "l 0 0 400 200", "face": "green", "button": {} } ] } ] },
        { "repeat": 9, "id": "row{i}", "rect": "tl 0 0 1080 200" } ] } ] } ] })";

class ScrollViewTest : public ViewTest {
protected:
    // Members are set in this order after the base has built the studio: the view must exist
    // before the two lists are looked up in it.
    Object& root = Show(kList);
    ScrollView& list = Find<ScrollView>(root, "list");
    ScrollView& strip = Find<ScrollView>(root, "strip");
};
}    // namespace

TEST_F(ScrollViewTest, ADragGoesToTheListAlongWhoseWayItBegins) {
    int clicks = 0;
    Subscriptions listening;
    listening.Listen(Find<BaseButton>(root, "button").onClick, [&] { ++clicks; });

    // Starts 70 below the top, on the button in the strip. It moves 10 sideways and 250 up, so the
    // list takes it and the strip stays.
    Drag({200, 1850}, {210, 2100});    // up
    EXPECT_GT(list.content->Place().y, 200);
    EXPECT_EQ(list.content->Place().x, 30);
    EXPECT_EQ(strip.content->Place().x, 0);
    // Back to the top, so that the strip is under the finger again.
    list.SetScrolledShare({0, 1});
    Drag({600, 1800}, {300, 1810});    // to the left
    EXPECT_NEAR(list.content->Place().y, 0, 0.01);
    // A little of the 300 may be lost before the drag is recognised, hence 250.
    EXPECT_LT(strip.content->Place().x, -250);
    // The first drag began on the button, and still it must not count as a click.
    EXPECT_EQ(clicks, 0);

    // Brings the button back to the left edge, where its middle can be tapped.
    strip.SetScrolledShare({0, 0});
    Tap(Find<BaseButton>(root, "button").GetObject());
    EXPECT_EQ(clicks, 1);
}

TEST_F(ScrollViewTest, CoastsGivesWayAtTheEndsAndComesBack) {
    // 300 pixels in four moves of 0.03 seconds are about 2500 a second; the check below asks for
    // just a good part of that.
    Drag({500, 1200}, {500, 1500}, 4);
    const float speed = list.Velocity().y, place = list.content->Place().y;
    EXPECT_GT(speed, 500);
    studio.Run(0.2);
    EXPECT_GT(list.content->Place().y, place + 50);

    list.SetScrolledShare({0, 1});
    Drag({500, 1500}, {500, 900}, 4);    // down, beyond the upper end
    // The finger went 600 down but the list follows less than 500: beyond its end it gives way
    // only in part.
    EXPECT_LT(list.content->Place().y, -100);
    EXPECT_GT(list.content->Place().y, -500);
    // Time enough to be drawn back to the end.
    studio.Run(1.5);
    EXPECT_NEAR(list.content->Place().y, 0, 0.6f);

    // At a rate of 1 no speed is lost, so 300 a second for one second makes 300.
    list.decelerationRate = 1;    // a wheel of fortune
    list.SetVelocity({0, 300});
    studio.Run(1);
    EXPECT_NEAR(list.content->Place().y, 300, 12);
    list.SetScrolledShare({0, 1});
    list.SetVelocity({0, 3});    // nothing slows it down, so it is still moving
    studio.Run(2);
    // 3 a second for two seconds: even a speed this low is not rounded down to a stop.
    EXPECT_NEAR(list.content->Place().y, 6, 0.2);
}

TEST_F(ScrollViewTest, TheWheelTurnsTheListBeforeTheStripInIt) {
    Touches& touches = studio.GetServices().Get<Touches>();
    // The mouse rests over the strip, which lies inside the list, so both could take the wheel.
    touches.MoveMouse({500, 1850});
    const auto turn = [&] {
        touches.TurnWheel(-1);
        studio.Run(0.04);
        return Vec2(strip.content->Place().x, list.content->Place().y);
    };
    // One turn moves the list's content 140 up and leaves the strip alone.
    EXPECT_EQ(turn(), Vec2(0, 140));
    list.SetScrolledShare({0, 1});
    // A list that can't move upright passes the wheel on, and the strip moves by the same 140, to
    // the left.
    list.vertical = false;
    EXPECT_EQ(turn(), Vec2(-140, 0));
}

TEST_F(ScrollViewTest, SharesCountFromTheTopAndPartsCanBeGlidedTo) {
    EXPECT_EQ(list.ScrolledShare().y, 1);
    list.SetScrolledShare({0, 0});
    // Ten rows of 200 in a window of 1000 leave 1000 to scroll. A share of 1 is the top, 0 the
    // end.
    EXPECT_EQ(list.content->Place().y, 1000);
    EXPECT_EQ(list.ScrolledShare().y, 0);
    // The row is brought to the middle of the window: its centre at 1100 less half the window,
    // 500, gives 600.
    list.GlideTo(Find<Rectangle>(root, "row4"), 0.2f);    // 1000 to 1200 below the top
    studio.Run(0.4);
    EXPECT_NEAR(list.content->Place().y, 600, 1);
    // The middle of the strip would ask for 100 - 500 = -400, which is held at the top, 0.
    list.GlideTo(Find<Rectangle>(root, "strip"), 0.2f);
    studio.Run(0.4);
    EXPECT_NEAR(list.content->Place().y, 0, 1);
}

TEST_F(ScrollViewTest, AListThatWasFilledInTheDarkOpensWhereItWasToldTo) {
    Rectangle& window = *list.GetObject().Get<Rectangle>();
    root.SetActive(false);
    // While hidden, the window has a height that is not its final one. Centred in 100, the row
    // would need 1100 - 50 = 1050; the expected 600 fits only the later 1000, so the goal must be
    // worked out after opening.
    window.SetSize({1080, 100});
    list.GlideTo(Find<Rectangle>(root, "row4"), 0);
    window.SetSize({1080, 1000});
    root.SetActive(true);
    studio.Run(0.1);
    EXPECT_NEAR(list.content->Place().y, 600, 1);
}

TEST_F(ScrollViewTest, ANewListStandsAtItsTop) {
    // Opened between the touches and the layout of a frame, as screens are.
    Subscriptions opening;
    opening.Listen(studio.GetServices().Get<Engine>().onUpdate, [&] {
        // Stops listening at once, so that the view is opened in one update only.
        opening.Clear();
        Object* panel = studio.Show("ui/storageView.view");
        // Leaves just this callback when it fails.
        ASSERT_NE(panel, nullptr);
    });
    studio.Run(0.5);
    // The view opened last is the last of the roots.
    for (ScrollView* view : studio.GetServices().Get<Scene>().Roots().back()->AllBelow<ScrollView>())
        EXPECT_EQ(view->content->Place().y, 0);
}

TEST_F(ScrollViewTest, WhatIsCutOffCantBeTouched) {
    list.SetScrolledShare({0, 0});
    PointerEvents& pointers = studio.GetServices().Get<PointerEvents>();
    // The window is 1000 high from the top, so it covers y from 920 to 1920: 1000 is inside, 900
    // is 20 below its edge.
    EXPECT_FALSE(pointers.HitAll({500, 1000}).empty());
    EXPECT_TRUE(pointers.HitAll({500, 900}).empty());
}

using WidgetTest = ViewTest;

TEST_F(WidgetTest, SlidersFollowTheFingerAndTell) {
    Object& root =
        Show(R"({ "kids": [ { "id": "slider", "use": "parts/slider", "rect": "tl 100 100 800 36" } ] })");
    Slider& slider = Find<Slider>(root, "slider");
    std::vector<float> told;
    int ups = 0;
    Subscriptions listening;
    listening.Listen(slider.onChanged, [&](float value) { told.push_back(value); });
    listening.Listen(slider.onPointerUp, [&] { ++ups; });
    // The slider spans 100 to 900, so x = 500 is its middle, and its centre line lies 118 below
    // the top, at 1802.
    Drag({142, 1802}, {500, 1802});
    EXPECT_FLOAT_EQ(slider.Value(), 0.5f);
    EXPECT_EQ(told.back(), 0.5f);
    EXPECT_EQ(ups, 1);
    EXPECT_EQ(slider.handle->WorldCenter(), Vec2(500, 1802));

    // Values beyond the range are held at its end, and listeners hear the held value.
    slider.SetValue(2);
    EXPECT_EQ(told.back(), 1);
    const size_t before = told.size();
    // Setting the value it already has tells nobody.
    slider.SetValue(1);
    EXPECT_EQ(told.size(), before);
}

// A bar that trembles, be it by a ten-thousandth, has everything drawn anew in each frame.
TEST_F(WidgetTest, BarsLieStill) {
    Object& root =
        Show(R"({ "kids": [ { "id": "bar", "use": "parts/bar", "rect": "row-t 100 0 40 46" } ] })");
    Slider& bar = Find<Slider>(root, "bar");
    // Ninety-sevenths have no exact binary form, so rounding in the layout would show up.
    for (int part = 1; part < 97; ++part) {
        bar.SetValue(static_cast<float>(part) / 97);
        const Vec2 size = bar.fill->Size();
        for (int frame = 0; frame < 2; ++frame) {
            studio.Run(0.03);
            // Compared exactly on purpose: the size right after SetValue must be the one that the
            // following frames keep.
            EXPECT_EQ(bar.fill->Size(), size) << part;
        }
    }
}

TEST_F(WidgetTest, ButtonsShowThatTheyArePressedAndTogglesWhatTheyAre) {
    Object& root = Show(
        R"({ "kids": [ { "id": "button", "use": "parts/button", "rect": "tl 100 100 400 114", "args": { "text": "#UI_OK" } },
                                       { "id": "toggle", "use": "parts/toggleSwitch", "rect": "tl 100 400 132 68" } ] })");
    ButtonFace& face = Find<ButtonFace>(root, "button");
    const float rest = face.content->Place().y;
    Touches& touches = studio.GetServices().Get<Touches>();
    // The button covers y from 1706 to 1820 here, so this is well inside it.
    touches.Press(0, {300, 1770});
    studio.Run(0.07);
    EXPECT_EQ(face.Shown(), ButtonFace::State::Pressed);
    // The content sinks by 7 while pressed and has to return to exactly where it was.
    EXPECT_EQ(face.content->Place().y, rest - 7);
    touches.Release(0, {300, 1770});
    studio.Run(0.07);
    EXPECT_EQ(face.Shown(), ButtonFace::State::Normal);
    EXPECT_EQ(face.content->Place().y, rest);

    BaseButton& button = Find<BaseButton>(root, "button");
    int refused = 0;
    Subscriptions listening;
    listening.Listen(button.onInactiveClick, [&] { ++refused; });
    button.SetInteractable(false);
    // A button that is switched off still takes the tap, but reports it through onInactiveClick.
    Tap(button.GetObject());
    EXPECT_EQ(refused, 1);

    BaseToggle& toggle = Find<BaseToggle>(root, "toggle");
    Tap(toggle.GetObject());
    EXPECT_TRUE(toggle.IsOn());
}

TEST_F(WidgetTest, AnimationsFillTheFieldsOfTheGamesOwn) {
    // Tells the view language which class the word "anim" stands for. It has to be set before the
    // view is shown.
    studio.GetServices().Get<ViewWords>().anim = "TestAnimation";
    Object& root = Show(
        R"({ "class": "TestView", "showHide": ["frame"], "kids": [ { "id": "frame", "rect": "c 10 -20 100 100",
        "alpha": 0.5, "anim": { "fwd": 0.3, "tweens": ["alpha 0 1", "moveY 80 0 OutBack 0.25 1", "punch 1 0 @bell"] },
        "kids": [ { "id": "bell" } ] } ] })");
    const std::vector<TestAnimation*>& showHide = root.Get<TestView>()->m_showHideAnim.m_tweeners;
    ASSERT_EQ(showHide.size(), 1u);
    EXPECT_EQ(showHide[0]->m_forwardDuration, 0.3f);
    ASSERT_EQ(showHide[0]->animations.size(), 3u);
    Object& frame = showHide[0]->GetObject();
    // The tweens keep the order in which the view lists them.
    const TestTween &fade = showHide[0]->animations[0], &move = showHide[0]->animations[1],
                    &punch = showHide[0]->animations[2];
    EXPECT_EQ(fade.m_cg, frame.Get<CanvasGroup>());
    // The starting alpha is copied from the view's own "alpha".
    EXPECT_EQ(fade.m_initAlpha, 0.5f);
    EXPECT_EQ(fade.animation, TestTweenType::CanvasGroup);
    EXPECT_EQ(move.m_rt, frame.Get<Rectangle>());
    // The view's y points down and the engine's up, so -20 turns into 20.
    EXPECT_EQ(move.m_initAnchoredPosition, Vec2(10, 20));
    EXPECT_EQ(move.startEndValues, Vec2(80, 0));
    EXPECT_EQ(move.timeline, Vec2(0.25f, 1));
    EXPECT_EQ(move.ease, Ease::OutBack);
    // The name after @ replaces the object that carries the animation as the target.
    EXPECT_EQ(punch.target->Name(), "bell");
}

TEST_F(WidgetTest, WordsAndUnknownThingsAreRefused) {
    // Has to be there before the view is read, to collect the issues that reading raises.
    const NodeFiles::Watch watch(studio.GetServices().Get<NodeFiles>());
    // Each mistake stands on a line of its own, from 2 to 9, so the list of line numbers shows
    // that each is reported once and in order. Plain words are refused as texts, be they given
    // directly or inside an object.
    Show(
        "{ \"kids\": [\n { \"text\": \"Sell\" },\n { \"text\": {\"text\": \"12\"} },\n { \"text\": "
        "\"#NO_SUCH_KEY\" },\n { \"img\": \"tex.nothing\" },\n"
        " { \"shape\": \"crad\" },\n { \"rect\": \"tl 1 2 3\" },\n { \"face\": \"pink\" },\n { \"text\": "
        "{\"colour\": 1} } ] }");
    std::string lines;
    for (const NodeIssue& issue : watch.issues) lines += std::to_string(issue.line) + " ";
    EXPECT_EQ(lines, "2 3 4 5 6 7 8 9 ");
}
