#include "presentation/widgets/HoldRepeat.h"

namespace {
// So long a wait, so many times, and so much at once.
struct Phase {
    float seconds;
    int times, count;
};
constexpr Phase kPhases[] = {{0, 1, 1},    {0.25f, 1, 1},  {0.2f, 1, 1},  {0.15f, 1, 1},
                             {0.1f, 1, 1}, {0.05f, 14, 1}, {0.04f, 17, 2}};
constexpr Phase kLastPhase = {0.03f, 1, 4};
}    // namespace

Routine RepeatWhileHeld(std::function<void(bool isHeard)> act) {
    const auto actTogether = [&act](int count) {
        for (int i = 0; i < count; ++i) act(i == 0);
    };
    for (const Phase& phase : kPhases) {
        for (int i = 0; i < phase.times; ++i) {
            if (phase.seconds > 0) co_await RealSeconds{{phase.seconds}};
            actTogether(phase.count);
        }
    }
    for (;;) {
        co_await RealSeconds{{kLastPhase.seconds}};
        actTogether(kLastPhase.count);
    }
}
