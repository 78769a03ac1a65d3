#pragma once

#include "engine/base/Math.h"

// Rotations as people write them: degrees about x (tilt), y (heading) and z (roll), of which the roll is
// turned first and the heading last. So a camera keeps its heading while its tilt changes.
Quat FromAngles(const Vec3& degrees);
Vec3 ToAngles(const Quat& rotation);    // x from -90 to 90, the others from -180 to 180
