#include "scene/camera/FloatFilter.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float kStandstill = 0.01f;

// One step of a critically damped spring from 0 to the target. It never swings over.
float Spring(float target, float& velocity, float smoothTime, float seconds) {
    const float frequency = 2 / std::max(smoothTime, 0.0001f);
    const float decay = std::exp(-frequency * seconds);
    const float momentum = (velocity - frequency * target) * seconds;
    const float reached = target + (momentum - target) * decay;
    if ((reached > target) == (target > 0)) {
        velocity = 0;
        return target;
    }
    velocity = (velocity - frequency * momentum) * decay;
    return reached;
}
}    // namespace

float FloatFilter::Overstretch(float value) const {
    return value < minValue ? value - minValue : value > maxValue ? value - maxValue : 0;
}

float FloatFilter::FilterValueDelta(float value, float delta, bool isDragged, float seconds) {
    const float overstretch = Overstretch(value);
    if (isDragged) {
        if (overstretch != 0) delta /= std::abs(overstretch / stretchScale) + 1;
        // A frame that took no time tells nothing about speed.
        if (seconds > 0)
            m_velocity += (delta / seconds - m_velocity) * std::clamp(accelerationRate * seconds, 0.0f, 1.0f);
    } else if (overstretch != 0) {
        delta = Spring(-overstretch, m_velocity, elasticity, seconds);
    } else {
        if (m_isReturning) m_velocity = 0;    // the limit came to meet it
        m_velocity *= std::pow(decelerationRate, seconds);
        delta = m_velocity * seconds;
    }
    m_isReturning = !isDragged && overstretch != 0;
    if (std::abs(m_velocity) < kStandstill) m_velocity = 0;
    return delta;
}
