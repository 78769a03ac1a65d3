/*
 * Draws numbers from one 64-bit generator, so the same seed and the same order of calls give the
 * same results.
 */
#include "core/Random.h"

Random::Random() {
    std::random_device device;
    Seed(static_cast<uint64_t>(device()) << 32 | device());
}

int Random::Next() { return Next(INT32_MAX); }
int Random::Next(int below) { return Next(0, below); }

int Random::Next(int from, int below) {
    if (below <= from) return from;
    // As a double, since the distance between two ints can exceed an int.
    const double width = static_cast<double>(below) - from;
    return static_cast<int>(from + static_cast<int64_t>(NextDouble() * width));
}

// The upper 53 bits, as many as a double holds exactly, so the result stays below 1.
double Random::NextDouble() { return static_cast<double>(m_generator() >> 11) * 0x1p-53; }

float Random::Range(float from, float to) {
    constexpr double kSteps = (1 << 24) - 1;
    // 24 bits reach 2^24 - 1 at most, which gives exactly 1.
    const double share = static_cast<double>(m_generator() >> 40) / kSteps;    // 1 included
    return static_cast<float>(from + (static_cast<double>(to) - from) * share);
}

int Random::TakeWeightedRandomIndex(const std::vector<float>& weights) { return std::max(Weigh(weights), 0); }

int Random::Weigh(const std::vector<float>& weights) {
    const float total = std::accumulate(weights.begin(), weights.end(), 0.0f);
    // With weights 1, 0, 3 a target of 2 passes the sums 1 and 1 and stops at 4, place 2.
    const auto target = static_cast<float>(NextDouble() * total);
    float sum = 0;
    for (size_t i = 0; i < weights.size(); ++i)
        if (sum += weights[i]; sum > target) return static_cast<int>(i);
    return -1;
}
