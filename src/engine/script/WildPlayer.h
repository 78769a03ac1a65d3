#pragma once

#include "engine/base/Math.h"
#include "engine/base/Services.h"
#include "engine/scene/Routine.h"

#include <map>
#include <optional>
#include <random>
#include <string>

class Engine;
class PointerEvents;
class Scene;
class ScriptEyes;
class Touches;

// Plays without any plan: taps once or twice, holds, drags and pinches what is on the screen, now and then
// two things at once. It likes best what it has touched least, and at times stays with what it has just
// touched. The log tells every touch, so that whoever reads an error knows what led there. The same seed
// plays the same way.
class WildPlayer {
public:
    WildPlayer(const ScriptEyes& eyes, uint64_t seed);

    Routine Play(float seconds);

private:
    struct Target {
        Vec2 place{0};    // pixels from the lower left corner
        std::string name;
        bool canBeHeld = false;    // for more than a tap
    };
    Target Choose();
    Routine Touch(int finger);
    Routine Move(int finger, Vec2 from, Vec2 to, float seconds);
    Routine Pinch();

    int Roll(int below) { return static_cast<int>(m_dice() % static_cast<uint64_t>(below)); }
    float Between(float from, float to) { return from + (to - from) * static_cast<float>(Roll(1001)) / 1000; }
    Vec2 AnyPlace();
    void Tell(std::string_view deed, const Target& target, std::string_view rest = "") const;

    const ScriptEyes& m_eyes;
    Injected<Engine> m_engine;
    Injected<Scene> m_scene;
    Injected<Touches> m_touches;
    Injected<PointerEvents> m_pointer;
    std::mt19937_64 m_dice;
    std::map<std::string, int> m_touched;    // how often, by name
    std::optional<Target> m_last;
};
