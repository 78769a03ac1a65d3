/*
 * Runs an action in a routine that walks through a table of phases, with shorter waits and later
 * more actions per wait, until the button is no longer held.
 */
#include "presentation/widgets/HoldRepeat.h"

#include "presentation/widgets/BaseButton.h"

#include <limits>

namespace {
// So long a wait, so many times, and so much at once.
struct Phase {
    float seconds;
    int times, count;
};
constexpr int kForever = std::numeric_limits<int>::max();
// Five single actions come at about 0, 0.25, 0.45, 0.6 and 0.7 seconds, 14 more until 1.4, then 17
// pairs until 2.08, then four every 0.03 seconds.
constexpr Phase kPhases[] = {{0, 1, 1},    {0.25f, 1, 1},  {0.2f, 1, 1},   {0.15f, 1, 1},
                             {0.1f, 1, 1}, {0.05f, 14, 1}, {0.04f, 17, 2}, {0.03f, kForever, 4}};
constexpr float kBetweenSounds = 0.2f;    // more would be a rattle
}    // namespace

Routine RepeatWhileHeld(const BaseButton& button, std::function<void(bool isHeard)> act) {
    // Starts at the limit so that the first action is heard. The fourth, 0.15 seconds after a
    // heard one, is silent; the fifth brings the sum to 0.25 and is heard.
    float sinceHeard = kBetweenSounds;
    for (const Phase& phase : kPhases) {
        for (int i = 0; i < phase.times; ++i) {
            if (phase.seconds > 0) co_await RealSeconds{{phase.seconds}};
            sinceHeard += phase.seconds;
            const bool isHeard = sinceHeard >= kBetweenSounds;
            if (isHeard) sinceHeard = 0;
            for (int j = 0; j < phase.count; ++j) {
                // Asked before every single action, as the one before may have turned the button
                // grey and so ended the hold. The button must outlive this routine.
                if (!button.IsHeld()) co_return;
                act(isHeard && j == 0);
            }
        }
    }
}
