/*
 * Plays short scripts in an engine without a display and compares the exit code, the first error
 * and what the plates felt. A theatre builds a view of plates and registers its eyes twice over:
 * the script asks them where a thing is and what it says, the pointer events ask them what lies
 * under a finger. A touch thus goes from the script through the engine to a plate, which counts
 * it. Steps adds a command of the test's own, to show how foreign commands succeed and fail.
 */
#include "engine/script/Script.h"

#include "engine/base/Clock.h"
#include "engine/base/Log.h"
#include "engine/input/Pointer.h"
#include "engine/input/Touches.h"
#include "engine/platform/Engine.h"
#include "engine/scene/Scene.h"
#include "engine/script/ScriptEyes.h"
#include "engine/script/ScriptSteps.h"

#include <gtest/gtest.h>

// A plate on the screen that says how often it was tapped.
class ScriptPlate : public Component, public PointerHandler {
public:
    Rect rect;
    int taps = 0;
    float pulled = 0;

    bool Handles(PointerKind kind) const override { return kind != PointerKind::Scroll; }
    void OnPointer(PointerKind kind, PointerEvent& event) override {
        // The click that closes a drag doesn't count as a tap.
        if (kind == PointerKind::Click && !event.isDragging) ++taps;
        if (kind == PointerKind::DragEnd) pulled = event.position.y - event.pressPosition.y;
    }
    HAS_FIELDS(ScriptPlate);
};
FIELDS(ScriptPlate, Component)

class ScriptView : public Component {
public:
    std::vector<ScriptPlate*> m_plates;
    ScriptPlate* m_covered = nullptr;
    ScriptPlate* m_outside = nullptr;
    HAS_FIELDS(ScriptView);
};
// Scripts reach the plates by these field names, as in ScriptView.m_plates[0], so renaming one
// breaks the texts below.
FIELDS(ScriptView, Component, required(m_plates), required(m_covered), required(m_outside))

namespace {
struct Eyes : ScriptEyes, HitSource {
    using ScriptEyes::ScriptEyes;
    std::vector<ScriptPlate*> plates;
    // Expects an object with a plate; the result is in the plates' coordinates, where y counts
    // upwards.
    std::optional<Vec2> MiddleOf(const Object& object) const override {
        const Rect& rect = object.Get<ScriptPlate>()->rect;
        return Vec2(rect.x + rect.width / 2, rect.y + rect.height / 2);
    }
    std::optional<std::string> TextOf(const Object& object) const override {
        return "tapped " + std::to_string(object.Get<ScriptPlate>()->taps);
    }
    // The order of the plates decides who is in front: second was added before covered, both
    // contain the point (125, 25), and so second is hit first.
    void CollectHits(Vec2 position, std::vector<PointerHit>& hits) override {
        for (ScriptPlate* plate : plates)
            if (plate->IsActive() && plate->rect.Contains(position)) hits.push_back({&plate->GetObject()});
    }
};

struct Steps : ScriptSteps {
    bool Knows(std::string_view command) const override { return command == "sing"; }
    // An empty answer means success, anything else is the complaint the script reports. A lone
    // "sing" answers nothing but logs an error, so that only the log can give it away.
    std::string Take(const std::vector<std::string>& words) override {
        if (words.size() == 1) LogError(this, "A wrong note");
        return words.size() > 1 ? "nobody knows " + words[1] : "";
    }
};

// A view with plates, played by one script.
class Theatre {
public:
    Theatre() {
        services.Get<PointerEvents>().AddSource(eyes, PointerEvents::Floor::Interface);
        Object& root = services.Get<Scene>().Make("view");
        view = &root.Add<ScriptView>();
        const auto add = [&](const char* name, Rect rect) {
            ScriptPlate& plate = services.Get<Scene>().Make(name, &root).Add<ScriptPlate>();
            plate.rect = rect;
            eyes.plates.push_back(&plate);
            return &plate;
        };
        // The braces evaluate from left to right, so first is added before second, and both before
        // covered.
        view->m_plates = {add("first", {0, 0, 100, 100}), add("second", {100, 0, 100, 100})};
        view->m_covered = add("covered", {120, 20, 10, 10});
        view->m_outside = add("outside", {-90, 0, 50, 50});
    }

    // The exit code, and the error line if there is one.
    std::string Play(const char* text) {
        std::string error;
        const auto hear = [&](LogLevel level, std::string_view line) {
            // Keeps the first error only; later ones would hide the cause.
            if (level == LogLevel::Error && error.empty()) error = line;
            if (line.starts_with("WildPlayer: ")) touches.emplace_back(line);
        };
        // Stands before the script is made and lives until the engine has returned, so no line of
        // the run is missed.
        const Log::Capture capture(hear, true);
        Script script(services, eyes, "play.txt", text, &steps);
        script.Start();
        const int code = engine.Run();
        return std::to_string(code) + (error.empty() ? "" : " " + error);
    }

