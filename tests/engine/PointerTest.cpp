/*
 * Checks how touches, the wheel and the right button become messages to objects. Plates is a
 * source of hits made of plain rectangles, and Listener writes each message it gets into a diary
 * shared by the file. A touch goes from Touches through Frame, which advances the clock, begins
 * the frame and dispatches, to the listeners that are hit; Stroke plays a whole touch and hands
 * back what was heard. The expected strings hold the order of messages too, so one too many fails
 * a test just as a missing one does.
 */
#include "engine/input/Pointer.h"

#include "engine/base/Clock.h"
#include "engine/input/RightButton.h"
#include "engine/input/Touches.h"
#include "engine/scene/Scene.h"

#include <gtest/gtest.h>

#include <map>
#include <set>

namespace {
std::string diary;

// Answers to the kinds it is told to, and writes them down: "list:DragBegin".
class Listener : public Component, public PointerHandler {
public:
    std::set<PointerKind> kinds;
    bool onlySideways = false, isClear = false;

    bool Handles(PointerKind kind) const override { return kinds.contains(kind); }
    bool IsClear() const override { return isClear; }
    void OnPointer(PointerKind kind, PointerEvent& event) override {
        const Vec2 way = event.position - event.pressPosition;
        // Refuses a drag that has gone further up or down than sideways, measured from the press
        // and not from the last frame. From (10, 60) to (10, 80) the way is (0, 20): refused, and
        // written with a question mark, so the list behind is asked next.
        event.isRefused = kind == PointerKind::DragBegin && onlySideways && std::abs(way.y) > std::abs(way.x);
        diary += GetObject().Name() + ":" + EnumName(kind) + (event.isRefused ? "? " : " ");
    }
    HAS_FIELDS(Listener);
};
FIELDS(Listener, Component)

class RightListener : public Component, public RightClickHandler {
public:
    void OnRightClick(Vec2, Vec2) override { diary += GetObject().Name() + ":RightClick "; }
    HAS_FIELDS(RightListener);
};
FIELDS(RightListener, Component)

// Objects as rectangles, the last one in front.
struct Plates : HitSource {
    std::vector<std::pair<Object*, Rect>> plates;
    void CollectHits(Vec2 position, std::vector<PointerHit>& hits) override {
        // Backwards, since hits are listed front to back and the last plate is in front.
        for (auto plate = plates.rbegin(); plate != plates.rend(); ++plate)
            if (plate->first->IsActive() && plate->second.Contains(position))
                hits.push_back({plate->first, {}, plate->second});
    }
};

constexpr std::initializer_list<PointerKind> kTap = {PointerKind::Down, PointerKind::Up, PointerKind::Click};
constexpr std::initializer_list<PointerKind> kPull = {PointerKind::DragBegin, PointerKind::Drag,
                                                      PointerKind::DragEnd};

// A vertical list that holds a horizontal strip with a button in it; behind them the map with a mine.
class PointerTest : public testing::Test {
protected:
    PointerTest() {
        diary.clear();
        services.AddExisting<TimeSource>(clock);
        pointer().AddSource(colliders, PointerEvents::Floor::Scene);
        pointer().AddSource(interface, PointerEvents::Floor::Interface);
        list = &MakePlate(interface, "list", nullptr, {0, 0, 100, 100}, kPull);
        strip = &MakePlate(interface, "strip", list, {0, 50, 100, 50}, kPull);
        strip->Get<Listener>()->onlySideways = true;
        button = &MakePlate(interface, "button", strip, {0, 50, 40, 50}, kTap);
        MakePlate(colliders, "mine", nullptr, {0, 0, 500, 500}, kTap);
        list->layer = strip->layer = button->layer = "UI";
    }

    Object& MakePlate(Plates& plates, const char* name, Object* parent, Rect rect,
                      std::initializer_list<PointerKind> kinds) {
        Object& object = services.Get<Scene>().Make(name, parent);
        object.Add<Listener>().kinds = kinds;
        plates.plates.push_back({&object, rect});
        return object;
    }

    // The order counts: the time is taken first, then Touches turns what came in since the last
    // frame into phases, and Dispatch works from those.
    void Frame(double seconds = 0.02) {
        clock.Advance(seconds);
        services.Get<FrameTime>().BeginFrame();
        touches().BeginFrame();
        pointer().Dispatch();
    }

    // One frame at each place.
    std::string Stroke(std::initializer_list<Vec2> places) {
        // Needs at least one place. Two places make three frames: pressed at the first, moved to
        // the second, released there.
        touches().Press(0, *places.begin());
        for (const Vec2& place : places) {
            touches().Move(0, place);
            Frame();
        }
        touches().Release(0, *(places.end() - 1));
        Frame();
        return std::exchange(diary, "");
    }

    PointerEvents& pointer() { return services.Get<PointerEvents>(); }
    Touches& touches() { return services.Get<Touches>(); }

