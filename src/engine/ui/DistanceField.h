#pragma once

#include "engine/base/Math.h"

#include <cstdint>
#include <vector>

struct FT_Outline_;

// How far each pixel lies from the outline of a letter: 128 is the edge, and each pixel further in is worth
// 128 / spread more. Rows go down from the upper left corner, which is given in pixels with y upwards.
std::vector<uint8_t> DrawDistanceField(FT_Outline_& outline, IVec2 corner, IVec2 size, int spread);
