/*
 * Converts between angles in degrees and quaternions, reading the angles back from where the
 * rotation takes the axes.
 */
#include "engine/base/Angles.h"

#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

Quat FromAngles(const Vec3& degrees) {
    const Vec3 turn = glm::radians(degrees);
    return glm::angleAxis(turn.y, Vec3(0, 1, 0)) * glm::angleAxis(turn.x, Vec3(1, 0, 0)) *
           glm::angleAxis(turn.z, Vec3(0, 0, 1));
}

Vec3 ToAngles(const Quat& rotation) {
    const Vec3 right = rotation * Vec3(1, 0, 0), up = rotation * Vec3(0, 1, 0),
               forward = rotation * Vec3(0, 0, 1);
    // Rounding can push the value slightly beyond 1, where asin gives NaN. A tilt of 30 makes
    // forward.y -0.5, and asin(0.5) is 30 again.
    const float tilt = std::asin(std::clamp(-forward.y, -1.f, 1.f));
    // Looking straight up or down, heading and roll are one.
    if (std::abs(forward.y) > 0.99999f) return glm::degrees(Vec3(tilt, std::atan2(-right.z, right.x), 0));
    return glm::degrees(Vec3(tilt, std::atan2(forward.x, forward.z), std::atan2(right.y, up.y)));
}
