#pragma once

#include <algorithm>

// What a saved game has counted. Whoever forged it may have written any number: this one can still grow, and
// be added to its like.
constexpr int SavedCount(int number) {
    constexpr int kMost = 10'000'000;
    return std::clamp(number, 0, kMost);
}
