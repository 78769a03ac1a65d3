#pragma once

#include "scene/map/AnimationCurve3.h"

// The closed loop that a porter walks: from the storage to his mine on one side of the way, and back on the
// other, so that the two don't meet. The corners lead from the mine to the storage.
AnimationCurve3 MakePorterLoop(std::span<const Vec3> corners);