    // Members are built in the order of their declaration: the engine takes the address of the
    // clock, and engine and eyes are given the services, so these two come first.
    ManualTimeSource clock{0};
    Services services;
    Engine engine{services,
                  {.display = EngineOptions::Display::None, .size = IVec2(200, 400), .clock = &clock}};
    Eyes eyes{services};
    Steps steps;
    ScriptView* view = nullptr;
    std::vector<std::string> touches;    // of the wild player
};
}    // namespace

TEST(Script, TouchesWhatItNamesAndStopsAtTheFirstDisappointment) {
    // In the first row the three taps all reach the first plate. Scripts count y downwards, so 350
    // in a window 400 high is 50 from below, and a bare ScriptPlate means the first one found.
    // Complaints name the line, counted from 1, and the command as written.
    const struct {
        const char* text;
        const char* outcome;
    } kCases[] = {
        {"# a comment\n\ntap 50 350\ntap ScriptView.m_plates[0]\n  tap ScriptPlate\n"
         "expect-text ScriptView.m_plates[0] tapped 3\nexpect-text ScriptPlate[1] tapped 0",
         "0"},
        {"tap ScriptView.m_covered",
         "1 Script: play.txt:1: tap ScriptView.m_covered: ScriptView.m_plates[1] covers it"},
        {"tap ScriptView.m_outside",
         "1 Script: play.txt:1: tap ScriptView.m_outside: it lies outside the window"},
        {"wait 1\ntap ScriptView.m_none",
         "1 Script: play.txt:2: tap ScriptView.m_none: there is no such thing"},
        {"expect ScriptView\nexpect-none StrangeView\nexpect StrangeView",
         "1 Script: play.txt:3: expect StrangeView: there is no such thing"},
        {"expect-text ScriptPlate tapped 9",
         "1 Script: play.txt:1: expect-text ScriptPlate tapped 9: it says \"tapped 0\""},
        {"expect StrangeView\njump 3", "1 Script: play.txt:2: jump 3: no such command"},
        {"wait 1\nsing ballads", "1 Script: play.txt:2: sing ballads: nobody knows ballads"},
        {"shot nothing.png", "1 Script: play.txt:1: shot nothing.png: nothing is drawn in this mode"},
    };
    // A theatre for each row, so neither taps nor errors carry over.
    for (const auto& row : kCases) EXPECT_EQ(Theatre().Play(row.text), row.outcome) << row.text;
}

TEST(Script, FailsWhenAnythingGoesWrongInTheGame) {
    const std::string outcome = Theatre().Play("wait 1\nsing\nwait 1");
    EXPECT_TRUE(outcome.starts_with("1 Script: play.txt:2: sing: the log says")) << outcome;
    EXPECT_TRUE(outcome.ends_with("A wrong note\"")) << outcome;
}

TEST(Script, PlaysWildlyAndAgainTheSameWay) {
    Theatre theatre, again, other;
    size_t mostFingers = 0;
    // Declared after the theatres, so it stops listening before the engine it listens to is gone.
    Subscriptions listening;
    listening.Listen(theatre.engine.onUpdate, [&] {
        mostFingers = std::max(mostFingers, theatre.services.Get<Touches>().All().size());
    });
    EXPECT_EQ(theatre.Play("wild 60 7"), "0");
    EXPECT_EQ(mostFingers, 2u);
    for (const ScriptPlate* plate : theatre.view->m_plates) EXPECT_GT(plate->taps, 0);
    EXPECT_GT(theatre.touches.size(), 20u);
    // The clock is moved by hand, so a run depends on the script alone: the same last number must
    // repeat each touch, another one must not.
    again.Play("wild 60 7");
    EXPECT_EQ(again.touches, theatre.touches);
    other.Play("wild 60 8");
    EXPECT_NE(other.touches, theatre.touches);
}

TEST(Script, DragsAsFarAsItSays) {
    Theatre theatre;
    EXPECT_EQ(theatre.Play("drag ScriptView.m_plates[0] 0 -120 0.2"), "0");
    // The script's -120 goes up the screen, and the plate, whose y counts upwards, feels +120. The
    // release must not count as a tap.
    EXPECT_EQ(theatre.view->m_plates[0]->pulled, 120);
    EXPECT_EQ(theatre.view->m_plates[0]->taps, 0);
}

TEST(Script, PinchesWithTwoFingersAndResizesTheWindow) {
    Theatre theatre;
    std::vector<float> distances;
    IVec2 size{0};
    Subscriptions listening;
    listening.Listen(theatre.engine.onUpdate, [&] {
        const std::vector<Touch>& fingers = theatre.services.Get<Touches>().All();
        // Frames with fewer than two fingers are left out, so the first and last distance are
        // those at touching down and letting go.
        if (fingers.size() == 2) distances.push_back(fingers[1].position.x - fingers[0].position.x);
    });
    listening.Listen(theatre.engine.onResized, [&](IVec2 newSize) { size = newSize; });
    EXPECT_EQ(theatre.Play("pinch 100 350 20 80 0.2\nresize 300 600"), "0");
    ASSERT_GT(distances.size(), 3u);
    // Exact on purpose: the fingers must be seen at both ends of the pinch, not merely near them.
    EXPECT_EQ(distances.front(), 20);
    EXPECT_EQ(distances.back(), 80);
    EXPECT_EQ(size, IVec2(300, 600));
}