    // The clock and the plates are declared before the services, which are given both, and so
    // outlive them.
    ManualTimeSource clock{0};
    Plates interface, colliders;
    Services services;
    Object *list = nullptr, *strip = nullptr, *button = nullptr;
};
}    // namespace

// The button covers x 0 to 40 and y 50 to 100. A tremble of (5, 5) is still a tap and 20 to the
// side is a drag, while 4 across the edge is neither: the button gets its Up but no Click. Once a
// drag is accepted, the button is let go without a Click as well.
TEST_F(PointerTest, FollowsTheRulesOfTapsAndDrags) {
    const struct {
        const char* what;
        std::initializer_list<Vec2> places;
        const char* heard;
    } kCases[] = {
        {"a tap that trembles", {{10, 60}, {15, 65}}, "button:Down button:Up button:Click "},
        {"let go beside the button", {{38, 60}, {42, 60}}, "button:Down button:Up "},
        {"sideways: the strip takes over",
         {{10, 60}, {30, 60}},
         "button:Down strip:DragBegin button:Up strip:Drag strip:DragEnd "},
        {"upwards: the strip leaves it to the list",
         {{10, 60}, {10, 80}, {10, 90}},
         "button:Down strip:DragBegin? list:DragBegin button:Up list:Drag list:Drag list:DragEnd "},
        {"the map decides by itself how far a tap may move",
         {{200, 200}, {400, 300}},
         "mine:Down mine:Up mine:Click "},
        {"from the map onto the interface", {{200, 200}, {10, 60}}, "mine:Down mine:Up "},
    };
    for (const auto& row : kCases) EXPECT_EQ(Stroke(row.places), row.heard) << row.what;
    // The 20 of this stroke is now below the threshold, so what was a drag above is a tap.
    pointer().SetDragThreshold(30);
    EXPECT_EQ(Stroke({{10, 60}, {30, 60}}), "button:Down button:Up button:Click ");
}

TEST_F(PointerTest, ATapWithinOneFrameIsSeenForTwo) {
    touches().Press(0, {10, 60});
    touches().Release(0, {10, 60});
    Frame();
    EXPECT_EQ(touches().All().front().phase, TouchPhase::Began);
    Frame();
    EXPECT_EQ(touches().All().front().phase, TouchPhase::Ended);
    EXPECT_EQ(diary, "button:Down button:Up button:Click ");
    Frame();
    EXPECT_TRUE(touches().All().empty());
}

// A second tap soon after the first is dropped when something else has come over what the first
// one met. That holds after 0.3 seconds but not after 0.6, and a single frame of 2 seconds doesn't
// end it, as nothing was shown in between. A plate with exactly the button's rectangle gets the
// tap, and so does one that starts at x 12, because it leaves the button uncovered at x 10, where
// the first tap was.
TEST_F(PointerTest, TheSecondTapOfTwoMeansWhatTheFirstOneMet) {
    const std::string heard = "news:Down news:Up news:Click ";
    const struct {
        const char* what;
        Rect news;    // what comes over the button after the first tap
        std::vector<double> frames;
        Vec2 place;
        std::string heard;
    } kCases[] = {
        {"something else", {0, 40, 60, 60}, {0.1, 0.1, 0.1}, {14, 62}, ""},
        {"later it can have been seen", {0, 40, 60, 60}, std::vector(6, 0.1), {10, 60}, heard},
        {"nobody sees anything during a standstill", {0, 40, 60, 60}, {2}, {10, 60}, ""},
        {"the next button in the same place", {0, 50, 40, 50}, {0.1}, {10, 60}, heard},
        {"another place", {0, 40, 60, 60}, {0.1}, {50, 60}, heard},
        {"the same button, beside which something has come", {12, 50, 40, 50}, {0.1}, {14, 62}, heard},
    };
    Object& news = MakePlate(interface, "news", nullptr, {}, kTap);
    for (const auto& row : kCases) {
        news.SetActive(false);
        // Rests for 0.6 seconds without the news, so that the taps of the last round no longer
        // count.
        for (int i = 0; i < 6; ++i) Frame(0.1);
        EXPECT_EQ(Stroke({{10, 60}}), "button:Down button:Up button:Click ") << row.what;
        news.SetActive(true);
        interface.plates.back().second = row.news;
        for (const double seconds : row.frames) Frame(seconds);
        EXPECT_EQ(Stroke({row.place}), row.heard) << row.what;
        for (int i = 0; i < 5; ++i) Frame(0.1);
        EXPECT_EQ(Stroke({{14, 62}}), heard) << "a third one, after " << row.what;
    }
}

