#pragma once

#include <algorithm>
#include <cmath>

// What a craft takes of a material beside bonuses that save some: a whole number, and never nothing.
inline float MaterialNeed(float amount, float discount) {
    return std::max(1.0f, static_cast<float>(std::nearbyint(static_cast<double>(amount * discount))));
}
