#pragma once

#include <limits>

// A camera that moves less in a frame has come to rest: units squared.
inline constexpr float kStill = 1e-6f;

// Gives one coordinate that a finger drags its weight: it coasts on when let go, gives way like rubber beyond
// its limits, and springs back into them.
class FloatFilter {
public:
    float decelerationRate = 0.135f;    // share of the speed that is left after a second of coasting
    float stretchScale = 0.1f;          // so far beyond a limit the finger moves it at half speed
    float elasticity = 0.1f;            // seconds of the spring back
    float accelerationRate = 10;        // how fast the speed follows the finger, per second
    float minValue = -std::numeric_limits<float>::infinity();
    float maxValue = std::numeric_limits<float>::infinity();

    // The change to apply in this frame, of so many real seconds, when the finger asks for delta.
    float FilterValueDelta(float value, float delta, bool isDragged, float seconds);

    void SetVelocity(float velocity) { m_velocity = velocity; }
    void Reset() { m_velocity = 0; }

private:
    float Overstretch(float value) const;

    float m_velocity = 0;          // per second
    bool m_isReturning = false;    // the last step was one back to a limit
};