TEST_F(PointerTest, WhatHasComeUnderADoubleTapCanBeDragged) {
    button->SetActive(false);
    Object& popup = MakePlate(interface, "popup", nullptr, {0, 0, 100, 100}, kTap);
    Stroke({{10, 60}});
    popup.SetActive(false);
    button->SetActive(true);
    // The button hears nothing, since the first tap met the popup; the strip can be dragged all
    // the same.
    EXPECT_EQ(Stroke({{10, 60}, {30, 60}}), "strip:DragBegin strip:Drag strip:DragEnd ");
    // The popup's tap still counts as the first one, as the drag didn't take its place, so this
    // tap on the button is dropped.
    EXPECT_EQ(Stroke({{10, 60}}), "") << "a drag is no tap";
}

TEST_F(PointerTest, NoTapIsTheSecondOfADoubleTapBehindTheWheelOrOnASlider) {
    Stroke({{10, 60}});
    touches().MoveMouse({10, 60});
    // Once the wheel has turned, the next tap is judged on its own and reaches the button,
    // although things have moved since the first one.
    touches().TurnWheel(1);
    Frame();
    interface.plates[2].second = {0, 70, 40, 50};    // the list has moved below the finger
    EXPECT_EQ(Stroke({{10, 75}}), "button:Down button:Up button:Click ");

    MakePlate(interface, "slider", nullptr, {0, 200, 100, 20}, {PointerKind::Down, PointerKind::Up});
    for (int tap = 1; tap <= 2; ++tap) EXPECT_EQ(Stroke({{10, 210}}), "slider:Down slider:Up ") << tap;
}

TEST_F(PointerTest, ATransparentPlateHandsOnWhatItGets) {
    Object& scrim = MakePlate(interface, "scrim", nullptr, {0, 0, 500, 500}, kTap);
    EXPECT_EQ(Stroke({{10, 60}}), "scrim:Down scrim:Up scrim:Click ");
    PointerEvent event{.position = {10, 60}};
    // PassOn looks behind the plate for the next one that handles the kind: the button takes the
    // Click, the Drag goes past it to the strip, and nobody takes the Scroll.
    EXPECT_TRUE(pointer().PassOn(scrim, PointerKind::Click, event));
    EXPECT_TRUE(pointer().PassOn(scrim, PointerKind::Drag, event));
    EXPECT_FALSE(pointer().PassOn(scrim, PointerKind::Scroll, event));
    EXPECT_EQ(std::exchange(diary, ""), "button:Click strip:Drag ");

    touches().Press(0, {10, 60});
    Frame();
    EXPECT_TRUE(pointer().PassOn(scrim, PointerKind::Down, event));
    scrim.SetActive(false);
    // Released over the mine, far from the button: the button gets its Up without a Click, and the
    // scrim, switched off, gets nothing.
    touches().Release(0, {400, 60});
    Frame();
    EXPECT_EQ(diary, "scrim:Down button:Down button:Up ") << "nothing stays pressed when the plate goes";
}

TEST_F(PointerTest, NothingIsSentToWhatIsGoneOrOff) {
    touches().Press(0, {10, 60});
    Frame();
    list->Destroy();
    services.Get<Scene>().EndFrame();
    // The list is gone by now, with the strip and the button that are its children. The plates
    // hold plain pointers to them and have to be cleared before the next frame looks for hits.
    interface.plates.clear();
    touches().Move(0, {90, 60});
    Frame();
    touches().Release(0, {90, 60});
    Frame();
    EXPECT_EQ(diary, "button:Down ");
}

TEST_F(PointerTest, TheRightButtonClicksOnlyOnThoseWhoWantIt) {
    auto& button = services.Get<RightButton>();
    const auto click = [&](Vec2 pressed, Vec2 released) {
        button.Press(pressed);
        button.Release(released);
        button.Dispatch();
        button.Dispatch();    // tells nothing twice
        return std::exchange(diary, "");
    };
    EXPECT_EQ(click({200, 200}, {200, 200}), "");
    colliders.plates.front().first->Add<RightListener>();
    EXPECT_EQ(click({200, 200}, {300, 200}), "mine:RightClick ");
    EXPECT_EQ(click({10, 60}, {10, 60}), "") << "the interface covers it";
    EXPECT_EQ(click({10, 60}, {200, 200}), "");
}

TEST_F(PointerTest, ACanceledTouchClicksNothing) {
    touches().Press(0, {10, 60});
    Frame();
    touches().Cancel();
    Frame();
    // The Up still comes, so the button doesn't stay pressed, but no Click follows.
    EXPECT_EQ(diary, "button:Down button:Up ");
}

TEST_F(PointerTest, HitsLieFrontToBackAndKnowTheInterface) {
    std::string names;
    for (const PointerHit& hit : pointer().HitAll({10, 60})) names += hit.object->Name() + " ";
    // The interface comes before the mine although its source was added second: the floor given to
    // AddSource decides, not the order of adding.
    EXPECT_EQ(names, "button strip list mine ");
    EXPECT_TRUE(pointer().IsOverInterface({10, 60}));
    EXPECT_FALSE(pointer().IsOverInterface({200, 200}));
}
