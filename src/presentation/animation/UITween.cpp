/*
 * Turns the time of a whole animation into one property of one element. UpdateTarget first narrows
 * the time to the tween's own window, bends it with Evaluate, and blends between the start and end
 * values. The result goes to the alpha of m_cg or to the place or scale of m_rt; a tween whose
 * component is not set does nothing. No progress is kept between calls, so any time may be shown
 * in any order.
 */
#include "presentation/animation/UITween.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/Rectangle.h"

#include <cmath>

FIELDS(UITween, NoBase, optional(target), optional(animation), optional(startEndValues), optional(timeline),
       optional(ease), optional(enabled), optional(m_cg), optional(m_rt), optional(m_initAnchoredPosition),
       optional(m_initAlpha))

namespace {
constexpr float kBack = 1.70158f, kBackBoth = 2.5949094f;
constexpr float kElastic = 2.0943952f, kElasticBoth = 1.3962635f;

// Meant for exponents from 1 up; anything lower gives the base itself.
float Power(float base, int exponent) {
    float result = base;
    while (--exponent > 0) result *= base;
    return result;
}
float In(float t, int exponent) { return Power(t, exponent); }
float Out(float t, int exponent) { return 1 - Power(1 - t, exponent); }
float InOut(float t, int exponent) {
    // Both halves meet at 0.5. For exponent 3, a t of 0.25 gives 4 * 0.015625 = 0.0625, and 0.75
    // gives 1 - 0.125 / 2 = 0.9375.
    return t < 0.5f ? Power(2, exponent - 1) * Power(t, exponent) : 1 - Power(2 - 2 * t, exponent) / 2;
}

float InOutBack(float t) {
    if (t < 0.5f) return 4 * t * t * (7.189819f * t - kBackBoth) / 2;
    const float u = 2 * t - 2;
    return (u * u * ((kBackBoth + 1) * u + kBackBoth) + 2) / 2;
}

float InElastic(float t) {
    // The ends are returned as they are, because the formula misses 0 slightly: at t = 0 it would
    // give about -0.0005.
    return t == 0 || t == 1 ? t : -std::exp2(10 * t - 10) * std::sin((10 * t - 10.75f) * kElastic);
}
float OutElastic(float t) {
    return t == 0 || t == 1 ? t : std::exp2(-10 * t) * std::sin((10 * t - 0.75f) * kElastic) + 1;
}
float InOutElastic(float t) {
    if (t == 0 || t == 1) return t;
    const float swing = std::sin((20 * t - 11.125f) * kElasticBoth);
    return t < 0.5f ? -std::exp2(20 * t - 10) * swing / 2 : std::exp2(10 - 20 * t) * swing / 2 + 1;
}

float OutBounce(float t) {
    constexpr float kSteep = 7.5625f;
    // An arc that is lowest at its middle, where it has the value rest. Neighbouring arcs meet at
    // 1: the second starts there at t = 0.364, sinks to 0.75 at 0.545 and is back at 0.727.
    const auto hop = [&](float middle, float rest) { return kSteep * (t - middle) * (t - middle) + rest; };
    return t < 0.36363637f   ? kSteep * t * t
           : t < 0.72727275f ? hop(0.54545456f, 0.75f)
           : t < 0.90909094f ? hop(0.8181818f, 0.9375f)
                             : hop(0.95454544f, 0.984375f);
}
}    // namespace

float UITween::Evaluate(EaseType ease, float t) {
    switch (ease) {
        case EaseType::InQuad:
            return In(t, 2);
        case EaseType::OutQuad:
            return Out(t, 2);
        case EaseType::InOutQuad:
            return InOut(t, 2);
        case EaseType::InCubic:
            return In(t, 3);
        case EaseType::OutCubic:
            return Out(t, 3);
        case EaseType::InOutCubic:
            return InOut(t, 3);
        case EaseType::InQuart:
            return In(t, 4);
        case EaseType::OutQuart:
            return Out(t, 4);
        case EaseType::InOutQuart:
            return InOut(t, 4);
        case EaseType::InBack:
            // Goes below 0 before it rises, about -0.088 at t = 0.5, so the blended value can
            // leave the range between start and end.
            return (kBack + 1) * t * t * t - kBack * t * t;
        case EaseType::OutBack:
            return 1 + (kBack + 1) * Power(t - 1, 3) + kBack * Power(t - 1, 2);
        case EaseType::InOutBack:
            return InOutBack(t);
        case EaseType::InElastic:
            return InElastic(t);
        case EaseType::OutElastic:
            return OutElastic(t);
        case EaseType::InOutElastic:
            return InOutElastic(t);
        case EaseType::InBounce:
            // The way in is the way out, mirrored in both time and value.
            return 1 - OutBounce(1 - t);
        case EaseType::OutBounce:
            return OutBounce(t);
        case EaseType::InOutBounce:
            return t < 0.5f ? (1 - OutBounce(1 - 2 * t)) / 2 : (1 + OutBounce(2 * t - 1)) / 2;
        default:
            return t;
    }
}

float UITween::WindowTime(float time) const {
    // Checked before the step below, so a window of no length still gives 0 until its moment and 1
    // from then on.
    if (time < timeline.x) return 0;
    // A window of no length is a step.
    if (time > timeline.y || timeline.y <= timeline.x) return 1;
    // With a window from 0.2 to 0.6, a time of 0.3 gives 0.25.
    return (time - timeline.x) / (timeline.y - timeline.x);
}

void UITween::UpdateTarget(float time) {
    if (!enabled) return;
    const float window = WindowTime(time), from = startEndValues.x, to = startEndValues.y;
    const float value = from + Evaluate(ease, window) * (to - from);
    if (animation == TweenType::CanvasGroup) {
        if (m_cg) m_cg->alpha = value;
        return;
    }
    if (!m_rt) return;
    switch (animation) {
        case TweenType::MoveX:
            // Only x is counted from the resting place; y is taken as it is now, so a MoveX and a
            // MoveY can work on the same element together.
            m_rt->SetPlace({m_initAnchoredPosition.x + value, m_rt->Place().y});
            break;
        case TweenType::MoveY:
            m_rt->SetPlace({m_rt->Place().x, m_initAnchoredPosition.y + value});
            break;
        case TweenType::PunchScale: {    // wide and flat and back, three times, ever less
            constexpr float kPi = 3.14159274f;
            // Uses the plain window time, without the ease, and is 0 at both ends. With from = 1
            // and a sixth of the window gone, punch is 0.125: 1.125 wide and 0.875 high.
            const float punch = 0.15f * from * (1 - window) * std::sin(3 * kPi * window);
            m_rt->SetLocalScale({from + punch, from - punch, from});
            break;
        }
        case TweenType::DistanceScale:
            // The value is a divisor: at 2 the element has half its size, at 0.5 twice.
            m_rt->SetLocalScale(Vec3(1 / value));
            break;
        default:
            break;
    }
}
