#pragma once

#include "engine/base/Event.h"
#include "engine/base/Log.h"
#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/scene/Routine.h"

#include <optional>
#include <set>
#include <string>
#include <string_view>
#include <vector>

class Engine;
class Object;
class PointerEvents;
class RightButton;
class Scene;
class ScriptEyes;
class ScriptSteps;
class Touches;

// Plays the game like a person: a text with one step a line.
//
//     wait 2                                   seconds of real time
//     wait-for StorageView                     until it is there, for 10 seconds at most
//     tap 540 1700                             pixels of the picture, from its upper left corner
//     tap MainMenuView.m_depotToggle           the middle of what a view's field holds
//     hold StorageItemTileView[2] 0.7          the third one that is there
//     right-tap 540 900                        with the mouse's right button
//     drag 540 1700 0 -800 0.3                 by so many pixels, in so many seconds
//     pinch 540 900 100 400 0.3                two fingers around a place, from one distance to another
//     wheel 540 900 -2                         notches
//     resize 1080 2340                         the window, to so many pixels
//     expect StorageView                       it is there and on; expect-none: it isn't
//     expect-seen OrderTileView[3].m_button    a finger would reach it as the list stands now
//     expect-text StorageView.m_title Depot
//     shot storage.png
//     wild 60                                  seconds of touching whatever is there (WildPlayer.h); a seed
//                                              behind them stands for the game's own
//     restart 7200                             closes the game, and starts it again so many seconds later
//
// Lines with any other command go to the game's own steps. A touch goes the way of every touch; what stands
// in a list is scrolled to first. When something is unknown, off, covered or outside the window, or not as
// expected, or when anybody writes an error line to the log, one error line names the line, and the game ends
// with exit code 1; after the last line it ends with 0. What looks wrong after a step, a text that doesn't
// fit or a picture that stayed blank, is a warning.
class Script {
public:
    // The name stands in messages; the seed is for steps that leave something to chance.
    Script(Services& services, const ScriptEyes& eyes, std::string name, std::string_view text,
           ScriptSteps* gameSteps = nullptr, uint64_t seed = 0);

    void Start();

    // What is played between restarts. Lines keep their numbers.
    struct Part {
        std::string text;
        double secondsAway = 0;    // before it
    };
    static std::vector<Part> PartsOf(std::string_view text);

private:
    struct Line {
        int number = 0;
        std::vector<std::string> words;
        std::string text;    // behind the second word
    };
    struct Command;
    static const Command kCommands[];
    const Command* CommandOf(const Line& line) const;

    Routine Play();
    Routine Wait(const Line& line);
    Routine WaitFor(const Line& line);
    Routine Tap(const Line& line);
    Routine RightTap(const Line& line);
    Routine Hold(const Line& line);
    Routine Drag(const Line& line);
    Routine Pinch(const Line& line);
    Routine Wheel(const Line& line);
    Routine Resize(const Line& line);
    Routine Expect(const Line& line);
    Routine ExpectNone(const Line& line);
    Routine ExpectSeen(const Line& line);
    Routine ExpectText(const Line& line);
    Routine Shot(const Line& line);
    Routine Wild(const Line& line);
    Routine GameStep(const Line& line);

    Routine ScrollTo(const Line& line);
    void LookAround();
    void Hear(LogLevel level, std::string_view said);
    void Fail(const Line& line, std::string_view why);
    Object* Find(std::string_view name) const;
    // A place by numbers or by name, and the numbers behind it. None after a failure.
    struct Aim {
        Vec2 place;
        std::vector<float> numbers;
    };
    std::optional<Aim> TakeAim(const Line& line);
    Vec2 FromPicture(float x, float y) const;

    Services& m_services;
    const ScriptEyes& m_eyes;
    ScriptSteps* m_gameSteps;
    Injected<Engine> m_engine;
    Injected<Scene> m_scene;
    Injected<Touches> m_touches;
    Injected<PointerEvents> m_pointer;
    Injected<RightButton> m_rightButton;
    std::string m_name;
    std::vector<Line> m_lines;
    uint64_t m_seed;
    bool m_hasFailed = false;
    RoutineHandle m_play;
    const Line* m_step = nullptr;        // the last one that began
    const Line* m_looksAt = nullptr;     // the step that has just been played
    std::set<std::string> m_eyesores;    // told already
    Subscriptions m_subscriptions;
    std::optional<Log::Capture> m_hearing;
};
