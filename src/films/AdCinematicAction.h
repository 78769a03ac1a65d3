#pragma once

#include <functional>

// A step of an advertisement's script.
struct AdCinematicAction {
    std::function<void()> action;    // none: a pause
    float delay = 0;                 // scaled seconds until the next step
};
