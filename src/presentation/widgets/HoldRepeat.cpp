#include "presentation/widgets/HoldRepeat.h"

#include "presentation/widgets/BaseButton.h"

namespace {
// So long a wait, so many times, and so much at once.
struct Phase {
    float seconds;
    int times, count;
};
constexpr Phase kPhases[] = {{0, 1, 1},    {0.25f, 1, 1},  {0.2f, 1, 1},  {0.15f, 1, 1},
                             {0.1f, 1, 1}, {0.05f, 14, 1}, {0.04f, 17, 2}};
constexpr Phase kLastPhase = {0.03f, 1, 4};
constexpr float kBetweenSounds = 0.2f;    // more would be a rattle
}    // namespace

Routine RepeatWhileHeld(const BaseButton& button, std::function<void(bool isHeard)> act) {
    float sinceHeard = kBetweenSounds;
    const auto actTogether = [&](const Phase& phase) {
        sinceHeard += phase.seconds;
        const bool isHeard = sinceHeard >= kBetweenSounds;
        if (isHeard) sinceHeard = 0;
        for (int i = 0; i < phase.count && button.IsActive() && button.interactable; ++i)
            act(isHeard && i == 0);
    };
    for (const Phase& phase : kPhases) {
        for (int i = 0; i < phase.times; ++i) {
            if (phase.seconds > 0) co_await RealSeconds{{phase.seconds}};
            actTogether(phase);
        }
    }
    for (;;) {
        co_await RealSeconds{{kLastPhase.seconds}};
        actTogether(kLastPhase);
    }
}
