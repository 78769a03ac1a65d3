#include "engine/scene/Tween.h"

#include <algorithm>
#include <cmath>
#include <numbers>

namespace {
constexpr float kPi = std::numbers::pi_v<float>;

// Each family by its way in: from 0 to 1, slow at first. The ways out and in-and-out are mirrored from it.
float Power(float time, int exponent) {
    float result = time;
    for (int i = 1; i < exponent; ++i) result *= time;
    return result;
}
float Sine(float time) { return 1 - std::cos(time * kPi / 2); }
float Quad(float time) { return Power(time, 2); }
float Cubic(float time) { return Power(time, 3); }
float Quart(float time) { return Power(time, 4); }
float Quint(float time) { return Power(time, 5); }
float Expo(float time) { return time <= 0 ? 0 : std::exp2(10 * (time - 1)); }
float Circ(float time) { return 1 - std::sqrt(std::max(0.f, 1 - time * time)); }
float Elastic(float time) {
    constexpr float kPeriod = 0.3f;
    return -Expo(time) * std::sin((time - 1 - kPeriod / 4) * 2 * kPi / kPeriod);
}
float Back(float time) {
    constexpr float kOvershoot = 1.70158f;    // swings a tenth of the way beyond
    return time * time * ((kOvershoot + 1) * time - kOvershoot);
}
float Bounce(float time) {
    const float left = 1 - time;    // a ball that falls, seen backwards
    constexpr float kGravity = 7.5625f;
    constexpr struct {
        float until, middle, height;
    } kHops[] = {{1, 0, 0}, {2, 1.5f, 0.75f}, {2.5f, 2.25f, 0.9375f}, {2.75f, 2.625f, 0.984375f}};
    for (const auto& hop : kHops) {
        const float along = left - hop.middle / 2.75f;
        if (left <= hop.until / 2.75f) return 1 - (kGravity * along * along + hop.height);
    }
    return 0;
}

// In the order of Ease, three members each.
constexpr float (*kWaysIn[])(float) = {Sine, Quad, Cubic, Quart, Quint, Expo, Circ, Elastic, Back, Bounce};
static_assert(1 + 3 * std::size(kWaysIn) == EnumCount<Ease>());
}    // namespace

float Eased(Ease ease, float time) {
    if (ease == Ease::Linear || time <= 0 || time >= 1) return std::clamp(time, 0.f, 1.f);
    const int index = static_cast<int>(ease) - 1;
    float (*const wayIn)(float) = kWaysIn[index / 3];
    switch (index % 3) {
        case 0:
            return wayIn(time);
        case 1:
            return 1 - wayIn(1 - time);
        default:
            return time < 0.5f ? wayIn(2 * time) / 2 : 1 - wayIn(2 - 2 * time) / 2;
    }
}
